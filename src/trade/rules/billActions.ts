/*
 * Decides which actions a bill may offer by joining two sources: the documents and item blocks of
 * the trade's profile, and the rows that the screen template has on. `actionOffered` looks both up
 * and passes them to `billActionOffered`, which holds the rule for each action.
 */
import { profileFor } from './profileFor'
import type { ScreenTemplate } from './screenTemplate'
import { rowOn } from './templateFor'
import type { TradeProfile } from './tradeProfile'

export type BillAction =
  | 'challan'
  | 'eInvoice'
  | 'eway'
  | 'debitNote'
  | 'purchaseOrders'
  | 'scanBarcode'

/**
 * Row names that the template spells in another way; a name without an entry, such as 'challans',
 * is looked up unchanged.
 */
const ROW_ALIASES: Readonly<Partial<Record<string, string>>> = { eInvoice: 'einvoice' }

export function billActionOffered(
  { docs, itemBlocks }: Pick<TradeProfile, 'docs' | 'itemBlocks'>,
  rowIsOn: (row: string) => boolean,
  action: BillAction,
): boolean {
  switch (action) {
    case 'challan':
      return docs.includes('challan') && rowIsOn('challans')
    case 'eInvoice':
    // There is no separate row for 'eway': it comes and goes with 'eInvoice', and the profile's
    // documents have no say.
    case 'eway':
      return rowIsOn('eInvoice')
    case 'debitNote':
      return docs.includes('salesDebitNote')
    case 'purchaseOrders':
      return docs.includes('purchaseOrder') && rowIsOn('purchaseOrders')
    case 'scanBarcode':
      return itemBlocks.includes('barcode')
    default:
      return false
  }
}

/** Whether a shop of this trade offers the action: its documents and its screens must both have it. */
export const actionOffered = (
  template: ScreenTemplate,
  trade: string | null,
  sections: readonly string[] | null,
  action: BillAction,
): boolean =>
  billActionOffered(
    profileFor(trade, sections),
    (row) => rowOn(template, ROW_ALIASES[row] ?? row),
    action,
  )
