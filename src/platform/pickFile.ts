import { getDocumentAsync } from 'expo-document-picker'
import { File } from 'expo-file-system'
import type { PickedFile } from './pickFile.types'

export type { PickedFile }

/** Lets the user choose one file; null when they do not. A larger one than the limit is not read. */
export async function pickFile(
  types: readonly string[],
  limit = Number.POSITIVE_INFINITY,
): Promise<PickedFile | 'too-big' | null> {
  const { assets } = await getDocumentAsync({ type: [...types] })
  const picked = assets?.[0]
  if (!picked) return null
  // The picker made a copy for us, which may hold a shop's key or its customers.
  const copy = new File(picked.uri)
  try {
    if ((picked.size ?? copy.size) > limit) return 'too-big'
    return { name: picked.name, bytes: await copy.bytes() }
  } finally {
    if (copy.exists) copy.delete()
  }
}
