/** Compares part by part: 4.7.10 is newer than 4.7.9, and 4.7 is the same as 4.7.0. */
export function isNewerVersion(offered: string, installed: string) {
  const [ours, theirs] = [installed, offered].map((version) => version.split('.').map(Number))
  const parts = Math.max(ours!.length, theirs!.length)
  for (let part = 0; part < parts; part++) {
    const difference = (theirs![part] || 0) - (ours![part] || 0)
    if (difference) return difference > 0
  }
  return false
}
