import { rupeesToPaise } from '#/billing/units'
import { hasPhone } from '#/masters/parties/rules/hasPhone'
import { soughtName } from '#/masters/parties/rules/partyName'
import { matchesName } from '#/store/catalogue'
import { like, notLike, oneOf, or, type Condition } from '#/store/clauses'
import type { Customer } from '#/store/records/Customer'

type BillCondition = Condition<'invoices'>

/** Somebody who asks for "the bill of 1652" leaves out its paise. */
function totalsLike(text: string): readonly number[] {
  const paise = rupeesToPaise(text.replace(/^₹/, ''))
  if (paise === null) return []
  return text.includes('.') ? [paise] : Array.from({ length: 100 }, (_, i) => paise + i)
}

/** The bills with such a number, customer, phone or total. */
export function searchConditions(text: string, parties: readonly Customer[]): BillCondition[] {
  const sought = text.trim()
  if (!sought) return []
  const buyers = parties.filter(
    (party) =>
      matchesName(sought, soughtName(party), party.aliases) || hasPhone(party.phone, sought),
  )
  return [
    or(
      like('invoice_number', `%${sought}%`),
      // Until the server has the bill, its number stands among the bill's options.
      like('bill_options', `%"offline":{%"number":"%${sought}%"}%`),
      oneOf(
        'customer_id',
        buyers.map(({ id }) => id),
      ),
      oneOf('total_paise', totalsLike(sought)),
    ),
  ]
}

const soldBy = (userId: string) => like('bill_options', `%"salespersonUserId":"${userId}"%`)

/** Bills that name nobody are the signed-in member's, if they were made on this phone. */
export function salespersonConditions(userId: string | null, me: string | null): BillCondition[] {
  if (userId === null) return []
  if (userId !== me) return [soldBy(userId)]
  return [
    or(soldBy(userId), notLike('bill_options', '%"salespersonUserId":"%')),
    // Such a bill has its long id for a local number; one from the server has its bill number there.
    or(soldBy(userId), like('local_number', '%-%-%-%-%')),
  ]
}
