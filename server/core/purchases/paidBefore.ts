import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { partiesWithOpening } from '../books/openings'
import { type Contact, contacts } from '../parties/parties'

/** Whoever looks at what a customer owes asks for these: few among all that suppliers and farmers were paid. */
export const OLD_PAID_INDEX = `
  CREATE INDEX IF NOT EXISTS paid_of_old ON records (business_id, json_extract(data, '$.contactId'))
    WHERE kind = 'supplierPayment' AND json_extract(data, '$.billId') IS NULL;
  CREATE INDEX IF NOT EXISTS farmers_paid_of_old ON records (business_id, data ->> 'farmerId')
    WHERE kind = 'expense' AND data ->> 'farmerPays' = 'EARLIER';
`

/** What suppliers were paid of what the shop owed them before it kept its books here: those payments have no bill. */
export function paidBefore(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const rows = shop.rows<{ whose: string; paise: number }>(
    `SELECT json_extract(data, '$.contactId') AS whose, sum(json_extract(data, '$.amountPaise')) AS paise
     FROM records WHERE business_id = :business AND kind = 'supplierPayment'
       AND json_extract(data, '$.voidedAt') IS NULL AND json_extract(data, '$.billId') IS NULL
       AND (:contactId IS NULL OR json_extract(data, '$.contactId') = :contactId)
     GROUP BY whose`,
    { contactId: contactId ?? null },
  )
  return new Map(rows.map(({ whose, paise }) => [whose, paise]))
}

/** What farmers were paid of theirs on the mandi desk, where it is an expense. */
export function farmersPaid(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const rows = shop.rows<{ whose: string; paise: number }>(
    `SELECT data ->> 'farmerId' AS whose, sum(data ->> 'totalPaise') AS paise
     FROM records WHERE business_id = :business AND kind = 'expense'
       AND data ->> 'farmerPays' = 'EARLIER' AND data ->> 'voidedAt' IS NULL
       AND (:contactId IS NULL OR data ->> 'farmerId' = :contactId)
     GROUP BY whose`,
    { contactId: contactId ?? null },
  )
  return new Map(rows.map(({ whose, paise }) => [whose, paise]))
}

/** Both of them. */
export function paidOfOld(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const paid = new Map(paidBefore(shop, contactId))
  for (const [id, paise] of farmersPaid(shop, contactId)) paid.set(id, (paid.get(id) ?? 0) + paise)
  return paid
}

/**
 * What customers owed before the shop kept its books here; below zero it owes them. Whoever has got that was paid
 * nothing ahead, and owes it back once the balance is corrected.
 */
export function openingsOfCustomers(shop: Shop, contactId?: string): Map<string, number> {
  const parties = contactId ? [contacts(shop).find(contactId)] : partiesWithOpening(shop)
  const paid = paidOfOld(shop, contactId)
  const known = new Set(parties.map((party) => party?.id))
  const corrected = [...paid.keys()].flatMap((id) =>
    id && !known.has(id) ? contacts(shop).find(id) : null,
  )
  return new Map(
    [...parties, ...corrected].flatMap((party) =>
      party && party.type !== 'VENDOR'
        ? [[party.id, (party.openingBalancePaise ?? 0) + (paid.get(party.id) ?? 0)]]
        : [],
    ),
  )
}

/**
 * Gives parties as phones keep them: without this sum whoever was owed money and has got it would pay his next bills
 * with it. All payments are read once, when the first such party comes.
 */
export function withPaidBefore(shop: Shop) {
  let paid: ReadonlyMap<string, number> | undefined
  return (party: Saved<Contact>) => {
    if (party.type === 'VENDOR') return { ...party, paidBeforePaise: null }
    paid ??= paidOfOld(shop.whole)
    const wasOwed = Number(party.openingBalancePaise) < 0
    return { ...party, paidBeforePaise: paid.get(party.id) ?? (wasOwed ? 0 : null) }
  }
}

/**
 * Phones read a party anew once it has changed, and its open bills with it. An order that is over may have left an
 * advance free, and on a bill something else may be agreed.
 */
export function tellPaidBefore(shop: Shop, contactId: string | null): void {
  const party = contactId && contacts(shop.whole).find(contactId)
  if (party) contacts(shop.whole).change(party.id, {})
}
