const megabyte = 1024 * 1024

/** At most two decimals, none that say nothing. */
export const inMegabytes = (bytes: number) => Number((bytes / megabyte).toFixed(2))

const spokenTime = (seconds: number) =>
  seconds >= 60 ? `${Math.floor(seconds / 60)}分${seconds % 60}秒` : `${seconds}秒`

/** What the compression of a video brought, and what it cost. Sizes in bytes, times in milliseconds. */
export function compressionReport(
  sizes: { before: number; after: number },
  times: { begin: number; end: number },
) {
  const before = inMegabytes(sizes.before)
  const seconds = Math.floor((times.end - times.begin) / 1000)
  return {
    before: `${before}MB`,
    after: `${inMegabytes(sizes.after)}MB`,
    rate: `${Math.ceil(((sizes.before - sizes.after) / sizes.before) * 100)}%`,
    time: spokenTime(seconds),
    // Quicker than a second is too quick to measure.
    speed: seconds ? `${(before / seconds).toFixed(2)}MB/s` : '-',
    _1GB_duration: seconds && before ? spokenTime(Math.floor((1024 * seconds) / before)) : '-',
  }
}

export type CompressionReport = ReturnType<typeof compressionReport>

export const reportLines = (report: CompressionReport) => [
  `原大小：${report.before}`,
  `现大小：${report.after}`,
  `压缩率：${report.rate}`,
  `压缩时长：${report.time}(${report.speed}) `,
  `压缩1GB约：${report._1GB_duration}`,
]
