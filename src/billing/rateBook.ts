/** One answer to the question on which the rate of a code depends. */
export interface GstAnswerOption {
  /** Kept on the item as its `gstVariant`. */
  variant: string
  label: string
  rateBps: number
  exempt: boolean
  explain?: string
  /** Words of item names that give this answer. */
  keywords?: readonly string[]
}

/** What the server's rate book says of a code. */
export interface RateLookup {
  kind: 'HSN' | 'SAC'
  /** The part of the code that the book knows. */
  matchedPrefix: string
  description: string
  rateBps: number | null
  exempt: boolean
  cess?: boolean
  /** "gsp" for data of the GST service provider, which counts once an accountant has confirmed it. */
  source?: string
  verified?: boolean
  options?: readonly GstAnswerOption[]
  question?: string
}

/** A question to the shop's accountant about the rate of one item. */
export interface AskCaNote {
  reason: string
  rateBps?: number
}
