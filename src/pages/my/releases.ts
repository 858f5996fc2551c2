export interface Release {
  /** Its name, or what it mends. */
  title: string
  android: string
  ios: string
}

/** The builds, newest first. Each release adds its line. */
export const releases: Release[] = [
  { title: '订单列表按车牌号后四位查找', android: '4.7.7', ios: '4.7.07' },
  { title: '修复还车时油量显示不准的问题', android: '4.7.6', ios: '4.7.06' },
  { title: '运营成本：报销单和付款单', android: '4.7.5', ios: '4.7.05' },
  { title: '修复长租账单分期金额合计错误', android: '4.7.4', ios: '4.7.04' },
  { title: '数据看板支持按车型统计', android: '4.7.3', ios: '4.7.03' },
  { title: '电子合同支持续租签署', android: '4.7.2', ios: '4.7.02' },
  { title: '修复部分机型无法选择相册照片', android: '4.7.1', ios: '4.7.01' },
  { title: '工单中心', android: '4.7.0', ios: '4.7.00' },
  { title: '渠道订单同步记录可按门店筛选', android: '4.6.9', ios: '4.6.09' },
  { title: '修复地图选点后地址为空的问题', android: '4.6.8', ios: '4.6.08' },
  { title: '车辆违章短信提醒', android: '4.6.7', ios: '4.6.07' },
  { title: '司机排班横屏查看', android: '4.6.6', ios: '4.6.06' },
]
