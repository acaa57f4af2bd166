import type { TextReader } from './textReader.types'

export type { TextReader }

/** No phone is given a reader of its own yet: its photos are read on the server. */
export const hasTextReader = (): boolean => false

export const openTextReader = async (_languages: readonly string[]): Promise<TextReader | null> =>
  null
