import { hsnDigitsOf } from '#/masters/items/gst/rules/hsnDigitsOf'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { products } from '../items'
import { slabsOf } from '../rateBook'
import type { Bill } from './bills'
import type { BillInput } from './input'

/** What a bill was made from that no phone has written. It is a draft until somebody has looked at it. */
export type Origin =
  | 'QUOTATION'
  | 'CHALLAN'
  | 'SALES_ORDER'
  | 'RECURRING'
  | 'FREIGHT'
  | 'REISSUED'
  | 'MANDI'

const DATED_AT_ISSUE: readonly unknown[] = [
  'QUOTATION',
  'CHALLAN',
  'SALES_ORDER',
  'RECURRING',
  'FREIGHT',
  'REISSUED',
] satisfies Origin[]

/** A commission agent chooses the day of a buyer's bill when he makes it. */
const ORIGINS: readonly unknown[] = [...DATED_AT_ISSUE, 'MANDI' satisfies Origin]

/** A draft that waited has the day on which it becomes a bill, and that day's tax. */
export const datedAtIssue = (shop: Shop, input: BillInput): BillInput =>
  DATED_AT_ISSUE.includes(input['origin'])
    ? { ...input, invoiceDate: new Date(shop.madeAt()).toISOString() }
    : input

/** The law names the goods on a bill by so many digits of their code at least. */
const FEWEST_DIGITS = 4

export function checkCodes(shop: Shop, bill: Bill): void {
  if (!ORIGINS.includes(bill.origin) || bill.documentType !== 'TAX_INVOICE') return
  const wanted = Math.max(FEWEST_DIGITS, hsnDigitsOf(businessOf(shop)))
  const lines = bill.lines.filter(
    ({ productId, isLiquor, hsnCode }) =>
      productId && !isLiquor && hsnCode.replace(/\D/g, '').length < wanted,
  )
  const [first] = lines
  if (!first) return
  refuse(
    422,
    'GST_HSN_DIGITS_SHORT',
    `"${first.sourceName}" needs an HSN code of at least ${wanted} digits.`,
    { lines: lines.map(({ productId, sourceName }) => ({ productId, sourceName })) },
  )
}

/** The lines that are taxed by the law's rate for their code, since their item has one that it does not know. */
export function engineRatesOf(shop: Shop, { status, lines }: Bill) {
  if (status !== 'DRAFT') return []
  return lines.flatMap(({ id, productId, hsnCode, gstRateBps }) => {
    const own = productId ? products(shop).find(productId)?.defaultGstRateBps : null
    const slabs = own ? slabsOf(hsnCode) : null
    const isKnown = !slabs || slabs.some(({ rateBps }) => rateBps === own)
    return isKnown || gstRateBps === own ? [] : [{ lineId: id, productId, gstRateBps }]
  })
}
