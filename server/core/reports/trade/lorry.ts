/*
 * Builds a transporter's reports from lorry receipts and the freight bills made of them. Most
 * reports pick receipts in date order, turn them into full rows with rowsOf and let the columns
 * given to table choose what is shown. The monthly and outstanding reports add up amounts in
 * Groups instead, and the inward GST report reads bills and purchases, not receipts. Whether
 * freight counts as billed hangs on the live bill of its receipt: a draft leaves it unbilled.
 * Nothing here writes to the shop.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { TRADE_WORDS } from '#/books/reports/rules/tradeColumns'
import { milliKg } from '#/desks/transport/rules/freight'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { bills } from '../../bills/bills'
import { leftOfBill } from '../../bills/takenBack'
import { isWithin } from '../../books/voucher'
import { leftOnBills } from '../../figures/leftOnBills'
import { collectedFor } from '../../fleet/toPay'
import { contacts } from '../../parties/parties'
import { openPurchases } from '../../purchases/bills'
import { billedPartyOf } from '../../transport/freightTax'
import { liveBillOf, lorryReceipts, type Receipt } from '../../transport/lorryReceipts'
import { leftOfBooking } from '../../transport/leftOfBooking'
import { tradeBills } from './billFacts'
import { Groups, inQuantities, type Report, type Row, table } from './table'

type Lr = Saved<Receipt>

/** By the day of the receipt, the oldest first. */
const receiptsOf = (shop: Shop): Lr[] =>
  lorryReceipts(shop)
    .list()
    .toSorted((a, b) => (a.lrDate === b.lrDate ? 0 : a.lrDate < b.lrDate ? -1 : 1))

/** A draft that nobody has issued asks nobody for money. */
function isBilled(shop: Shop, lr: Lr): boolean {
  const billId = liveBillOf(shop, lr)
  // The null test has to come first, as get needs an id; a receipt without a live bill is simply
  // not billed.
  return billId !== null && bills(shop.whole).get(billId).status !== 'DRAFT'
}

const isOpen = ({ status }: Lr): boolean => status === 'BOOKED' || status === 'IN_TRANSIT'

/** All that a report may tell of a receipt; its columns choose. */
function rowsOf(shop: Shop, receipts: readonly Lr[]): Row[] {
  // Read once, so that the days of all rows are counted to the same date.
  const today = indiaDay(shop.db.now())
  const party = (id: string) => contacts(shop).find(id)
  return inQuantities(
    receipts.map((lr) => {
      // The billed party may be either end of the trip, so it is looked up apart from the
      // consignee. A contact that is not found leaves its cells null and keeps the row.
      const [consignee, billed] = [party(lr.consigneeContactId), party(billedPartyOf(lr))]
      const billId = liveBillOf(shop, lr)
      return {
        lrNo: lr.number,
        day: lr.lrDate,
        fromPlace: lr.fromPlace,
        toPlace: lr.toPlace,
        consignor: party(lr.consignorContactId)?.displayName ?? null,
        consignee: consignee?.displayName ?? null,
        phone: consignee?.phone ?? null,
        customer: billed?.displayName ?? null,
        vehicleNo: lr.vehicleNo ?? null,
        goods: lr.goodsDescription,
        packages: lr.packages ?? null,
        weightKg: lr.weightKg ? Number(milliKg(lr.weightKg) ?? 0n) : null,
        status: TRADE_WORDS[lr.status],
        days: daysBetween(lr.lrDate, today) ?? 0,
        number: billId ? (bills(shop.whole).get(billId).invoiceNumber ?? null) : null,
        freightPaise: lr.totalPaise,
      }
    }),
  )
}

/** Every word that is typed has to stand somewhere on the receipt. */
const isFound = (row: Row, words: readonly string[]): boolean => {
  // Only this text is put in capitals, so the words must arrive in capitals. Empty cells join as
  // nothing, and the space between cells keeps a word from matching across two of them.
  const text = [row.lrNo, row.consignor, row.consignee, row.fromPlace, row.toPlace]
    .concat(row.vehicleNo, row.goods)
    .join(' ')
    .toUpperCase()
  // Part of a word is enough, as SUR finds SURAT. With no words at all this is true, and the whole
  // period is listed.
  return words.every((word) => text.includes(word))
}

export const lrRegister: Report = (shop, { days, search }) => {
  const receipts = receiptsOf(shop).filter(({ lrDate }) => isWithin(lrDate, days))
  const words = search.split(/\s+/).filter(Boolean)
  return table({
    columns: [
      ...(['lrNo', 'day', 'fromPlace', 'toPlace', 'consignor', 'consignee', 'vehicleNo'] as const),
      ...(['goods', 'packages', 'weightKg', 'freightPaise', 'status', 'number'] as const),
    ],
    rows: rowsOf(shop, receipts).flatMap((row, at) => {
      if (!isFound(row, words)) return []
      // Nothing was carried, and nobody owes its freight.
      const isOff = receipts[at]?.status === 'CANCELLED'
      return isOff ? { ...row, packages: null, freightPaise: null } : row
    }),
    sums: ['packages', 'freightPaise'],
  })
}

/**
 * Makes a report of all receipts that pass the test. It takes neither period nor search, so an old
 * receipt stays listed until its status moves on; its days run from the date of the receipt, not
 * from its departure.
 */
const waiting =
  (is: (lr: Lr) => boolean): Report =>
  (shop) =>
    table({
      columns: [
        ...(['lrNo', 'day', 'fromPlace', 'toPlace', 'consignee', 'phone', 'vehicleNo'] as const),
        ...(['goods', 'packages', 'status', 'days'] as const),
      ],
      rows: rowsOf(shop, receiptsOf(shop).filter(is)),
      sums: ['packages'],
    })

export const lrPending = waiting(isOpen)
export const lrTransit = waiting(({ status }) => status === 'IN_TRANSIT')

/**
 * Takes no period, so that old freight cannot drop out of sight. The freight is shown in full: an
 * advance is taken off only in lrOutstanding.
 */
export const lrUnbilled: Report = (shop) =>
  table({
    columns: ['customer', 'lrNo', 'day', 'fromPlace', 'toPlace', 'status', 'freightPaise', 'days'],
    rows: rowsOf(
      shop,
      receiptsOf(shop).filter((lr) => lr.status !== 'CANCELLED' && !isBilled(shop, lr)),
    ),
    sums: ['freightPaise'],
  })

/** Of the party whose bill the freight is. Its id is asked for like any text: in capitals. */
const ofParty = (shop: Shop, asked: string): Lr[] =>
  receiptsOf(shop).filter(
    (lr) => lr.status !== 'CANCELLED' && billedPartyOf(lr).toUpperCase() === asked,
  )

/**
 * The search is one party's whole id here, not words as in lrRegister; a name or a part of the id
 * finds nothing.
 */
export const lrStatement: Report = (shop, { days, search }) =>
  table({
    columns: [
      ...(['lrNo', 'day', 'fromPlace', 'toPlace', 'vehicleNo', 'goods', 'packages'] as const),
      ...(['weightKg', 'freightPaise', 'status', 'number'] as const),
    ],
    rows: rowsOf(
      shop,
      ofParty(shop, search).filter(({ lrDate }) => isWithin(lrDate, days)),
    ),
    sums: ['packages', 'freightPaise'],
  })

export const lrMonthly: Report = (shop, { days, search }) => {
  const months = new Groups('month')
  for (const lr of ofParty(shop, search)) {
    if (!isWithin(lr.lrDate, days)) continue
    // The first seven characters of the day are its month: 2026-11-20 is added to 2026-11. Freight
    // on a draft bill still counts as unbilled.
    months.add({
      month: lr.lrDate.slice(0, 7),
      lrs: 1,
      packages: lr.packages ?? 0,
      freightPaise: lr.totalPaise,
      unbilledPaise: isBilled(shop, lr) ? 0 : lr.totalPaise,
    })
  }
  return table({
    columns: ['month', 'lrs', 'packages', 'freightPaise', 'unbilledPaise'],
    rows: months.rows('lrs').toSorted((a, b) => (String(a.month) < String(b.month) ? -1 : 1)),
    sums: ['lrs', 'packages', 'freightPaise', 'unbilledPaise'],
  })
}

/** What a party still owes: freight that no bill names yet, and freight bills that are not paid. */
export const lrOutstanding: Report = (shop) => {
  const parties = new Groups('customer', 'phone')
  const collected = collectedFor(shop)
  // Bills whose balance has already been added, by id.
  const counted = new Set<string>()
  const live = lorryReceipts(shop)
    .list()
    .filter(({ status }) => status !== 'CANCELLED')
    .map((lr) => {
      const billId = liveBillOf(shop, lr)
      return { lr, bill: billId ? bills(shop.whole).get(billId) : null }
    })
  // Asked once for all bills together; receipts without a bill drop out of the list. The result is
  // a function that gives the balance of one bill.
  const leftOn = leftOnBills(
    shop,
    live.flatMap(({ bill }) => bill ?? []),
  )
  for (const { lr, bill } of live) {
    const isIssued = bill?.status === 'ISSUED'
    // Money taken before the bill: what is left of the booking advance and what was collected for
    // this receipt. It lowers unbilled freight only, since an issued bill is asked for its own
    // balance.
    const taken = leftOfBooking(shop, lr) + (collected.get(lr.id) ?? 0)
    // With the GST that its bill will carry, as it is collected at the destination.
    const { totalPaise, billedPaise = totalPaise } = lr
    // Never below zero: with 12_600_00 to bill and 2_000_00 taken, 10_600_00 is left, but with
    // 13_000_00 taken it is 0, so one receipt's surplus does not shrink another's freight.
    const unbilledPaise = isIssued ? 0 : Math.max(0, billedPaise - taken)
    // Several receipts may be on it.
    const owedPaise = isIssued && !counted.has(bill.id) ? leftOn(bill) : 0
    // Marked only after the balance was read. For a bill of 24_000_00 over two receipts, the first
    // adds 24_000_00 and the second 0; marked earlier, both would add 0.
    if (isIssued) counted.add(bill.id)
    if (unbilledPaise + owedPaise === 0) continue
    const party = contacts(shop).find(billedPartyOf(lr))
    const [customer, phone] = [party?.displayName ?? null, party?.phone ?? null]
    const amountPaise = unbilledPaise + owedPaise
    parties.add({ customer, phone, unbilledPaise, owedPaise, amountPaise })
  }
  return table({
    columns: ['customer', 'phone', 'unbilledPaise', 'owedPaise', 'amountPaise'],
    rows: parties.rows('amountPaise'),
    sums: ['unbilledPaise', 'owedPaise', 'amountPaise'],
  })
}

/** The SAC codes of carrying goods by road. */
const FREIGHT = /^(9965|9967)/

/** The tax on it is paid by whoever gets the service: of the shop's own freight its party, of hired lorries the shop. */
export const gtaInward: Report = (shop, { days }) => {
  const rows: Row[] = []
  for (const bill of tradeBills(shop, days)) {
    // One freight line is enough, and the amounts of the whole bill are then taken.
    if (!bill.reverseCharge || !bill.lines.some(({ hsnCode }) => FREIGHT.test(hsnCode))) continue
    // What credit notes took back is already off these amounts.
    const { taxableAmountPaise: beforeGstPaise, totalTaxPaise: gstPaise } = leftOfBill(shop, bill)
    rows.push({
      kind: TRADE_WORDS.freightBill,
      day: indiaDay(bill.invoiceDate),
      number: bill.invoiceNumber,
      customer: contacts(shop).find(bill.contactId)?.displayName,
      beforeGstPaise,
      gstPaise,
    })
  }
  for (const bill of openPurchases(shop)) {
    if (!bill.reverseCharge || bill.rcmCategory !== 'GTA') continue
    // The period is tested here because openPurchases is not given one, unlike tradeBills above.
    if (!isWithin(bill.billDate, days)) continue
    rows.push({
      kind: TRADE_WORDS.purchase,
      day: bill.billDate,
      number: bill.billNumber,
      customer: bill.vendorName,
      beforeGstPaise: bill.subtotalPaise,
      gstPaise: bill.reverseChargeGstPaise,
    })
  }
  return table({
    columns: ['kind', 'day', 'number', 'customer', 'beforeGstPaise', 'gstPaise'],
    rows,
    sums: ['beforeGstPaise', 'gstPaise'],
  })
}
