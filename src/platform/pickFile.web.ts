/*
 * Lets the user choose a file in the browser and reads it into memory, unless it exceeds the
 * limit.
 */
import { getDocumentAsync } from 'expo-document-picker'
import type { PickedFile } from './pickFile.types'

export type { PickedFile }

export async function pickFile(
  types: readonly string[],
  limit = Number.POSITIVE_INFINITY,
): Promise<PickedFile | 'too-big' | null> {
  const { assets } = await getDocumentAsync({ type: [...types], base64: false })
  const file = assets?.[0]?.file
  if (!file) return null
  // The bytes come from the file object, so the address can go before they are read; kept, it
  // would hold on to the file.
  URL.revokeObjectURL(assets[0]?.uri ?? '')
  if (file.size > limit) return 'too-big'
  return { name: file.name, bytes: new Uint8Array(await file.arrayBuffer()) }
}
