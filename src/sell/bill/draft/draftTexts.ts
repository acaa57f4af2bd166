import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'

/** What is typed beside the customer and the lines. It holds no record of the database. */
export type DraftTexts = Omit<BillDraft, 'bill' | 'customer' | 'rows'>

export function textsOf({ bill: _b, customer: _c, rows: _r, ...texts }: BillDraft): DraftTexts {
  return texts
}

/** A field that an older application wrote in another form is left as on a new bill. */
export function readTexts(value: unknown): DraftTexts {
  const fresh = textsOf(EMPTY_DRAFT)
  if (!isValueObject(value)) return fresh
  const kept = Object.entries(fresh).flatMap(([field, usual]) => {
    const was = value[field]
    const isAlike =
      usual === null || (typeof was === typeof usual && Array.isArray(was) === Array.isArray(usual))
    return was !== undefined && isAlike ? [[field, was] as const] : []
  })
  return { ...fresh, ...Object.fromEntries(kept) }
}
