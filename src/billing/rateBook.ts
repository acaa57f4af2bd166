import type { PriceSlab } from './priceSlabs'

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

/** Goods of one rate within a code, by their names in the rate book. */
export interface GoodsAtRate {
  rateBps: number
  goods: readonly string[]
}

/** What the server's rate book says of a code. */
export interface RateLookup {
  kind: 'HSN' | 'SAC'
  /** The part of the code that the book knows. */
  matchedPrefix: string
  description: string
  rateBps: number | null
  exempt: boolean
  /** What a short code holds beside its own goods, at other rates: colas within 2202, which stands for fruit drinks. */
  others?: readonly GoodsAtRate[]
  cess?: boolean
  /** Where the rate depends on what one piece is worth. */
  slabs?: readonly PriceSlab[]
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
