import { like } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { RestOrder } from '#/store/records/restaurant'
import { notDeleted } from '#/store/writes/bills'
import { addCustomer } from '#/store/writes/parties'
import { WALK_IN } from '../rules/walkIn'

const FEWEST_DIGITS = 6

const digitsOf = (text: string | null): string => (text ?? '').replace(/\D/g, '')

/** However it is written: "+91 98250 12345" ends in the same ten digits as "9825012345". */
export async function partyWithPhone(digits: string): Promise<Customer | undefined> {
  const inOrder = `%${digits.split('').join('%')}%`
  const found = await customers.query(notDeleted, like('phone', inOrder)).fetch()
  return found.find(({ phone }) => digitsOf(phone).endsWith(digits))
}

/** Whom an order is billed to where nobody was picked: by the phone, or the one for all who left none. */
export async function customerFor(
  order: Pick<RestOrder, 'customerName' | 'customerPhone'>,
): Promise<Customer> {
  const digits = digitsOf(order.customerPhone).slice(-10)
  if (digits.length < FEWEST_DIGITS) {
    const named = await customers.query(notDeleted, like('name', `%${WALK_IN}%`)).fetch()
    const isWalkIn = ({ name }: Customer) => name.trim().toLowerCase() === WALK_IN.toLowerCase()
    return named.find(isWalkIn) ?? addCustomer({ name: WALK_IN })
  }
  const name = order.customerName?.trim() || `Customer ${digits}`
  return (await partyWithPhone(digits)) ?? addCustomer({ name, phone: order.customerPhone })
}
