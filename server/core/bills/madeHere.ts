import {
  ADDRESS_NEEDED_WORDS,
  isAddressMissing,
  placeOfBuyer,
  taxableTotal,
} from '#/billing/buyerAddress'
import { indiaDay } from '#/billing/indiaDay'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { textOf } from '#/billing/textOf'
import { hsnDigitsOf } from '#/masters/items/gst/rules/hsnDigitsOf'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { businessOf } from '../business/business'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { slabsOf } from '../rates/rateBook'
import type { Bill } from './bills'
import type { BillInput } from './input'
import { withItemFacts } from './soldWith'

/** What the server makes a bill from, and what follows from it. It is a draft until somebody has looked at it. */
export interface Origin {
  /** A draft that waited becomes a bill with the day on which it is issued, and that day's tax. */
  datedAtIssue: boolean
  /** Its day was chosen by nobody: once the year of that is closed, it has the day on which it is issued. */
  leavesClosedYears?: boolean | undefined
  /** Its goods are the customer's from then on, with the warranty of each. */
  sellsGoods?: boolean | undefined
  /**
   * Where that is supplied, as its records and its customer are now; without it, where the customer is. Undefined
   * where nothing tells it.
   */
  placeOf?: ((shop: Shop, id: string, contactId: string) => string | null | undefined) | undefined
  /** It comes to what was paid or told before, to the paisa: it is not rounded. */
  isExact?: boolean | undefined
  /** Its lines stay in the unit in which they were weighed, whatever the item is counted in by now. */
  keepsUnits?: boolean | undefined
  /** Why nobody writes on a bill of this kind. */
  lockedWords?: string | undefined
  /** Writes a draft anew from its records. What was written on it by hand stays. */
  redraft?: ((shop: Shop, id: string) => void) | undefined
  /** Somebody has written on a draft. */
  written?: ((shop: Shop, draft: Saved<Bill>) => void) | undefined
  /** A bill was cancelled and made anew as a draft: it bills what the first one did. */
  madeAnew?: ((shop: Shop, id: string, draft: Saved<Bill>) => void) | undefined
  /** What a credit note takes back in full is billed anew, and so are its goods. */
  isFreed?: boolean | undefined
  /** When what a bill is made of was first written down; nothing where that is not known. */
  since?: ((shop: Shop, id: string) => string | undefined) | undefined
}

const ORIGINS = new Map<unknown, Origin>(
  ['RECURRING', 'REISSUED'].map((name) => [name, { datedAtIssue: true }]),
)

export function addOrigin(name: string, origin: Origin): void {
  if (ORIGINS.has(name)) throw new Error(`Two desks make their bills as ${name}`)
  ORIGINS.set(name, origin)
}

/** Undefined for a bill that a phone has written. */
export const madeAs = ({ origin }: { origin?: unknown }): Origin | undefined => ORIGINS.get(origin)

export function datedAtIssue(shop: Shop, input: BillInput): BillInput {
  const made = ORIGINS.get(input['origin'])
  if (!made) return input
  const isLate = made.leavesClosedYears && isYearClosed(shop, input.invoiceDate)
  if (!made.datedAtIssue && !isLate) return input
  const invoiceDate = new Date(shop.madeAt()).toISOString()
  const lines = made.sellsGoods ? withItemFacts(shop, input.lines, invoiceDate) : input.lines
  return {
    ...input,
    invoiceDate,
    lines,
    ...(hasLainTooLong(input, invoiceDate) && { dueDate: null }),
  }
}

/**
 * The day by which a draft was to be paid went by while it lay: issued with it, the bill would be late at once. One that
 * was late before, and was only made anew, stays late.
 */
function hasLainTooLong({ origin, dueDate, createdAt }: BillInput, issuedAt: string): boolean {
  if (!dueDate || origin === 'REISSUED') return false
  const due = indiaDay(dueDate)
  return due < indiaDay(issuedAt) && due >= indiaDay(textOf(createdAt) || dueDate)
}

/** The law names the goods on a bill by so many digits of their code at least. */
const FEWEST_DIGITS = 4

/**
 * Whose tax it is: a state or a GSTIN may have been put right since the bill was written. Nobody types the place, but
 * phones send the one that they have read.
 */
export function placeNow(
  shop: Shop,
  { id, contactId: before, buyerSnapshot: was, sellerSnapshot: seller }: Saved<Bill>,
  { origin, contactId, placeOfSupplyStateCode: written, ...input }: BillInput,
): BillInput['placeOfSupplyStateCode'] {
  const own = ORIGINS.get(origin)?.placeOf?.(shop, id, contactId)
  // Without a word it is where the customer is when the bill is priced.
  if (own || !written) return own || written
  const [gstin, home, state] = [was['gstin'], seller['stateCode'], was['stateCode']].map(textOf)
  const isRead = input['isPlaceRead'] || written === placeOfSupplyFor(gstin, home ?? '', state)
  if (own === undefined && !isRead && contactId === before) return written
  const buyer = contacts(shop.whole).get(contactId)
  return placeOfSupplyFor(buyer.gstin, businessOf(shop).stateCode, buyer.stateCode)
}

export function lacksAddress(bill: Bill): boolean {
  const { documentType, totalPaise, lines, buyerSnapshot } = bill
  const { gstin, billingAddress } = buyerSnapshot
  const buyer = placeOfBuyer({ gstin: textOf(gstin) || null, billingAddress })
  return isAddressMissing(documentType, taxableTotal(totalPaise, lines, bill), buyer)
}

/** Whoever writes a bill on a phone is asked there. */
export function checkAddress(bill: Bill): void {
  if (lacksAddress(bill)) refuse(422, 'ADDRESS_NEEDED', ADDRESS_NEEDED_WORDS)
}

export function checkCodes(shop: Shop, bill: Bill): void {
  if (!madeAs(bill) || bill.documentType !== 'TAX_INVOICE') return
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
