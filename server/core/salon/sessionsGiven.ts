import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { Work } from '../commission/books'
import { paidBy } from './passes'
import { sittings } from './sittings'

/**
 * What those who gave the sessions of packages have brought: their part of its price, since the bill of the visit has
 * them for nothing. Where there is one, its line is the piece that an amount for each piece is paid for.
 */
export function* sessionsGiven(
  { whole }: Shop,
  personOf: (name: string, at: string) => string | null,
): Generator<Work> {
  for (const { day, lines, invoiceId, createdAt: at } of sittings(whole).list()) {
    for (const { stylist, session } of lines) {
      if (!stylist || session?.pricePaise === undefined || !paidBy(whole, session)) continue
      const personId = personOf(stylist, at)
      if (!personId) continue
      const isOfLine = invoiceId !== null && bills(whole).find(invoiceId)?.status === 'ISSUED'
      yield {
        personId,
        at,
        day,
        paise: session.pricePaise,
        ...(isOfLine ? { isOfLine } : { millis: 1000 }),
      }
    }
  }
}
