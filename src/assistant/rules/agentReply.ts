import type { PreparedOf } from './preparedAction'

type SaidBill = PreparedOf<'sale'>['draft']

/** A bill as the server understood it from what was said. */
export interface VoiceDraft extends Omit<SaidBill, 'lines'> {
  readonly transcript: string
  readonly lines: readonly (SaidBill['lines'][number] & {
    /** Where a price was said for the line. */
    readonly spokenPricePaise?: number | null
  })[]
}

/** The answer of `POST /agent/ask`. */
export type AgentReply =
  | { readonly kind: 'draft'; readonly draft: VoiceDraft }
  | { readonly kind: 'answer'; readonly answer: string }

/** The answer of `POST /voice/transcribe`. */
export interface TranscribedSound {
  readonly transcript: string
  /** Such as "hi-IN". */
  readonly languageCode: string | null
  /** The words in the script of that language. */
  readonly asSpoken: string | null
}
