/*
 * Builds the list of purchases that goes to the committee for a span of days: a header and one
 * bill for each patti with status MADE, in order of its day. kharidBills picks and sorts the
 * pattis and hands the same names to every bill, while kharidBill joins a patti to its lots and
 * their sales. Totals and deductions are copied from the patti and not added up again from the
 * lines.
 */
import { milliText } from '#/desks/mandi/rules/quantities'
import type { KharidBills } from '#/desks/mandi/types/committee'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { type Days, isWithin } from '../../books/voucher'
import { lotsWhere } from '../lots'
import { type Names, namesFor } from '../names'
import { type Patti, pattis } from '../pattiRecords'
import { salesOfLots } from '../sales'
import { formHeader } from './common'

/** A patti as the committee reads it: what was bought from a farmer, and what was taken off. */
function kharidBill(shop: Shop, patti: Saved<Patti>, names: Names): KharidBills['bills'][number] {
  const { id, number, pattiDate: day, contactId, grossPaise, bags, netPaise } = patti
  // Keyed by lot id, so that one map gives the ids to ask sales for and then finds the lot of each
  // sale.
  const found = new Map(lotsWhere(shop, { pattiId: id }).map((lot) => [lot.id, lot]))
  const farmer = names.party(contactId)
  return {
    id,
    number,
    day,
    farmerName: farmer.name,
    village: farmer.village,
    lines: salesOfLots(shop, [...found.keys()])
      .filter(({ cancelReason }) => cancelReason === null)
      .flatMap(({ lotId, quantityMilli, bags: soldBags, ...sale }) => {
        const lot = found.get(lotId)
        // An empty list adds nothing in flatMap, so a sale without its lot leaves no line.
        if (!lot) return []
        const { rateUnit, rateTypedPaise, ratePaise, amountPaise } = sale
        return {
          lot: String(lot.lotNo),
          produce: names.produce(lot.productId),
          bags: soldBags,
          quantity: milliText(quantityMilli),
          unit: lot.unit,
          rateUnit,
          rateTypedPaise,
          ratePaise,
          amountPaise,
        }
      }),
    grossPaise,
    bags,
    netPaise,
    deductions: {
      commissionBps: patti.commissionBps,
      commissionPaise: patti.commissionPaise,
      commissionLines: patti.commissionLines,
      hamaliPaise: patti.hamaliPaise,
      marketFeeBps: patti.marketFeeBps,
      marketFeePaise: patti.marketFeePaise,
      other: patti.deductionLines.map(({ head, paise }) => ({ head, paise })),
      advanceRecoveredPaise: patti.advanceRecoveredPaise,
    },
  }
}

export function kharidBills(shop: Shop, days: Days): KharidBills {
  const names = namesFor(shop)
  // The sort is stable: pattis of one day stay in the order in which list gave them.
  return {
    header: formHeader(shop),
    bills: pattis(shop)
      .list({ where: { status: 'MADE' } })
      .filter(({ pattiDate }) => isWithin(pattiDate, days))
      .toSorted((a, b) => (a.pattiDate < b.pattiDate ? -1 : a.pattiDate > b.pattiDate ? 1 : 0))
      .map((patti) => kharidBill(shop, patti, names)),
  }
}
