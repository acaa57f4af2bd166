import { formatAddress } from '#/billing/address'
import { partyName } from '#/masters/parties/rules/partyName'
import { canDo } from '#/settings/team/rules/canDo'
import { like } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { RestOrder } from '#/store/records/restaurant'
import { notDeleted } from '#/store/writes/bills'
import { addCustomer, updateCustomer } from '#/store/writes/parties'
import { currentTradeState } from '#/trade/currentTrade'
import { broughtTo } from '../rules/billHeader'
import { WALK_IN } from '../rules/walkIn'

const FEWEST_DIGITS = 6

const digitsOf = (text: string | null): string => (text ?? '').replace(/\D/g, '')

/** A customer, however it is written: "+91 98250 12345" ends in the same ten digits as "9825012345". */
export async function partyWithPhone(digits: string): Promise<Customer | undefined> {
  const inOrder = `%${digits.split('').join('%')}%`
  const found = await customers.query(notDeleted, like('phone', inOrder)).fetch()
  return found.find(({ phone, type }) => type !== 'VENDOR' && digitsOf(phone).endsWith(digits))
}

const DIGITS = 10

/** Whoever calls, if the shop knows them. */
export async function callerWith(phone: string): Promise<Customer | undefined> {
  const digits = digitsOf(phone).slice(-DIGITS)
  return digits.length === DIGITS ? partyWithPhone(digits) : undefined
}

export type Guest = Pick<RestOrder, 'customerName' | 'customerPhone' | 'deliveryAddress'>

/** Empty where too little of a number was left to know somebody by. */
function knownBy({ customerPhone }: Guest): string {
  const digits = digitsOf(customerPhone).slice(-10)
  return digits.length < FEWEST_DIGITS ? '' : digits
}

const newName = ({ customerName }: Guest, digits: string): string =>
  customerName?.trim() || `Customer ${digits}`

/** Whom the shop knows by the number that an order bears. */
export async function knownGuest(guest: Guest): Promise<Customer | null> {
  const digits = knownBy(guest)
  return (digits && (await partyWithPhone(digits))) || null
}

/** The server refuses new ones of some accounts, and with them their bills would stay on this phone. */
const mayAdd = (): boolean => canDo(currentTradeState().access, 'contacts.write')

/** Whom `customerFor` will find or make; null for the one for all who left no number. */
export async function billedName(guest: Guest): Promise<string | null> {
  const digits = knownBy(guest)
  if (!digits) return null
  const party = await partyWithPhone(digits)
  if (party) return partyName(party)
  return mayAdd() ? newName(guest, digits) : null
}

/** Whom an order is billed to where nobody was picked: by the phone, or the one for all who left none. */
export async function customerFor(order: Guest): Promise<Customer> {
  const digits = knownBy(order)
  const party = digits ? await partyWithPhone(digits) : undefined
  if (!digits || (!party && !mayAdd())) {
    const named = await customers.query(notDeleted, like('name', `%${WALK_IN}%`)).fetch()
    const isWalkIn = ({ name }: Customer) => name.trim().toLowerCase() === WALK_IN.toLowerCase()
    return named.find(isWalkIn) ?? addCustomer({ name: WALK_IN })
  }
  const billingAddress = broughtTo(order)
  if (!party) {
    return addCustomer({ name: newName(order, digits), phone: order.customerPhone, billingAddress })
  }
  // Next time nobody has to ask where they live.
  if (billingAddress && !formatAddress(party.billingAddress)) {
    // A customer whose record has some old fault is billed all the same.
    await updateCustomer(party, { billingAddress }).catch(() => undefined)
  }
  return party
}
