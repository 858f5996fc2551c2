/*
 * Checks the finished lines of the report, and with them the rounding.
 */
import { expect, test } from 'vitest'
import { compressionReport, reportLines } from './compression-report'

const megabytes = (count: number) => count * 1024 * 1024

// In the first row 1024 * 75 / 12.5 = 6144 s, which is 102分24秒. In the second 33.334% is rounded
// up to 34%. In the last 0.4 s counts as 0, hence the dashes.
test.each([
  [
    12.5,
    5,
    75.9,
    ['原大小：12.5MB', '现大小：5MB', '压缩率：60%', '压缩时长：1分15秒(0.17MB/s) ', '压缩1GB约：102分24秒'],
  ],
  [
    150,
    99.999,
    20,
    ['原大小：150MB', '现大小：100MB', '压缩率：34%', '压缩时长：20秒(7.50MB/s) ', '压缩1GB约：2分16秒'],
  ],
  [3, 3, 0.4, ['原大小：3MB', '现大小：3MB', '压缩率：0%', '压缩时长：0秒(-) ', '压缩1GB约：-']],
])('%d MB to %d MB in %d s', (before, after, seconds, lines) => {
  const sizes = { before: megabytes(before), after: megabytes(after) }
  expect(reportLines(compressionReport(sizes, { begin: 1000, end: 1000 + seconds * 1000 }))).toEqual(lines)
})
