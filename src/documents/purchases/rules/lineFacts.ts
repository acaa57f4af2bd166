import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { getLang, trf } from '#/i18n/tr'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { labelOf } from '#/trade/rules/triLabel'
import type { PurchaseBillLine } from '../client'
import { WEIGHT_FIELDS } from './purchaseWeight'

type Values = Readonly<Record<string, unknown>> | null | undefined

/** What was typed into the boxes of the shop's trade, also where it has switched them off since. */
export const typedForTrade = (
  place: 'purchaseHeader' | 'purchaseLine',
  values: Values,
  shownElsewhere: readonly string[] = [],
): (readonly [label: string, text: string])[] =>
  Object.entries(values ?? {}).flatMap(([key, value]) => {
    const field = fieldAt(place, key)
    const text = typeof value === 'string' ? value.trim() : ''
    return field && text && !shownElsewhere.includes(key)
      ? [[labelOf(field.label, getLang()), text] as const]
      : []
  })

/** What a distributor gave on an item. */
export const termsWords = ({
  schemeText,
  discountBps,
  ptrPaise,
  ptsPaise,
}: Pick<PurchaseBillLine, 'schemeText' | 'discountBps' | 'ptrPaise' | 'ptsPaise'>): string[] =>
  [
    schemeText ? trf('Scheme {0}', schemeText) : '',
    discountBps ? trf('Discount {0}%', discountBps / 100) : '',
    ptrPaise ? trf('PTR {0}', formatPaise(ptrPaise)) : '',
    ptsPaise ? trf('PTS {0}', formatPaise(ptsPaise)) : '',
  ].filter(Boolean)

/** What else the supplier's bill says of an item; its weight has a line of its own. */
export function lineFacts(line: PurchaseBillLine): string[] {
  const { hsnCode, freeQuantity, discountPaise, mrpPaise, tradeFields } = line
  const { batchExpDate: expiry, batchMfgDate: made } = line
  return [
    hsnCode ? `HSN ${hsnCode}` : '',
    Number(freeQuantity) > 0 ? trf('{0} free', freeQuantity ?? '') : '',
    ...termsWords(line),
    discountPaise ? trf('less {0}', formatPaise(discountPaise)) : '',
    made ? trf('made on {0}', dayDigits(made.slice(0, 10))) : '',
    expiry ? trf('exp {0}', dayDigits(expiry.slice(0, 10))) : '',
    mrpPaise ? trf('MRP {0}', formatPaise(mrpPaise)) : '',
    ...typedForTrade('purchaseLine', tradeFields, WEIGHT_FIELDS).map((pair) => pair.join(' ')),
  ].filter(Boolean)
}
