import { FSSAI_MISSING_WORDS, sellerFssai } from '#/billing/fssai'
import { tr } from '#/i18n/tr'
import type { BillCheck, BillFacts } from './BillCheck'

/** The shop sells food and has no number to print. A bill that was made before is let through. */
export const isFssaiMissing = ({ draft, shop }: Pick<BillFacts, 'draft' | 'shop'>): boolean =>
  draft.bill === null &&
  shop.seller !== undefined &&
  sellerFssai(shop.seller, shop.trade.prefOn('shop.sellsFood')) === 'missing'

export const foodProblem: BillCheck = (facts) =>
  isFssaiMissing(facts) ? tr(FSSAI_MISSING_WORDS) : null
