import { rupeesToPaise } from '#/billing/units'
import { searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { phoneSought } from '#/masters/parties/rules/hasPhone'
import { like, notEq, notLike, oneOf, or, type Condition } from '#/store/clauses'
import { digitsSought, nameSought } from '#/store/rules/soughtAs'

type BillCondition = Condition<'invoices'>

const WALK_IN = ['walk-in', 'walk in']

/** Somebody who asks for "the bill of 1652" leaves out its paise. */
function totalsLike(text: string): readonly number[] {
  const paise = rupeesToPaise(text.replace(/^₹/, ''))
  if (paise === null) return []
  return text.includes('.') ? [paise] : Array.from({ length: 100 }, (_, i) => paise + i)
}

/** The customers of such a name or phone, whatever script either is written in. */
export function buyerConditions(sought: string): Condition<'customers'>[] {
  const digits = phoneSought(sought)
  const walkIn = searchText(tr('Walk-in customer'))
  // Whoever buys without a name is called so in the user's language alone.
  const isWalkIn = walkIn.includes(searchText(sought))
  return [
    notEq('type', 'VENDOR'),
    or(
      like('sought_as', nameSought(sought)),
      ...(digits ? [like('sought_as', digitsSought(digits))] : []),
      ...(isWalkIn ? WALK_IN.map((name) => like('sought_as', `${name}%`)) : []),
    ),
  ]
}

/** The bills with such a number, customer or total. */
export function searchConditions(text: string, buyerIds: readonly string[]): BillCondition[] {
  const sought = text.trim()
  if (!sought) return []
  return [
    or(
      like('invoice_number', `%${sought}%`),
      // Until the server has the bill, its number stands among the bill's options.
      like('bill_options', `%"offline":{%"number":"%${sought}%"}%`),
      // Whose bill is a walk-in's. Anywhere else in the options "34" would find everybody of that age.
      like('bill_options', `%"patientName":"${sought}%`),
      oneOf('customer_id', buyerIds),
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
