import type { Shop } from '../../frame/shop'
import type { Saved } from '../../frame/records'
import { bills, type Bill } from '../bills/bills'
import type { CreditNote } from '../notes/creditNotes'
import { type Lot, lots } from './lots'
import { sales } from './sales'

/** What a buyer's credit note gives back of one farmer's produce. */
export interface Producer {
  contactId: string
  producePaise: number
  /** By lot: a patti may have settled some of them. */
  parts: { lot: Saved<Lot>; producePaise: number }[]
}

/** Whose produce each line of a buyer's bill was. */
function lotsByLine(shop: Shop, bill: Saved<Bill>): Map<string, Saved<Lot>> {
  const sold = sales(shop)
    .list({ where: { invoiceId: bill.id } })
    .map(({ lotId }) => lots(shop).get(lotId))
  const byNumber = new Map(sold.map((lot) => [String(lot.lotNo), lot]))
  return new Map(
    bill.lines.flatMap(({ id, isCharge, tradeFields }) => {
      const lot = isCharge ? undefined : byNumber.get(String(tradeFields?.['lotNo']))
      return lot ? [[id, lot] as const] : []
    }),
  )
}

export function producersOf(
  shop: Shop,
  { originalInvoiceId, lines, status }: Pick<CreditNote, 'originalInvoiceId' | 'lines' | 'status'>,
): Producer[] {
  if (status !== 'ISSUED') return []
  const lotOf = lotsByLine(shop, bills(shop.whole).get(originalInvoiceId))
  const parts = lines.flatMap(({ originalInvoiceLineId, taxableAmountPaise, corrects }) => {
    const lot = lotOf.get(originalInvoiceLineId)
    // A rate that was put right gives back tax, and no produce.
    return lot && !corrects && taxableAmountPaise > 0
      ? [{ lot, producePaise: taxableAmountPaise }]
      : []
  })
  return [...Map.groupBy(parts, ({ lot }) => lot.contactId)].map(([contactId, own]) => ({
    contactId,
    parts: own,
    producePaise: own.reduce((sum, { producePaise }) => sum + producePaise, 0),
  }))
}
