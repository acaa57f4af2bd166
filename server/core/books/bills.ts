/*
 * Brings issued bills into the books in three forms: vouchers with their postings, the lines that
 * were sold, and sums by group. All three split bills the same way: those without `bookedOn` count
 * on their own day, while those that came after their year was closed are read one by one and
 * counted on the day they were booked. When `asDated` is asked for, that split falls away and each
 * bill counts on its own date. `postingsOf` serves single bills and added-up ones alike, so
 * vouchers and sums agree.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { gramsToMg } from '#/billing/jewelleryPrice'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { timesOver } from '#/billing/rounding'
import { isUnderLut } from '#/billing/zeroRated'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import {
  BILL,
  BILL_HEADS,
  BILLS_OF_DAYS,
  groupSql,
  LATE_BILLS,
  read,
  valuesOf,
  WITH_BILLS,
} from './heads'
import type { Account } from './accounts'
import { bookedDay } from './closedYears'
import { inMonths } from './keptMonths'
import { soldAs } from './soldAs'
import { addUp } from './sums'
import {
  type Amount,
  amounts,
  type Asked,
  type GroupBy,
  type Sold,
  type Source,
  type TaxHead,
  type Voucher,
} from './voucher'
import { goodsMillis } from '../bills/sell'
import { isOutsideGst } from '../rates/outsideGst'

/**
 * `satisfies` ties each tax head to a field that a bill really has, and the SQL below is built
 * from the same names.
 */
const TAXES = {
  CGST: 'cgstPaise',
  SGST: 'sgstPaise',
  UTGST: 'utgstPaise',
  IGST: 'igstPaise',
  CESS: 'cessPaise',
} as const satisfies Record<TaxHead, keyof Bill>

/**
 * The amounts `postingsOf` needs, and just these are summed in SQL. An amount used there has to be
 * listed here too.
 */
const FIELDS = [...Object.values(TAXES), 'totalPaise', 'roundOffPaise', 'tcsPaise'] as const

/** A bill, or many whose amounts are added up: their postings are the same. */
type BillAmounts = Pick<Bill, (typeof FIELDS)[number]> & { reverseCharge: boolean | number }

interface BillHead
  extends BillAmounts, Pick<Saved<Bill>, 'id' | 'contactId' | 'invoiceNumber' | 'bookedOn'> {
  day: string
  /**
   * Comes straight out of the stored buyer, so it may be anything until `textOf` has looked at it.
   */
  partyName: unknown
}

const HEADS = ['CGST', 'SGST', 'UTGST', 'IGST', 'CESS'] as const

const GST = HEADS.map((tax) => TAXES[tax]).join(' + ')

/** How many bills move an account. On reverse charge their GST is not in the books. */
const ENTRIES = {
  receivables: 'totalPaise <> 0',
  sales: `totalPaise - roundOffPaise - tcsPaise - iif(reverseCharge IS 1, 0, ${GST}) <> 0`,
  gst: `reverseCharge IS NOT 1 AND ${GST} <> 0`,
  tcs: 'tcsPaise <> 0',
  roundOff: 'roundOffPaise <> 0',
} as const satisfies Partial<Record<Account, string>>

/**
 * Debits are above zero, credits below, and they come to zero together. A bill of 118000 paise
 * with 9000 each of CGST and SGST gives receivables 118000, gst -9000 twice and sales -100000.
 */
export function postingsOf(bill: BillAmounts): Amount[] {
  const apart: Amount[] = [
    // On reverse charge the buyer pays the tax to the government, and it is not in the total.
    ...(bill.reverseCharge ? [] : HEADS).map((tax) => ({
      account: 'gst' as const,
      paise: -bill[TAXES[tax]],
      tax,
    })),
    { account: 'tcs', paise: -bill.tcsPaise },
    { account: 'roundOff', paise: -bill.roundOffPaise },
  ]
  // Sales are whatever the total leaves after tax, TCS and round-off, so the postings balance
  // whatever the bill holds. The entries in `apart` are already negative, which is why they are
  // added.
  const sales = apart.reduce((left, { paise }) => left + paise, bill.totalPaise)
  return amounts(
    { account: 'receivables', paise: bill.totalPaise },
    { account: 'sales', paise: -sales },
    ...apart,
  )
}

/** The issued bills of some days, whole, one after the other. */
export const billsOfDays = (shop: Shop, asked: Asked) => read<Bill>(shop, BILLS_OF_DAYS, asked)

/** A field of what a bill holds of its buyer or seller. */
export const textOf = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null

/** Petrol of the days before was filed among the exempt sales, and would be told anew. */
const OUTSIDE_GST_FROM = '2027-01-01'

/** What a bill has sold, in the order of its lines. */
export const linesOf = (bill: Saved<Bill>): Sold[] => {
  const { buyerSnapshot: buyer, sellerSnapshot: seller, placeOfSupplyStateCode: place } = bill
  // The bill's own day, also for a late one; `soldOn` puts the booked day over it.
  const day = indiaDay(bill.invoiceDate)
  const document = {
    type: 'invoice' as const,
    documentId: bill.id,
    number: bill.invoiceNumber,
    day,
    ...(bill.documentType === 'BILL_OF_SUPPLY' && { withoutGstOn: day }),
    contactId: bill.contactId,
    partyName: textOf(buyer['displayName']) ?? '',
    gstin: textOf(buyer['gstin']),
    place,
    interState: !isIntraStateSupply(textOf(seller['stateCode']) ?? '', place, bill.supplyType),
    reverseCharge: bill.reverseCharge,
    ...(bill.ecoGstin && { ecoGstin: bill.ecoGstin }),
    supplyType: bill.supplyType ?? null,
    billTotalPaise: bill.totalPaise,
  }
  // Under LUT engine oil is at 0 %, too.
  const canBeOutside = day >= OUTSIDE_GST_FROM && !isUnderLut(bill)
  return bill.lines.map((line) => {
    const taxes = {
      CGST: line.cgstPaise,
      SGST: line.sgstPaise,
      UTGST: line.utgstPaise,
      IGST: line.igstPaise,
      CESS: line.cessPaise,
    }
    const { productId, serviceItemId, isCharge, hsnCode, unit, gstRateBps, discountPaise } = line
    const chassisNo = textOf(line.tradeFields?.['vChassisNo'])
    // A vehicle's chassis number stands first, before any serial numbers.
    const numbers = [...(chassisNo ? [chassisNo] : []), ...(line.serialNumbers ?? [])]
    const millis = goodsMillis(line)
    // `netWt` is the weight of one piece, and the quantity is in thousandths: 2.5 g at 2000 millis
    // is 2500 × 2000 / 1000 = 5000 mg.
    const netMg = timesOver(gramsToMg(line.tradeFields?.['netWt']) ?? 0, millis, 1000)
    // Keys that do not apply are left out instead of being set empty. `isLiquor` is also set for
    // goods outside GST at 0 %, from the day above on. For `netPaise`, a line total of 10500 with
    // 250 each of CGST and SGST gives 10000.
    return {
      ...document,
      ...(numbers.length > 0 && { numbers }),
      ...(netMg > 0 && { netMg }),
      productId,
      serviceItemId,
      isCharge,
      hsnCode,
      unit,
      // An ornament's is what it weighs.
      ...(line.unitFactor && !isJewelItem(line.tradeFields) && { packFactor: line.unitFactor }),
      gstRateBps,
      discountPaise,
      taxes,
      name: productId || serviceItemId ? line.sourceName : soldAs(bill, line.sourceName),
      millis,
      // A line's total has its GST, and its cess beside it.
      netPaise: line.lineTotalPaise - (taxes.CGST + taxes.SGST + taxes.UTGST + taxes.IGST),
      taxablePaise: line.taxableAmountPaise,
      isLiquor: line.isLiquor || (canBeOutside && gstRateBps === 0 && isOutsideGst(hsnCode)),
      ...(line.isExempt !== undefined && { isExempt: line.isExempt }),
      ...(isMandiBill(bill.origin) && !isCharge && { isFarmers: true as const }),
      onBehalf: isCharge && line.tradeFields?.['pureAgentReceipt'] !== undefined,
    }
  })
}

function voucherOf(bill: BillHead): Voucher {
  const { id, day, contactId, invoiceNumber, partyName, totalPaise } = bill
  return {
    type: 'invoice',
    id,
    day,
    contactId,
    number: invoiceNumber,
    narration: null,
    partyName: textOf(partyName),
    amountPaise: totalPaise,
    postings: postingsOf(bill).map((amount) => ({ ...amount, day, contactId })),
  }
}

/** Few bills come after their year was closed, and they are read one by one. */
const lateBills = (shop: Shop, asked: Asked): Saved<Bill>[] =>
  asked.asDated ? [] : [...read<Bill>(shop, LATE_BILLS, asked)]

/**
 * `voucherOf` sees the booked day, so all postings carry it; the narration is then set to tell the
 * date on the bill itself.
 */
const lateVouchers = (shop: Shop, asked: Asked): Voucher[] =>
  lateBills(shop, asked).map((bill) => ({
    ...voucherOf({
      ...bill,
      day: bookedDay(bill, bill.invoiceDate),
      partyName: bill.buyerSnapshot['displayName'],
    }),
    narration: `Bill of ${dayDigits(indiaDay(bill.invoiceDate))}, which came after that year was closed`,
  }))

function* soldOn(shop: Shop, asked: Asked): Generator<Sold> {
  for (const bill of billsOfDays(shop, asked)) {
    // Late bills are skipped here because the loop below yields them on another day; without this
    // they could be counted twice. As dated, all are taken here and the loop below has nothing.
    if (asked.asDated || !bill.bookedOn) yield* linesOf(bill)
  }
  for (const bill of lateBills(shop, asked)) {
    const day = bookedDay(bill, bill.invoiceDate)
    // Only `day` is replaced. `withoutGstOn` keeps the date on the bill.
    for (const line of linesOf(bill)) yield { ...line, day }
  }
}

type BillSum = BillAmounts &
  Record<keyof typeof ENTRIES | 'count' | 'debitPaise', number> & { group: string }

/**
 * Grouped by reverse charge as well, since `postingsOf` needs one answer for all that it gets; a
 * group may so come as two rows. Rounding down is a debit too: a total of 100000 with a round-off
 * of -40 has 100040 on the debit side. Late bills are left out unless asked as dated.
 */
const billSums = (shop: Shop, asked: Asked, by: GroupBy): BillSum[] =>
  shop.rows<BillSum>(
    `${WITH_BILLS} SELECT ${groupSql(by)}, reverseCharge, count(*) AS count,
       sum(totalPaise + max(-roundOffPaise, 0)) AS debitPaise,
       ${Object.entries(ENTRIES)
         .map(([name, moves]) => `sum(${moves}) AS ${name}`)
         .join(', ')},
       ${FIELDS.map((name) => `sum(${name}) AS ${name}`).join(', ')}
     FROM bill ${asked.asDated ? '' : 'WHERE bookedOn IS NULL'}
     GROUP BY "group", reverseCharge`,
    valuesOf(asked),
  )

export const billSource: Source = {
  type: 'invoice',

  vouchers: (shop, asked) => [
    ...shop
      .rows<BillHead>(BILL_HEADS, valuesOf(asked))
      .filter(({ bookedOn }) => asked.asDated || !bookedOn)
      .map(voucherOf),
    ...lateVouchers(shop, asked),
  ],

  sold: soldOn,

  // The same days give different sums as dated and as booked, so the two go by different names.
  // Late bills, missing from the SQL sums, are added from their vouchers.
  sums: (shop, asked, by) => [
    ...inMonths(shop, asked, by, {
      heads: BILL,
      name: asked.asDated ? 'dated' : 'booked',
      read: (some, by) => billSums(shop, some, by),
    }).map((sum) => {
      // Postings only add and subtract, so those of a sum equal the sum of the postings of its
      // bills.
      const { group, count, debitPaise, receivables, sales, gst, tcs, roundOff } = sum
      return {
        type: 'invoice' as const,
        group,
        count,
        debitPaise,
        entries: { receivables, sales, gst, tcs, roundOff },
        amounts: postingsOf(sum),
      }
    }),
    ...addUp(lateVouchers(shop, asked), asked, by),
  ],
}
