import { File } from 'expo-file-system'

/** The bytes of the file at an address; null where there is none. */
export async function fileSize(uri: string): Promise<number | null> {
  try {
    const file = new File(uri)
    return file.exists ? file.size : null
  } catch {
    return null
  }
}
