/*
 * Makes the customers: companies, and people of whom the first sixteen belong to one of those
 * companies. Small helpers draw names, phones and papers from the random source they are given,
 * while fixed positions in the list get the special cases, so that each of these is sure to occur.
 * `newMember` adds to such a list later, with far fewer fields filled in.
 */
import type { ClientRecord } from '../../src/api/client'
import type { MemberRecord } from '../../src/api/member'
import { dateText, day } from '../core/clock'
import { nextId } from '../core/records'
import { fileIds } from './files'
import { createRandom, type Random } from './random'

type Counts =
  | 'shortOrderNum'
  | 'longOrderNum'
  | 'shortOrderAmount'
  | 'longOrderAmount'
  | 'shortOrderTotal'
  | 'longTermOrderTotal'
  | 'shortOrderTotalAmount'
  | 'longTermOrderTotalAmount'

/** Customers as they are kept: names beside codes and figures of their orders are added when they are shown. */
export type Client = Omit<ClientRecord, 'id' | 'ecAuthenticationStatusName' | Counts> & { id: number }
/**
 * `id` and `clientId` are taken out and put back as numbers, and `clientId` stays empty for
 * someone who rents privately.
 */
export type Member = Omit<
  MemberRecord,
  | 'id'
  | 'clientId'
  | 'clientName'
  | 'sexName'
  | 'memberStatusName'
  | 'memberLabelName'
  | 'ecAuthenticationStatusName'
  | 'cardTypeName'
  | Counts
> & { id: number; clientId?: number }

const companies = [
  '杭州云栖数据科技有限公司',
  '浙江钱潮建设集团有限公司',
  '杭州湖畔文化传播有限公司',
  '浙江东方茶业有限公司',
  '杭州之江医疗器械有限公司',
  '浙江海塘物流有限公司',
  '杭州西溪影视制作有限公司',
  '浙江龙井农业发展有限公司',
]

/**
 * `personName` picks a surname by its index in this string, so each must be a single character; a
 * two-character surname would be cut in half.
 */
const surnames = '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡'
const givenNames = [
  ...['伟', '芳', '娜', '敏', '静', '丽', '强', '磊', '军', '洋', '勇', '艳', '杰', '涛', '明', '超', '秀英'],
  ...['志远', '雨欣', '浩宇', '子涵', '建国', '晓燕', '文博', '佳怡', '海波', '春梅', '俊杰', '思远', '丹丹'],
]

export const personName = (random: Random) =>
  surnames[random.between(0, surnames.length - 1)]! + random.pick(givenNames)

const phoneNumber = (random: Random) =>
  random.pick(['136', '137', '139', '150', '158', '186', '188']) + String(random.between(10000000, 99999999))

function emergencyContact(random: Random) {
  const emergencyContactName = random.chance(0.5) ? personName(random) : undefined
  // The phone is drawn whether or not there is a name, and dropped below if there is none. About
  // half the members have a contact, and about a quarter a contact with a number.
  const phone = random.chance(0.5) ? phoneNumber(random) : undefined
  // Nobody leaves a number without saying whose it is.
  return { emergencyContactName, emergencyContactPhone: emergencyContactName && phone }
}

export function identityNumber(random: Random) {
  // Days run from 10 to 28, so they need no padding and exist in every month; only the month is
  // padded. Year 1970, month 3 and day 15 give 19700315, and with six digits before and four after
  // the number has 18.
  const born = `${random.between(1966, 2003)}${String(random.between(1, 12)).padStart(2, '0')}${random.between(10, 28)}`
  return `330106${born}${random.between(1000, 9999)}`
}

export const homeAddress = (random: Random) => `浙江省杭州市拱墅区莫干山路${random.between(10, 900)}号`

/**
 * Positions 4 to 7 are the exceptions: 4, 5 and 7 get other authentication codes than 1, and 6 has
 * no contact and no contract. The other contracts run from 200 days ago to 165 days ahead, so they
 * are in force at `now`.
 */
export const createClients = (now: number, random = createRandom('clients')) =>
  companies.map((clientName, index): Client => ({
    id: 7001 + index,
    clientName,
    linkman: index === 6 ? undefined : personName(random),
    mobile: index === 6 ? undefined : phoneNumber(random),
    billTitle: clientName,
    billType: (index % 2) + 1,
    taxpayerId: `91330106MA${random.between(10000000, 99999999)}`,
    address: `杭州市西湖区文三路${random.between(20, 480)}号`,
    billReceiverPhone: `0571-${random.between(80000000, 89999999)}`,
    contractSignWayName: '电子章',
    ecAuthenticationStatus: index === 5 ? 0 : index === 7 ? -1 : index === 4 ? 2 : 1,
    authenticationFailedReason: index === 5 ? '企业名称与营业执照不一致' : undefined,
    contractList:
      index === 6
        ? []
        : [
            {
              fileId: fileIds.contract,
              startTime: `${dateText(now - 200 * day)} 00:00:00`,
              endTime: `${dateText(now + 165 * day)} 00:00:00`,
              signUserId: 105,
              signUserName: '徐志强',
            },
          ],
  }))

/**
 * The client ids must match those of `createClients`. With eight companies, the first sixteen
 * members fall two to each: indexes 0 and 8 both get 7001.
 */
export const createMembers = (now: number, random = createRandom('members')) =>
  Array.from({ length: 64 }, (_, index): Member => {
    const passport = index % 16 === 9
    const papers = !random.chance(0.2)
    // Drawn once because the identity card and the driving licence share it. A passport holder
    // still has it as licence number.
    const number = identityNumber(random)
    // The order of the authentication tests matters where they overlap: index 31 fits both the
    // first (31 % 20 = 11) and the second (31 % 7 = 3). It gets 0, which agrees with the failure
    // reason given by the same test.
    return {
      id: 5001 + index,
      memberName: personName(random),
      phone: phoneNumber(random),
      sex: random.between(0, 1),
      // The first of them rent for their company.
      clientId: index < 16 ? 7001 + (index % companies.length) : undefined,
      memberStatus: index % 30 === 23 ? 1 : 0,
      memberLabel: index % 9 === 4 ? 2 : index % 30 === 17 ? 3 : 1,
      identityAuthStatusName: papers ? '已实名' : '未实名',
      ecAuthenticationStatus: index % 20 === 11 ? 0 : index % 7 === 3 ? -1 : index % 20 === 15 ? 2 : 1,
      authenticationFailedReason: index % 20 === 11 ? '姓名与身份证号不匹配' : undefined,
      ...emergencyContact(random),
      cardType: passport ? 1 : 0,
      cardNumber: passport ? `E${random.between(10000000, 99999999)}` : number,
      cardAddress: passport ? undefined : homeAddress(random),
      identityExpireTime: dateText(now + random.between(200, 4000) * day),
      identityLong: 0,
      driverNumber: number,
      driverExpireTime: dateText(now + random.between(30, 2500) * day),
      driverLong: 0,
      idCardFrontFileId: papers ? fileIds.idCardFront : undefined,
      idCardReverseFileId: papers && !passport ? fileIds.idCardBack : undefined,
      driverFrontFileId: papers ? fileIds.driverLicence : undefined,
      driverReverseFileId: papers ? fileIds.driverLicenceBack : undefined,
    }
  })

/**
 * Changes the given list and returns the very object it added. It does not look for an existing
 * member with the same phone, so a caller who wants to reuse one must search first.
 */
export function newMember(members: Member[], memberName: string, phone: string) {
  const id = nextId(members)
  const member: Member = { id, memberName, phone, memberStatus: 0, ecAuthenticationStatus: -1, cardType: 0 }
  members.push(member)
  return member
}
