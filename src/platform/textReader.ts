import { requireOptionalNativeModule } from 'expo'
import type { TextReader } from './textReader.types'

export type { TextReader }

/** Our own native half, in modules/till-reader; a build made without it gives null. */
interface TillReader {
  read: (photo: Uint8Array, devanagari: boolean) => Promise<string>
}

const tillReader = (): TillReader | null => requireOptionalNativeModule<TillReader>('TillReader')

export const hasTextReader = (): boolean => tillReader() !== null

export async function openTextReader(languages: readonly string[]): Promise<TextReader | null> {
  const reader = tillReader()
  if (!reader) return null
  return {
    // Tilted lines are no harder for it than level ones: a turned photo tells nothing more.
    read: async (photo, turn) => (turn === 0 ? reader.read(photo, languages.includes('hin')) : ''),
    async close() {},
  }
}
