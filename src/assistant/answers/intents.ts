import type { GuideChange } from '../rules/guideReply'
import type { TradeTaskKey } from '../rules/tradeTask'

// Until the lists of words are here, nothing is recognised on the phone.

export type DetectedChange =
  | { readonly kind: 'offer'; readonly change: GuideChange }
  | { readonly kind: 'refuse'; readonly topic: string; readonly find: string }

/** Work on the shop's records, which only the server prepares. */
export const recordWork = (_message: string): 'risk' | 'doc' | 'add' | 'edit' | null => null

export const tradeWork = (_message: string): TradeTaskKey | null => null

export const detectChange = (_message: string): DetectedChange | null => null

/** A short reply that picks one of so many numbered choices, from 1. */
export const parseChoice = (_message: string, _count: number): number | null => null
