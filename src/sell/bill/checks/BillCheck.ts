import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import type { BillShop } from '../estimate/BillShop'

export interface BillFacts {
  readonly draft: BillDraft
  readonly shop: BillShop
  readonly bill: Omit<Bill, 'problem' | 'canSave'>
}

/** A sentence in the user's language when the bill may not be saved as it is. */
export type BillCheck = (facts: BillFacts) => string | null
