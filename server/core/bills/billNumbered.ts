import { bareNumber } from '#/billing/bareNumber'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'
import { type Bill, bills } from './bills'

/** "14" and "inv 0014" are INV/2026-27/0014. */
function isMeant(typed: string, invoiceNumber: string | null): boolean {
  if (bareNumber(typed) === bareNumber(invoiceNumber)) return true
  const last = invoiceNumber?.match(/\d+$/)?.[0]
  return last !== undefined && /^\d+$/.test(typed) && Number(typed) === Number(last)
}

/**
 * The issued bill that somebody typed the number of. A customer's is found as people write it: they read out the
 * last figures. Somebody else's is refused.
 */
export function billNumbered({ whole: shop }: Shop, text: string, contactId?: string): Saved<Bill> {
  const typed = text.trim().toUpperCase()
  const exact = bills(shop).first({ invoiceNumber: typed, status: 'ISSUED' })
  if (exact && (!contactId || exact.contactId === contactId)) return exact
  const own = contactId
    ? bills(shop)
        .list({ where: { contactId, status: 'ISSUED' } })
        .filter(({ invoiceNumber }) => isMeant(typed, invoiceNumber))
    : []
  if (own.length > 1) {
    const numbers = own.map(({ invoiceNumber }) => invoiceNumber).join(', ')
    refuse(422, 'MANY_BILLS', `Which bill is it: ${numbers}? Type the whole number.`)
  }
  if (own[0]) return own[0]
  if (exact && contactId) {
    const name = contacts(shop).get(contactId).displayName
    refuse(409, 'OTHERS_BILL', `Bill ${exact.invoiceNumber} is not a bill of ${name}.`)
  }
  return refuse(422, 'NO_SUCH_BILL', `There is no bill ${typed}.`)
}
