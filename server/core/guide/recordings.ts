import type { TranscribedSound } from '#/assistant/rules/agentReply'

/**
 * There is no speech recognition on this machine. A recording that was made for trying the application says in a
 * comment which words are on it, as sound files may; from any other sound nothing is guessed.
 */
const COMMENT = 'SPOKEN-WORDS '
const END = 0

interface SpokenWords extends Pick<TranscribedSound, 'transcript' | 'languageCode'> {
  asSpoken?: string | null
}

export function wordsOn(recording: Uint8Array): TranscribedSound | null {
  const bytes = Buffer.from(recording)
  const at = bytes.indexOf(COMMENT)
  if (at < 0) return null
  const start = at + COMMENT.length
  const end = bytes.indexOf(END, start)
  try {
    const said: unknown = JSON.parse(bytes.subarray(start, end < 0 ? undefined : end).toString())
    return isSpoken(said) ? { asSpoken: null, ...said } : null
  } catch {
    return null
  }
}

const isSpoken = (said: unknown): said is SpokenWords =>
  typeof said === 'object' &&
  said !== null &&
  'transcript' in said &&
  typeof said.transcript === 'string' &&
  'languageCode' in said

/** A sound with its words, for tests. */
export const recordingOf = (said: SpokenWords): Uint8Array =>
  Buffer.concat([Buffer.from(`RIFF${COMMENT}${JSON.stringify(said)}`), Buffer.from([END])])
