import { registerPlugin } from '@capacitor/core'

/** What no ready-made plugin offers: the app's own native code, kept in phone/. */
export const PhoneTools = registerPlugin<{
  /** In whatever the phone has for the file's kind; rejects when there is nothing. */
  openDocument(options: { uri: string }): Promise<void>
  /** Android only: hands an address to this app and no other; rejects when it is not installed. */
  openInApp(options: { url: string; androidPackage: string }): Promise<void>
  /** Puts a picture into the phone's album. */
  saveImage(options: { uri: string }): Promise<void>
  /** Writes a smaller copy of a video to another place. */
  compressVideo(options: { uri: string; target: string }): Promise<void>
  /** The system's page of settings for this app. */
  openSettings(): Promise<void>
  notificationsAllowed(): Promise<{ value: boolean }>
}>('PhoneTools')
