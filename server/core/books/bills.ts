import { indiaDay } from '#/billing/indiaDay'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { BILL_HEADS, BILLS_OF_DAYS, groupSql, read, valuesOf, WITH_BILLS } from './heads'
import type { Account } from './accounts'
import { amounts, type Amount, type Asked, type Sold, type Source, type TaxHead } from './voucher'
import { goodsMillis } from '../bills/sell'

const TAXES = {
  CGST: 'cgstPaise',
  SGST: 'sgstPaise',
  UTGST: 'utgstPaise',
  IGST: 'igstPaise',
  CESS: 'cessPaise',
} as const satisfies Record<TaxHead, keyof Bill>

const FIELDS = [...Object.values(TAXES), 'totalPaise', 'roundOffPaise', 'tcsPaise'] as const

/** A bill, or many whose amounts are added up: their postings are the same. */
type BillAmounts = Pick<Bill, (typeof FIELDS)[number]> & { reverseCharge: boolean | number }

interface BillHead extends BillAmounts, Pick<Saved<Bill>, 'id' | 'contactId' | 'invoiceNumber'> {
  day: string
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

/** What a bill has sold, in the order of its lines. */
export const linesOf = (bill: Saved<Bill>): Sold[] => {
  const { buyerSnapshot: buyer, sellerSnapshot: seller, placeOfSupplyStateCode: place } = bill
  const document = {
    type: 'invoice' as const,
    documentId: bill.id,
    number: bill.invoiceNumber,
    day: indiaDay(bill.invoiceDate),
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
  return bill.lines.map((line) => {
    const taxes = {
      CGST: line.cgstPaise,
      SGST: line.sgstPaise,
      UTGST: line.utgstPaise,
      IGST: line.igstPaise,
      CESS: line.cessPaise,
    }
    const { productId, serviceItemId, isCharge, hsnCode, unit, gstRateBps, discountPaise } = line
    return {
      ...document,
      productId,
      serviceItemId,
      isCharge,
      hsnCode,
      unit,
      gstRateBps,
      discountPaise,
      taxes,
      name: line.sourceName,
      millis: goodsMillis(line),
      // A line's total has its GST, and its cess beside it.
      netPaise: line.lineTotalPaise - (taxes.CGST + taxes.SGST + taxes.UTGST + taxes.IGST),
      taxablePaise: line.taxableAmountPaise,
      isLiquor: line.isLiquor,
      ...(isMandiBill(bill.origin) && !isCharge && { isFarmers: true as const }),
      onBehalf: isCharge && line.tradeFields?.['pureAgentReceipt'] !== undefined,
    }
  })
}

export const billSource: Source = {
  type: 'invoice',

  vouchers: (shop, asked) =>
    shop.rows<BillHead>(BILL_HEADS, valuesOf(asked)).map((bill) => {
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
    }),

  sold: (shop, asked) => billsOfDays(shop, asked).flatMap(linesOf),

  sums: (shop, asked, by) =>
    shop
      .rows<
        BillAmounts &
          Record<keyof typeof ENTRIES | 'count' | 'debitPaise', number> & { group: string }
      >(
        `${WITH_BILLS} SELECT ${groupSql(by)}, reverseCharge, count(*) AS count,
           sum(totalPaise + max(-roundOffPaise, 0)) AS debitPaise,
           ${Object.entries(ENTRIES)
             .map(([name, moves]) => `sum(${moves}) AS ${name}`)
             .join(', ')},
           ${FIELDS.map((name) => `sum(${name}) AS ${name}`).join(', ')}
         FROM bill GROUP BY "group", reverseCharge`,
        valuesOf(asked),
      )
      .map((sum) => {
        const { group, count, debitPaise, receivables, sales, gst, tcs, roundOff } = sum
        return {
          type: 'invoice',
          group,
          count,
          debitPaise,
          entries: { receivables, sales, gst, tcs, roundOff },
          amounts: postingsOf(sum),
        }
      }),
}
