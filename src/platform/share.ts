import { isAvailableAsync, shareAsync } from 'expo-sharing'
import { Share } from 'react-native'
import type { SharedFile } from './share.types'

export type { SharedFile }

export async function shareText(text: string, title?: string): Promise<void> {
  await Share.share(title ? { message: text, title } : { message: text })
}

/** Whether the phone has a sheet to pick another application for a file. */
export const canShareFiles = (): Promise<boolean> => isAvailableAsync()

export const shareFile = ({ uri, mimeType, title }: SharedFile): Promise<void> =>
  shareAsync(uri, { mimeType, ...(title ? { dialogTitle: title } : {}) })
