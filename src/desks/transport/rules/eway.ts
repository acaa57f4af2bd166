/*
 * Judges whether a receipt's goods need an e-way bill, and lists which details for it are still
 * blank. `ewayNeed` gives a code and `EWAY_WORDS` the sentence for it. Amounts are in paise.
 */
import { trk } from '#/i18n/tr'
import type { LorryReceiptBody } from './lorryReceipt'

/** Goods worth more than this need an e-way bill. */
export const EWAY_LIMIT_PAISE = 50_000_00

type Goods = Partial<
  Pick<
    LorryReceiptBody,
    'goodsHsn' | 'ewayBillNo' | 'consignorInvoiceValuePaise' | 'declaredValuePaise'
  >
>

export type EwayNeed = 'EXEMPT' | 'HAVE' | 'UNKNOWN' | 'NEEDED' | 'NOT_NEEDED'

/**
 * A record over `EwayNeed`, so a new code does not compile until it has its words.
 */
export const EWAY_WORDS: Readonly<Record<EwayNeed, string>> = {
  EXEMPT: trk('Jewellery and precious goods (chapter 71) need no e-way bill.'),
  HAVE: trk('The e-way bill number is on this LR.'),
  NEEDED: trk(
    'The goods are worth more than ₹50,000, so an e-way bill is needed before the truck moves.',
  ),
  NOT_NEEDED: trk(
    'The goods are worth ₹50,000 or less: an e-way bill is not needed (state rules may differ).',
  ),
  UNKNOWN: trk(
    "Type the value on the consignor's invoice to know whether an e-way bill is needed.",
  ),
}

const isBlank = (text: string | null | undefined): boolean => !text?.trim()

/** Chapter 71 but for imitation jewellery. */
export const ewayExempt = (hsn: string): boolean => /^71(?!17)/.test(hsn.trim())

/** The value that the limit is judged on. */
export const goodsValuePaise = ({
  consignorInvoiceValuePaise,
  declaredValuePaise,
}: Goods): number | null => consignorInvoiceValuePaise ?? declaredValuePaise ?? null

/**
 * The order decides: exempt goods stay exempt even with a number typed, and a number settles the
 * matter whatever the value. HSN 7113 is exempt, 7117 is not.
 */
export function ewayNeed(goods: Goods): EwayNeed {
  if (ewayExempt(goods.goodsHsn ?? '')) return 'EXEMPT'
  if (!isBlank(goods.ewayBillNo)) return 'HAVE'
  const valuePaise = goodsValuePaise(goods)
  // Only a missing value is unknown. An invoice value of 0 is a value, and the declared one is not
  // looked at then.
  if (valuePaise === null) return 'UNKNOWN'
  // The limit itself is still free: 50,00,000 paise gives NOT_NEEDED, 50,00,001 gives NEEDED.
  return valuePaise > EWAY_LIMIT_PAISE ? 'NEEDED' : 'NOT_NEEDED'
}

/** What the portal will ask for and the receipt does not say yet. */
export function ewayPartAMissing(lr: Partial<LorryReceiptBody>): string[] {
  // A value of 0 counts as given; text of spaces alone counts as missing.
  const facts: [label: string, isMissing: boolean][] = [
    [trk("Consignor's invoice no."), isBlank(lr.consignorInvoiceNo)],
    [trk("Value on the consignor's invoice"), lr.consignorInvoiceValuePaise == null],
    [trk('HSN of the goods'), isBlank(lr.goodsHsn)],
    [trk('Pin code, from'), isBlank(lr.fromPin)],
    [trk('Pin code, to'), isBlank(lr.toPin)],
    [trk('Vehicle no.'), isBlank(lr.vehicleNo)],
  ]
  return facts.flatMap(([label, isMissing]) => (isMissing ? [label] : []))
}

export const hsnOk = (text: string): boolean => /^\d{4,8}$/.test(text.trim())

/**
 * Six digits, the first not 0: "380001" passes, "038000" does not.
 */
export const pinOk = (text: string): boolean => /^[1-9]\d{5}$/.test(text.trim())
