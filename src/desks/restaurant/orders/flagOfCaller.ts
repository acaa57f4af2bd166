import { partyWithPhone } from '../bills/customerFor'
import { flagFromGuest } from '../rules/guestFlag'

const DIGITS = 10

/** What the shop knows of whoever calls or has booked: his allergy goes to the kitchen without a question. */
export async function flagOfCaller(phone: string | null): Promise<string> {
  const digits = (phone ?? '').replace(/\D/g, '').slice(-DIGITS)
  const guest = digits.length === DIGITS ? await partyWithPhone(digits) : undefined
  return flagFromGuest(guest?.tradeFields)
}
