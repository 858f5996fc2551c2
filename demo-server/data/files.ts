/*
 * Holds the demo documents that exist from the start, each as a file name with a function that
 * produces its content. Records point to them through `fileIds`, while `seededFiles` lists the
 * same entries with their ids and content. Both number the entries by their position in `files`,
 * so they agree as long as they go through that one object. Pictures, PDFs and the video are made
 * or read only when `content` is called.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { carBack, carFront, carLeft, carRight, dashboard } from '../pictures/cars'
import { card, receipt, signature } from '../pictures/papers'
import { pdf } from '../pictures/pdf'

/**
 * `content` is a function, so listing the files costs no drawing or disk access. It gives text for
 * some files and may give a Buffer, as for the video.
 */
export interface StoredFile {
  id: string
  name: string
  content: () => string | Buffer
}

/**
 * One plate number serves the car pictures, the vehicle licence and the contracts, so the papers
 * agree with each other.
 */
const car = { licenseNo: '浙A·D2H86' }
/**
 * Spread first into a card, so that the card's own values win: the front of the identity card
 * keeps the portrait but replaces the colour.
 */
const holder = { portrait: true, colour: '#2f7f6f' }

/**
 * The position of an entry decides its id: `carFront` is 880001 and `dashboard`, the fifth,
 * 880005. An entry put in the middle shifts all ids after it, so new ones belong at the end.
 * `satisfies` checks the shape but keeps the exact keys, from which `FileName` is taken.
 */
const files = {
  carFront: ['车头.svg', () => carFront(car)],
  carBack: ['车尾.svg', () => carBack(car)],
  carLeft: ['左侧.svg', () => carLeft(car)],
  carRight: ['右侧.svg', () => carRight(car)],
  dashboard: ['仪表盘.svg', () => dashboard(23561, 62)],
  driverLicence: [
    '驾驶证正页.svg',
    () =>
      card({
        ...holder,
        title: '机动车驾驶证',
        rows: [
          ['证号', '330106199003070018'],
          ['姓名', '林思远'],
          ['准驾车型', 'C1'],
          ['有效期限', '2019-04-02 至 2029-04-02'],
        ],
      }),
  ],
  driverLicenceBack: [
    '驾驶证副页.svg',
    () =>
      card({
        title: '机动车驾驶证副页',
        colour: '#2f7f6f',
        rows: [
          ['证号', '330106199003070018'],
          ['姓名', '林思远'],
          ['档案编号', '330100884521'],
          ['记录', '请于有效期届满前九十日内换证'],
        ],
      }),
  ],
  idCardFront: [
    '身份证正面.svg',
    () =>
      card({
        ...holder,
        title: '居民身份证',
        colour: '#3a6fa8',
        rows: [
          ['姓名', '林思远'],
          ['性别', '男'],
          ['住址', '杭州市西湖区文三路90号'],
          ['号码', '330106199003070018'],
        ],
      }),
  ],
  idCardBack: [
    '身份证反面.svg',
    () =>
      card({
        title: '居民身份证',
        colour: '#a8553a',
        rows: [
          ['签发机关', '杭州市公安局西湖分局'],
          ['有效期限', '2016.05.18-2036.05.18'],
        ],
      }),
  ],
  vehicleLicence: [
    '行驶证.svg',
    () =>
      card({
        title: '机动车行驶证',
        colour: '#46608c',
        rows: [
          ['号牌号码', car.licenseNo],
          ['所有人', '澜帆汽车租赁有限公司'],
          ['使用性质', '租赁'],
          ['注册日期', '2023-03-16'],
        ],
      }),
  ],
  signature: ['客户签名.svg', () => signature('林思远')],
  receipt: [
    '打款凭证.svg',
    () =>
      receipt('转账成功', '转账凭证', [
        ['收款方', '澜帆汽车租赁有限公司'],
        ['付款方式', '银行卡转账'],
        ['单号', '2024050110200038'],
      ]),
  ],
  contract: [
    '汽车租赁合同.pdf',
    () =>
      pdf('汽车租赁合同', [
        '出租方：澜帆汽车租赁有限公司',
        '承租方：林思远',
        `租赁车辆：${car.licenseNo}`,
        '一、承租方应按约定用途使用车辆，并按时归还。',
        '二、租赁期间的违章、停车与通行费用由承租方承担。',
        '三、车辆发生事故时，承租方应立即报案并通知出租方。',
      ]),
  ],
  insurance: [
    '交强险保单.pdf',
    () =>
      pdf('机动车交通事故责任强制保险单', [
        '被保险人：澜帆汽车租赁有限公司',
        `号牌号码：${car.licenseNo}`,
        '保险期间：一年',
        '保险费合计：950.00 元',
      ]),
  ],
  handoverVideo: ['交车视频.mp4', () => readFileSync(join(import.meta.dirname, '../pictures/handover.mp4'))],
  commercialInsurance: [
    '商业险保单.pdf',
    () =>
      pdf('机动车商业保险单', [
        '被保险人：澜帆汽车租赁有限公司',
        `号牌号码：${car.licenseNo}`,
        '保险期间：一年',
        '承保险种：车辆损失险、第三者责任险',
      ]),
  ],
  tillReceipt: [
    '消费小票.svg',
    () =>
      receipt('支付成功', '消费凭证', [
        ['购买方', '澜帆汽车租赁有限公司'],
        ['支付方式', '微信支付'],
        ['流水号', '4200002318064417'],
      ]),
  ],
  changeAgreement: [
    '换车协议.pdf',
    () =>
      pdf('换车协议', [
        '出租方：澜帆汽车租赁有限公司',
        '承租方：林思远',
        `换上车辆：${car.licenseNo}`,
        '双方同意更换租赁车辆，原租赁合同的其余条款不变。',
      ]),
  ],
  purchaseContract: [
    '购车合同.pdf',
    () =>
      pdf('购车合同', [
        '买方：澜帆汽车租赁有限公司',
        '卖方：浙江元通汽车销售有限公司',
        '付款方式：首付三成，尾款一成，其余分十二期支付。',
      ]),
  ],
} satisfies Record<string, [name: string, content: () => string | Buffer]>

/**
 * Makes a misspelt name in `fileIds` a type error instead of an undefined id.
 */
type FileName = keyof typeof files

const idOf = (index: number) => String(880001 + index)

/** Files that the server has from the start, for the records that show them: `fileIds.carFront`. */
export const fileIds = Object.fromEntries(
  Object.keys(files).map((name, index) => [name, idOf(index)]),
) as Record<FileName, string>

/**
 * `Object.values` goes through the entries in the same order as `Object.keys` above, so each index
 * leads to the same id.
 */
export const seededFiles = Object.values(files).map(([name, content], index): StoredFile => ({
  id: idOf(index),
  name,
  content,
}))
