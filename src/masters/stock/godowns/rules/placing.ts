import { qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { MovedLine } from '../client'

/** An item that is given its place. */
export interface PlaceRow {
  /** The item's id on the server. */
  id: string
  name: string
  qty: string
}

export const addPlaceRow = (
  rows: readonly PlaceRow[],
  { id, name }: Pick<PlaceRow, 'id' | 'name'>,
): PlaceRow[] => (rows.some((row) => row.id === id) ? [...rows] : [...rows, { id, name, qty: '' }])

export const placeQtyOk = (text: string): boolean => qtyToMillis(text) !== null

/** What is sent; null while a quantity is missing or wrong. */
export const placeLines = (rows: readonly PlaceRow[]): MovedLine[] | null =>
  rows.length > 0 && rows.every(({ qty }) => placeQtyOk(qty))
    ? rows.map(({ id, qty }) => ({ productId: id, quantity: qty.trim() }))
    : null

/** What a godown was given. */
export const placedWords = (count: number, name: string): string => {
  if (count === 0) return tr('Nothing to put here: every item with stock is already at a location.')
  return count === 1
    ? trf('{0} item put into {1}.', count, name)
    : trf('{0} items put into {1}.', count, name)
}
