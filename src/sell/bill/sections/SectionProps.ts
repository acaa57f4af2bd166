import type { PricedPreview } from '#/billing/pricedPreview'
import type { BillDraft } from '../draft/BillDraft'
import type { ChangeBill } from '../draft/changeBill'
import type { Bill } from '../estimate/Bill'
import type { BillShop } from '../estimate/BillShop'
import type { SpokenItem } from '../rules/handOver'

/** Which sheet to choose from is open over the bill. */
export type Picking = { what: 'customer' } | { what: 'item'; spoken?: SpokenItem }

/** What every section of the bill is given. What concerns one section alone it keeps itself. */
export interface SectionProps {
  /** What is typed. */
  readonly draft: BillDraft
  /** What the bill depends on. */
  readonly shop: BillShop
  /** What follows from both. */
  readonly bill: Bill
  /** The server's own figures, while they are those of this bill. */
  readonly preview: PricedPreview | null
  readonly change: ChangeBill
  readonly pick: (picking: Picking) => void
}
