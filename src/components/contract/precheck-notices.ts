/** Some words of a line; a plain text has no stress. */
type Words = string | { text: string; stress: 'red' | 'blue' }

/** What an order lacks for a contract, and what the user can do about it. */
export interface PrecheckNotice {
  lines?: Words[][]
  /** In place of lines: the server's own HTML. */
  html?: string
  alignLeft?: boolean
  okText: string
  /** What the confirm button starts; without one it only closes the dialog. */
  remedy?: 'lessee' | 'car' | 'plate'
  cancelText?: string
  /** The cancel button goes on with the creation. */
  goesOn?: boolean
}

const red = (text: string): Words => ({ text, stress: 'red' })
const blue = (text: string): Words => ({ text, stress: 'blue' })

const channelModule = 'PC端后台-业务>渠道管理>OTA渠道管理模块'
const then = '再生成电子合同'

/** A contract may be made without a car. */
const withoutCar = (lack: string, advice: Words[]) => ({
  lines: [['当前订单', red(lack)], advice, ['点击【继续生成】，合同生成后可通过【修改合同】完善车辆信息']],
  cancelText: '继续生成',
  goesOn: true,
})

const notices: Record<string, (text: string) => PrecheckNotice> = {
  9901: () => ({
    lines: [
      ['当前订单', red('无门店')],
      ['请前往', blue(channelModule)],
      ['完成', blue('当前渠道订单门店的匹配，'), then],
    ],
    okText: '我已知晓',
  }),
  // The text is the lessee's name, their phone and the field that is wrong, between blanks.
  9902(text) {
    const parts = text.split(' ')
    const field = parts[parts.length - 1]!
    return {
      lines: [
        [`承租人信息 ${parts.filter((_, index) => index !== 2).join(' ')}`],
        ['当前订单承租人的', blue(field), '格式错误'],
        ['请先修改承租人', blue(`${field}，`), then],
      ],
      alignLeft: true,
      okText: '去修改',
      remedy: 'lessee',
      cancelText: '取消',
    }
  },
  9903: () => ({
    ...withoutCar('未排车', ['点击【去排车】先完成', blue('当前订单的排车，'), then]),
    okText: '去排车',
    remedy: 'car',
  }),
  9904: () => ({ ...withoutCar('未排车', ['可先在渠道平台完成订单的排车，再生成电子合同']), okText: '取消' }),
  9905: () => ({
    ...withoutCar('无车辆', ['可前往', blue(`${channelModule}，完成当前渠道订单车辆的匹配，`), then]),
    okText: '取消',
  }),
  9906: () => ({
    ...withoutCar('无车辆', ['点击【修改车牌号】先填写', blue('车牌号，'), then]),
    okText: '修改车牌号',
    remedy: 'plate',
  }),
  9907: (html) => ({ html, alignLeft: true, okText: '确定' }),
}

export const precheckNotice = (code: string, text: string): PrecheckNotice =>
  notices[code]?.(text) ?? { lines: [[text]], okText: '我已知晓' }
