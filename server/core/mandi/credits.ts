import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { OpenCredit } from './pattiFigures'
import { livePattisOf } from './pattiRecords'

/** What a farmer bears of a buyer's credit note. A patti that takes it off says so itself. */
export interface PassedCredit {
  creditNoteId: string
  creditNoteNumber: string
  contactId: string
  amountPaise: number
}

export const passedCredits = (shop: Shop): Records<PassedCredit> =>
  shop.records<PassedCredit>('mandiCreditPass', 'Credit')

/** What no patti has taken off yet, the oldest first. */
export function openCredits(shop: Shop, contactId: string): OpenCredit[] {
  const taken = new Map<string, number>()
  for (const { credits } of livePattisOf(shop, contactId)) {
    for (const { passId, amountPaise } of credits) {
      taken.set(passId, (taken.get(passId) ?? 0) + amountPaise)
    }
  }
  return passedCredits(shop)
    .list({ where: { contactId } })
    .map(({ id: passId, creditNoteNumber, amountPaise }) => ({
      ...{ passId, creditNoteNumber, amountPaise: amountPaise - (taken.get(passId) ?? 0) },
    }))
    .filter(({ amountPaise }) => amountPaise > 0)
}
