export interface Release {
  /** Its name, or what it mends. */
  title: string
  android: string
  ios: string
}

/** The builds, newest first. Each release adds its line. */
export const releases: Release[] = [{ title: '澜帆车管家 4.7.7', android: '4.7.7', ios: '4.7.07' }]
