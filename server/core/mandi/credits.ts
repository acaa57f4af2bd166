import { timesOver } from '../../../src/billing/rounding'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { creditNotes } from '../notes/creditNotes'
import { producersOf } from './creditedProduce'
import type { OpenCredit } from './pattiFigures'
import { livePattisOf } from './pattiRecords'

/** What a farmer bears of a buyer's credit note. A patti that takes it off says so itself. */
export interface PassedCredit {
  creditNoteId: string
  contactId: string
  amountPaise: number
  /** Of his produce on the note, which may still be corrected: his part of it follows. */
  producePaise: number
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
    .map((pass) => {
      const note = creditNotes(shop).get(pass.creditNoteId)
      const own = producersOf(shop, note).find((one) => one.contactId === contactId)
      const now = timesOver(pass.amountPaise, own?.producePaise ?? 0, pass.producePaise)
      return {
        ...{ passId: pass.id, creditNoteNumber: note.creditNoteNumber ?? '' },
        amountPaise: now - (taken.get(pass.id) ?? 0),
      }
    })
    .filter(({ amountPaise }) => amountPaise > 0)
}

/** A farmer has already been paid that much less. */
export function checkNotTakenOff(shop: Shop, creditNoteId: string): void {
  for (const { id, contactId } of passedCredits(shop).list({ where: { creditNoteId } })) {
    const patti = livePattisOf(shop, contactId).find(({ credits }) =>
      credits.some(({ passId }) => passId === id),
    )
    if (patti) {
      refuse(
        409,
        'CREDIT_IN_PATTI',
        `Patti ${patti.number} has taken this credit off what a farmer got. Cancel that patti first.`,
      )
    }
  }
}
