import { callerWith } from '../bills/customerFor'
import { flagFromGuest } from '../rules/guestFlag'

/** What the shop knows of whoever calls or has booked: his allergy goes to the kitchen without a question. */
export const flagOfCaller = async (phone: string | null): Promise<string> =>
  flagFromGuest((await callerWith(phone ?? ''))?.tradeFields)
