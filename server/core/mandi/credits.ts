import { timesOver } from '#/billing/rounding'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { followCreditNotes } from '../bills/followers'
import { type CreditNote, creditNotes } from '../notes/creditNotes'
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
  /** Since when his produce on the note is no loss of the shop. Older ones count once a patti takes them off. */
  bookedOn?: string
  /** What the books have of that produce: as much as is on the note now. */
  bookedPaise?: number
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

/** As much of it as the note still gives back. */
function asNoted(shop: Shop, note: Saved<CreditNote>, pass: PassedCredit) {
  const own = producersOf(shop, note).find(({ contactId }) => contactId === pass.contactId)
  const producePaise = own?.producePaise ?? 0
  return {
    amountPaise: timesOver(pass.amountPaise, producePaise, pass.producePaise),
    givenBack: pass.givenBack.map(partOf(producePaise, pass.producePaise)),
  }
}

export const valueOf = (givenBack: readonly ProduceShare[]): number =>
  givenBack.reduce((sum, { valuePaise }) => sum + valuePaise, 0)

followCreditNotes((shop, note) => {
  for (const pass of passedCredits(shop).list({ where: { creditNoteId: note.id } })) {
    const bookedPaise = valueOf(asNoted(shop, note, pass).givenBack)
    if (pass.bookedOn) passedCredits(shop).change(pass.id, { bookedPaise })
  }
})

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
      const before = taken.get(pass.id) ?? []
      const { amountPaise: now, givenBack } = asNoted(shop, note, pass)
      return {
        passId: pass.id,
        creditNoteNumber: note.creditNoteNumber ?? '',
        amountPaise: before.reduce((left, { amountPaise }) => left - amountPaise, now),
        givenBack: givenBack.map((share) => before.reduce(lessPart, share)),
        ...(pass.bookedOn && { isBooked: true as const }),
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
