/*
 * Finds the issued bill for a number that somebody typed, whatever its letter case or outer
 * spaces, and refuses with a 422 when there is none.
 */
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'

/** The issued bill that somebody typed the number of. */
export const billNumbered = ({ whole: shop }: Shop, typed: string): Saved<Bill> => {
  const invoiceNumber = typed.trim().toUpperCase()
  const bill = bills(shop).first({ invoiceNumber, status: 'ISSUED' })
  return bill ?? refuse(422, 'NO_SUCH_BILL', `There is no bill ${invoiceNumber}.`)
}
