import { timesOver } from '#/billing/rounding'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { creditNotes } from '../notes/creditNotes'
import { producersOf } from './creditedProduce'
import { type OpenCredit, partOf, type ProduceShare } from './pattiFigures'
import { livePattisOf } from './pattiRecords'

/** What a farmer bears of a buyer's credit note. A patti that takes it off says so itself. */
export interface PassedCredit {
  creditNoteId: string
  contactId: string
  amountPaise: number
  /** Of his produce on the note, which may still be corrected: his part of it follows. */
  producePaise: number
  givenBack: ProduceShare[]
}

export const passedCredits = (shop: Shop): Records<PassedCredit> =>
  shop.records<PassedCredit>('mandiCreditPass', 'Credit')

function lessPart(share: ProduceShare, { givenBack }: OpenCredit): ProduceShare {
  const gone = givenBack.find(({ productId }) => productId === share.productId)
  if (!gone) return share
  return {
    productId: share.productId,
    valuePaise: share.valuePaise - gone.valuePaise,
    commissionPaise: share.commissionPaise - gone.commissionPaise,
    marketFeePaise: share.marketFeePaise - gone.marketFeePaise,
  }
}

/** What no patti has taken off yet, the oldest first. */
export function openCredits(shop: Shop, contactId: string): OpenCredit[] {
  const taken = Map.groupBy(
    livePattisOf(shop, contactId).flatMap(({ credits }) => credits),
    ({ passId }) => passId,
  )
  return passedCredits(shop)
    .list({ where: { contactId } })
    .map((pass) => {
      const note = creditNotes(shop).get(pass.creditNoteId)
      const own = producersOf(shop, note).find((one) => one.contactId === contactId)
      const producePaise = own?.producePaise ?? 0
      const before = taken.get(pass.id) ?? []
      const now = timesOver(pass.amountPaise, producePaise, pass.producePaise)
      return {
        passId: pass.id,
        creditNoteNumber: note.creditNoteNumber ?? '',
        amountPaise: before.reduce((left, { amountPaise }) => left - amountPaise, now),
        givenBack: pass.givenBack
          .map(partOf(producePaise, pass.producePaise))
          .map((share) => before.reduce(lessPart, share)),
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
