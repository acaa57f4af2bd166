import { bareNumber } from '#/billing/bareNumber'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { type Bill, bills } from './bills'

/** "14" and "inv 0014" are INV/2026-27/0014. */
function isMeant(typed: string, invoiceNumber: string | null): boolean {
  if (bareNumber(typed) === bareNumber(invoiceNumber)) return true
  const last = invoiceNumber?.match(/\d+$/)?.[0]
  return last !== undefined && /^\d+$/.test(typed) && Number(typed) === Number(last)
}

/**
 * The issued bill of exactly this number. A number without the year in it begins anew each April: the customer's
 * own bill is meant, else the latest.
 */
export function billWithNumber(
  shop: Shop,
  invoiceNumber: string,
  contactId?: string | null,
): Saved<Bill> | null {
  const same = bills(shop).list({ where: { invoiceNumber, status: 'ISSUED' }, newestFirst: true })
  return same.find((bill) => bill.contactId === contactId) ?? same[0] ?? null
}

/** The issued bills with a number as people write it: each year may have had one. */
export function billsNumbered(shop: Shop, typed: string): Saved<Bill>[] {
  // It spares reading all the others: the server answers nobody else meanwhile.
  const end = `${/[1-9]\d*$/.exec(typed.trim())?.[0] ?? ''}"`
  const rows = shop.rows<{ id: string; invoiceNumber: string }>(
    `SELECT id, data ->> 'invoiceNumber' AS invoiceNumber FROM records
     WHERE business_id = :business AND kind = 'invoice' AND instr(data, :end) > 0
       AND data ->> 'status' = 'ISSUED' ORDER BY created_at DESC`,
    { end },
  )
  const meant = rows.filter(({ invoiceNumber }) => isMeant(typed.trim(), invoiceNumber))
  return meant.map(({ id }) => bills(shop).get(id))
}

/**
 * The issued bill that somebody typed the number of. A customer's is found as people write it: they read out the
 * last figures. Somebody else's is refused.
 */
export function billNumbered({ whole: shop }: Shop, text: string, contactId?: string): Saved<Bill> {
  const typed = text.trim().toUpperCase()
  const exact = billWithNumber(shop, typed, contactId)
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
