import type { Shop } from '../../frame/shop'
import { contacts } from './parties'

/**
 * Of somebody at a desk: as it was typed there, else what stands on the customer's own page. Whoever sees only their
 * own customers is not told it of others, unless the desk gives `shop.whole`.
 */
export const phoneOf = (
  shop: Shop,
  typed: string | null | undefined,
  contactId: string | null | undefined,
): string | undefined => typed || (contactId && contacts(shop).find(contactId)?.phone) || undefined

/** The same for all of a list that is searched; they are read at once, and only where a number is looked for. */
export function phonesFor(
  shop: Shop,
  search = '',
): (contactId: string | null | undefined) => string | undefined {
  const known = /\d/.test(search)
    ? shop.rows<{ id: string; phone: string }>(
        `SELECT id, json_extract(data, '$.phone') AS phone FROM records
         WHERE business_id = :business AND kind = 'contact' AND json_extract(data, '$.phone') <> ''`,
      )
    : []
  const phones = new Map(known.map(({ id, phone }) => [id, phone]))
  return (contactId) => (contactId ? phones.get(contactId) : undefined)
}
