/*
 * Gives an optician two lists: the lenses in stock by their power, index and coating, and the
 * customers whose lenses are due for a change. Both rest on extra fields read with fieldOf, which
 * gives an empty text for a field without a value. The second list finds the latest purchase of
 * each customer and product, and counts the product's days from there.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { products } from '../../items/items'
import { signedQuantity } from '../../stock/stock'
import { heldItems } from '../../stock/stockWorth'
import { billsHaving, buyerToday, EVER_SOLD, fieldOf, linesKept } from './billFacts'
import { type Report, type Row, table } from './table'

export const lensStock: Report = (shop) =>
  table({
    columns: ['item', 'power', 'lensIndex', 'coating', 'inStock'],
    rows: heldItems(shop).flatMap(({ item, millis }) => {
      const lens = {
        power: fieldOf(item, 'lensPower'),
        lensIndex: fieldOf(item, 'lensIndex'),
        coating: fieldOf(item, 'lensCoating'),
      }
      // An item with only a lens type is a lens, too, though the type has no column.
      const isLens = Object.values(lens).some(Boolean) || fieldOf(item, 'lensType') !== ''
      return isLens ? { item: item.name, ...lens, inStock: signedQuantity(millis) } : []
    }),
  })

const SOON_DAYS = 30

/** Who wears lenses that are due to be changed, and has not bought the same ones since. */
export const lensDue: Report = (shop) => {
  const lasts = new Map(
    products(shop)
      .list()
      .flatMap((item) => {
        // An empty field becomes 0 and other text NaN; neither is above 0, so such items are left
        // out.
        const days = Number(fieldOf(item, 'replaceDays'))
        return days > 0 ? [[item.id, days] as const] : []
      }),
  )
  const known = new Set<string>()
  const until = addDays(indiaDay(shop.db.now()), SOON_DAYS) ?? ''
  const rows = billsHaving(shop, 'replaceDays', [...lasts.keys()], EVER_SOLD).flatMap((bill) =>
    linesKept(shop, bill).flatMap(({ productId, sourceName }): Row[] => {
      const days = lasts.get(productId ?? '')
      const wearer = `${bill.contactId} ${productId}`
      // The newest bill comes first.
      if (!days || known.has(wearer)) return []
      // Marked even when nothing is due yet, so that an older bill cannot bring the customer back.
      // With 180 days, lenses bought on 1 January and again on 1 June are due on 28 November, not
      // on 30 June.
      known.add(wearer)
      const day = indiaDay(bill.invoiceDate)
      const dueOn = addDays(day, days) ?? ''
      // There is no lower limit, so lenses long overdue stay listed. Days are compared as text,
      // which works because the year stands first.
      return dueOn <= until ? [{ ...buyerToday(shop, bill), item: sourceName, day, dueOn }] : []
    }),
  )
  return table({
    columns: ['customer', 'phone', 'item', 'day', 'dueOn'],
    rows: rows.toSorted((a, b) => String(a.dueOn).localeCompare(String(b.dueOn))),
  })
}
