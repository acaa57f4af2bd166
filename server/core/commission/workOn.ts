/*
 * Turns bills into a lazy stream of work: each line that somebody earns on gives its amount,
 * followed by a negative entry for each credited line that points back to it.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { type CreditLine, creditNotes } from '../notes/creditNotes'
import { beforeGst, billedMillis, millisBack } from '../reports/trade/billFacts'
import type { Work } from './books'

type Whose = Pick<Work, 'personId' | 'groupId' | 'groupAt'> | null

/**
 * What the lines of some issued bills brought, before GST, and what came back of them.
 * @param whose who earns on a line; nobody for null
 */
export function* workOn<Sold extends Saved<Bill>>(
  shop: Shop,
  some: Iterable<Sold>,
  whose: (bill: Sold, line: BillLine) => Whose,
): Generator<Work> {
  // Grouped once by bill, so that the notes are not listed anew for each.
  const notes = Map.groupBy(
    creditNotes(shop.whole).list({ where: { status: 'ISSUED' } }),
    ({ originalInvoiceId }) => originalInvoiceId,
  )
  for (const bill of some) {
    const { id: invoiceId, invoiceDate: at } = bill
    const back = (notes.get(invoiceId) ?? []).flatMap(({ noteDate, lines }) =>
      lines.map((line): [string, CreditLine] => [indiaDay(noteDate), line]),
    )
    const day = indiaDay(at)
    for (const line of bill.lines) {
      const person = whose(bill, line)
      if (!person) continue
      // A return keeps the moment of its sale and differs only in its day: sold on 30 March and
      // credited on 2 April, it counts in April, but by the rate of March's sale.
      const of = { ...person, invoiceId, at }
      yield { ...of, day, paise: beforeGst(line), millis: billedMillis(line) }
      for (const [backOn, credited] of back) {
        if (credited.originalInvoiceLineId !== line.id) continue
        // Taken from 0, nothing stays 0 and doesn't become -0.
        const paise = 0 - beforeGst(credited)
        yield { ...of, day: backOn, paise, millis: 0 - millisBack(credited) }
      }
    }
  }
}
