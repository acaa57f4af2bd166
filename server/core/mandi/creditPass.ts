/*
 * Works out what part of a buyer's credit note each farmer bears, and records it against him. Both
 * exported functions start from producersOf, which groups the produce on the note by farmer;
 * takenOf finds the commission and fee of each part, byProduce adds them up by produce, and
 * borneBy takes them off the value. creditPass only reads, while passCredit adds the records that
 * are not there yet and then answers through creditPass.
 */
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { estimateTaxPaise } from '#/billing/units'
import type { MandiCreditPass } from '#/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { firstOpenDay } from '../books/closedYears'
import { creditNotes } from '../notes/creditNotes'
import { commissionOn } from './commission'
import { type Producer, producersOf } from './creditedProduce'
import { passedCredits, valueOf } from './credits'
import { namesFor } from './names'
import type { ProduceShare } from './pattiFigures'
import { livePattisOf, pattis } from './pattiRecords'
import { mandiSettingsOf } from './settings'

/** Commission and fee come down with the produce: those of his patti, or else what is charged now. */
function takenOf(shop: Shop, { lot, producePaise }: Producer['parts'][number]): ProduceShare {
  const patti = lot.pattiId ? pattis(shop).get(lot.pattiId) : null
  const share = patti?.commissionShares.find(({ productId }) => productId === lot.productId)
  const settings = mandiSettingsOf(shop)
  const sold = [{ productId: lot.productId, produce: '', valuePaise: producePaise }]
  const { farmerCommissionBps, commissionRules, marketFeePaidBy } = settings
  // Where the farmer does not pay the market fee, none comes down for him. This rate serves only a
  // lot without a patti: the patti's own rate goes first, even when it is 0.
  const feeBps = marketFeePaidBy === 'FARMER' ? settings.marketFeeBps : 0
  // If the patti took 6000 of commission on 100000 of this produce, 25000 given back brings down
  // 6000 × 25000 / 100000 = 1500. Without a share, or with one whose value is 0 and cannot be
  // divided by, the commission is worked out from the settings.
  return {
    productId: lot.productId,
    valuePaise: producePaise,
    commissionPaise: share?.valuePaise
      ? timesOver(share.paise, producePaise, share.valuePaise)
      : commissionOn(sold, 'FARMER', farmerCommissionBps, commissionRules).paise,
    marketFeePaise: estimateTaxPaise(producePaise, patti?.marketFeeBps ?? feeBps),
  }
}

/** The same of each produce once, whatever lots it was in. */
const byProduce = (shop: Shop, { parts }: Producer): ProduceShare[] =>
  [
    ...Map.groupBy(
      parts.map((part) => takenOf(shop, part)),
      ({ productId }) => productId,
    ),
  ].map(([productId, own]) => ({
    productId,
    valuePaise: sumOf(own, 'valuePaise'),
    commissionPaise: sumOf(own, 'commissionPaise'),
    marketFeePaise: sumOf(own, 'marketFeePaise'),
  }))

const sumOf = (
  shares: readonly ProduceShare[],
  field: Exclude<keyof ProduceShare, 'productId'>,
): number => shares.reduce((sum, share) => sum + share[field], 0)

function borneBy(shop: Shop, producer: Producer) {
  const { contactId, producePaise, parts } = producer
  const givenBack = byProduce(shop, producer)
  const commissionPaise = sumOf(givenBack, 'commissionPaise')
  const marketFeePaise = sumOf(givenBack, 'marketFeePaise')
  // With produce of 25000, commission of 1500 and a fee of 250, he bears 23250: he never got the
  // other 1750. One settled lot is enough for inPatti.
  return {
    contactId,
    producePaise,
    commissionPaise,
    marketFeePaise,
    amountPaise: producePaise - commissionPaise - marketFeePaise,
    inPatti: parts.some(({ lot }) => lot.pattiId !== null),
  }
}

/** What each farmer bears of a buyer's credit note, and which of them have it on their account. */
export function creditPass(shop: Shop, creditNoteId: string): MandiCreditPass {
  const note = creditNotes(shop).get(creditNoteId)
  const names = namesFor(shop)
  const passed = passedCredits(shop).list({ where: { creditNoteId } })
  const farmers = producersOf(shop, note).map((producer) => {
    const { contactId } = producer
    const pass = passed.find((one) => one.contactId === contactId)
    // Several pattis can each take off a part of one credit, so the last in the list that carries
    // it gives the number. A farmer without a pass matches none.
    const patti = livePattisOf(shop, contactId).findLast(({ credits }) =>
      credits.some(({ passId }) => passId === pass?.id),
    )
    const { name, village } = names.party(contactId)
    return {
      ...borneBy(shop, producer),
      name: name ?? '',
      village,
      passed: pass !== undefined,
      pattiNumber: (pass && patti?.number) ?? null,
    }
  })
  // producersOf gives an empty list for two causes, a note that is not issued or one without
  // produce, so the status decides which words fit.
  const reason =
    note.status === 'ISSUED'
      ? 'This credit note gives back no produce, so no farmer bears any of it.'
      : 'Only an issued credit note can be passed on to the farmers.'
  return { eligible: farmers.length > 0, ...(farmers.length === 0 && { reason }), farmers }
}

/** From now on it comes off their next pattis. Asked again, it changes nothing. */
export function passCredit(shop: Shop, creditNoteId: string): MandiCreditPass {
  const note = creditNotes(shop).get(creditNoteId)
  for (const producer of producersOf(shop, note)) {
    const { contactId, producePaise } = producer
    // One record for each note and farmer. Those who have theirs are passed over, so asking again
    // adds only what is still absent.
    if (passedCredits(shop).first({ creditNoteId, contactId })) continue
    const { amountPaise } = borneBy(shop, producer)
    const givenBack = byProduce(shop, producer)
    // producePaise is kept as the base for later corrections: credits.ts scales the amount by what
    // the note still gives back. An amount of 23250 on 25000 becomes 18600 once the note is down
    // to 20000.
    passedCredits(shop).add({
      creditNoteId,
      contactId,
      amountPaise,
      producePaise,
      givenBack,
      // The loss that the note was until now goes from the day on which it came.
      bookedOn: firstOpenDay(shop, indiaDay(note.noteDate)),
      bookedPaise: valueOf(givenBack),
    })
  }
  return creditPass(shop, creditNoteId)
}
