/*
 * Reports sales and dues by salesman, doctor, route, customer and offer. Sales come from bills and
 * credit notes or from figures kept by contact, and dues from owedInAll, which tells how things
 * stand now and not at the end of a period. Most reports add their amounts into Groups under a
 * name and hand the rows to table. Where the name is missing, an empty one is used, so the money
 * stays in the totals.
 */
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '#server/frame/shop'
import { textOf } from '../../books/bills'
import type { Days } from '../../books/voucher'
import { figuresBy } from '../../figures/figures'
import { owedInAll } from '../../figures/owedInAll'
import { schemes } from '../../prices/offers'
import { contacts } from '../../parties/parties'
import { cutFinder } from '../../pharmacy/doctors'
import { fieldOf, inOwnUnit, piecesSold, salesmanOf, salesOf, type TradeBill } from './billFacts'
import { Groups, inQuantities, type Report, type Row, table } from './table'

/** The shop's sales by something that stands on each bill. They come to the total of all sales. */
function byBill(
  shop: Shop,
  days: Days,
  column: 'doctor' | 'salesman',
  nameOf: (bill: TradeBill) => string,
  more: (bill: TradeBill, paise: number) => Row = () => ({}),
): Row[] {
  const groups = new Groups(column)
  for (const { bill, type, paise } of salesOf(shop, days)) {
    // A credit note comes with negative paise, and its sign is turned for the returns column. A
    // sale of 1_000_00 and a return of 200_00 give sales 1_000_00, returns 200_00 and net 800_00;
    // only the invoice counts as a bill.
    const isReturn = type === 'credit-note'
    groups.add({
      [column]: nameOf(bill),
      bills: type === 'invoice' ? 1 : 0,
      netPaise: paise,
      salesPaise: isReturn ? 0 : paise,
      returnsPaise: isReturn ? -paise : 0,
      ...more(bill, paise),
    })
  }
  return groups.rows('netPaise')
}

const bySalesman = (shop: Shop, days: Days): Row[] =>
  byBill(shop, days, 'salesman', ({ id }) => salesmanOf(shop, id))

export const othSalesman: Report = (shop, { days }) =>
  table({
    columns: ['salesman', 'bills', 'netPaise'],
    rows: bySalesman(shop, days),
    sums: ['bills', 'netPaise'],
  })

export const garSalesman: Report = (shop, { days }) =>
  table({
    columns: ['salesman', 'bills', 'salesPaise', 'returnsPaise', 'netPaise'],
    rows: bySalesman(shop, days),
    sums: ['salesPaise', 'returnsPaise', 'netPaise'],
  })

/**
 * A bill without a doctor gets an empty name and so a group of its own.
 */
const doctorOf = ({ doctorName, doctorRegNo }: TradeBill) => ({
  name: textOf(doctorName) ?? '',
  regNo: textOf(doctorRegNo),
})

export const doctorSales: Report = (shop, { days }) => {
  // There may be no finder; then the column, its sum and the amounts must all be left out
  // together.
  const cutOf = cutFinder(shop)
  return table({
    columns: ['doctor', 'bills', 'netPaise', ...(cutOf ? (['cutPaise'] as const) : [])],
    rows: byBill(
      shop,
      days,
      'doctor',
      (bill) => doctorOf(bill).name,
      (bill, paise) => {
        if (!cutOf) return {}
        // The rate is asked for the day of the bill, so a later change of rate need not alter old
        // sales.
        const cutBps = cutOf(doctorOf(bill), indiaDay(bill.invoiceDate))
        // The rate is in hundredths of a percent: 500 on 1_000_00 gives 50_00. A return has
        // negative paise and lowers the cut.
        return { cutPaise: timesOver(paise, cutBps, 10_000) }
      },
    ),
    sums: ['bills', 'netPaise', ...(cutOf ? (['cutPaise'] as const) : [])],
  })
}

const routes =
  (shop: Shop) =>
  (contactId: string): string => {
    // An unknown contact and one without a route both end up under the empty route.
    const party = contacts(shop).find(contactId)
    return party ? fieldOf(party, 'route') : ''
  }

export const othRoute: Report = (shop, { days }) => {
  const routeOf = routes(shop)
  const groups = new Groups('route')
  for (const [contactId, { billCount, salesPaise }] of figuresBy(shop, days, 'contact')) {
    // A contact may have figures for the period without any sale, such as a payment; it would only
    // add an empty route row.
    if (billCount === 0 && salesPaise === 0) continue
    groups.add({ route: routeOf(contactId), bills: billCount, netPaise: salesPaise })
  }
  return table({
    columns: ['route', 'bills', 'netPaise'],
    rows: groups.rows('netPaise'),
    sums: ['bills', 'netPaise'],
  })
}

/** What customers owe by their route, with what they owed before the shop kept its books here. */
export const whDuesRoute: Report = (shop) => {
  const routeOf = routes(shop)
  const groups = new Groups('route')
  for (const { contactId, bills, owedPaise, overduePaise } of owedInAll(shop)) {
    groups.add({ route: routeOf(contactId), bills: bills.length, owedPaise, overduePaise })
  }
  return table({
    columns: ['route', 'bills', 'owedPaise', 'overduePaise'],
    rows: groups.rows('owedPaise'),
    sums: ['owedPaise', 'overduePaise'],
  })
}

/** The same by who sold: what was owed before the shop kept its books here was sold by nobody. */
export const whDuesSalesman: Report = (shop) => {
  const groups = new Groups('salesman')
  // Here owedPaise is the opening balance alone, while latePaise is all that is overdue, bills
  // included.
  for (const { bills, openingPaise: owedPaise, overduePaise: latePaise } of owedInAll(shop)) {
    for (const { id, balanceDuePaise, overduePaise } of bills) {
      const salesman = salesmanOf(shop, id)
      groups.add({ salesman, bills: 1, owedPaise: balanceDuePaise, overduePaise })
    }
    if (owedPaise === 0) continue
    // What is overdue beyond the bills belongs to the opening balance: with 900_00 late in all and
    // 600_00 of it on bills, 300_00 is left. The row below counts no bill, as there is none behind
    // it.
    const overduePaise = latePaise - sumOf(bills, (bill) => bill.overduePaise)
    groups.add({ salesman: '', bills: 0, owedPaise, overduePaise })
  }
  return table({
    columns: ['salesman', 'bills', 'owedPaise', 'overduePaise'],
    rows: groups.rows('owedPaise'),
    sums: ['owedPaise', 'overduePaise'],
  })
}

/** What customers got and gave on one day, and where they stand now. */
export const dailyKhata: Report = (shop, { day }) => {
  // These are today's balances even when an earlier day is asked for, so they need not follow from
  // that day's sales and payments.
  const owed = new Map(owedInAll(shop).map((one) => [one.contactId, one.owedPaise]))
  const rows = [...figuresBy(shop, { from: day, to: day }, 'contact')].flatMap(
    ([contactId, { salesPaise, collectedPaise }]) => {
      // Customers who only owe, with no sale or payment on that day, are not listed.
      if (salesPaise === 0 && collectedPaise === 0) return []
      return {
        customer: contacts(shop).find(contactId)?.displayName ?? '',
        salesPaise,
        collectedPaise,
        owedPaise: owed.get(contactId) ?? 0,
      }
    },
  )
  // The largest debt comes first. What is owed gets no total, since the list holds only the
  // customers of that day.
  return table({
    columns: ['customer', 'salesPaise', 'collectedPaise', 'owedPaise'],
    rows: rows.toSorted((a, b) => b.owedPaise - a.owedPaise),
    sums: ['salesPaise', 'collectedPaise'],
  })
}

/** What was sold under an offer, and what the offer took off its price, less what came back. */
export const othSlab: Report = (shop, { days }) => {
  const nameOf = new Map(
    schemes(shop)
      .list()
      .map(({ id, name }) => [id, name] as const),
  )
  const groups = new Groups('scheme', 'item')
  for (const { line, millis, beforeGstPaise, discountPaise } of piecesSold(shop, days)) {
    const { schemeId, sourceName: item } = line
    // Lines sold without an offer are skipped, so the totals here are not those of all sales.
    if (!schemeId) continue
    const scheme = nameOf.get(schemeId) ?? ''
    const sold = inOwnUnit(line, millis)
    groups.add({ scheme, item, sold, discountPaise, beforeGstPaise })
  }
  // Drops what came back in full, where both the quantity and the amount have fallen to zero.
  const rows = groups.rows('beforeGstPaise').filter((row) => row.sold || row.beforeGstPaise)
  return table({
    columns: ['scheme', 'item', 'sold', 'discountPaise', 'beforeGstPaise'],
    rows: inQuantities(rows),
    sums: ['discountPaise', 'beforeGstPaise'],
  })
}
