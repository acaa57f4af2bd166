/*
 * Moves a lorry receipt from one status to the next and keeps the pictures that prove its
 * delivery. `moveReceipt` checks the step and its day, adds it to the receipt's `steps` and notes
 * the change in the history; a cancellation also deals with the booking money and the payers.
 * `changeProof` adds or removes pictures after delivery. Pictures lie in `proofs`, apart from the
 * receipt, whose `hasPod` is worked out from them and has to be written again whenever they
 * change.
 */
import { z } from 'zod'
import { INDIA_OFFSET_MS, indiaDay } from '#/billing/indiaDay'
import { lrStepProblem } from '#/desks/transport/rules/lrSteps'
import { day, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { pictureUpTo } from '../settings/printImages'
import { noteVersion } from '../changes/history'
import { giveBackBooking, tellPayers } from './bookingMoney'
import { liveBillOf, lorryReceipts, type Receipt } from './lorryReceipts'
import { proofs } from './proofs'

const POD_TOO_LARGE = 'That picture is too large even after shrinking it. Choose a smaller picture.'
const podPicture = pictureUpTo(1_800_000, POD_TOO_LARGE)

const pictures = { podPhoto: podPicture.nullish(), podSignature: podPicture.nullish() }

/**
 * What is neither the status, the time nor a picture is stored in the step as it is, so a field
 * added here lands in `steps` too.
 */
export const moveInput = z.object({
  ...pictures,
  status: z.enum(['BOOKED', 'IN_TRANSIT', 'DELIVERED', 'CANCELLED']),
  reason: text(500).optional(),
  at: day.or(z.iso.datetime({ offset: true })).optional(),
  receiverName: text(100).optional(),
  remarks: text(500).optional(),
  place: text(80).optional(),
})

export const podInput = z.object({ ...pictures, receiverName: text(100).optional() })

/** Texts like these begin with the day in India, and sort by time. */
const indiaTime = (time: number): string =>
  new Date(time + INDIA_OFFSET_MS).toISOString().replace(/\.\d+Z$/, '+05:30')

/** A day of the past has no time: its noon stands for it. */
function momentOf(said: string | undefined, madeAt: number): string {
  if (!said || said === indiaDay(madeAt)) return indiaTime(madeAt)
  // Ten characters are a bare day. A full time is turned to India's: 20:00 UTC becomes 01:30 of
  // the next day, and that day is the one checked against the LR date.
  return indiaTime(Date.parse(said.length === 10 ? `${said}T12:00:00+05:30` : said))
}

export function moveReceipt(
  shop: Shop,
  id: string,
  { status, at: said, podPhoto, podSignature, ...words }: z.output<typeof moveInput>,
): Saved<Receipt> {
  const receipt = lorryReceipts(shop).get(id)
  const hasBill = liveBillOf(shop, receipt) !== null
  const problem = lrStepProblem(receipt.status, status, { hasBill, reason: words.reason })
  if (problem) refuse(409, 'LR_STEP', problem)
  if (status === 'CANCELLED') giveBackBooking(shop, receipt)
  const at = momentOf(said, shop.madeAt())
  // Both ends are allowed, the LR date and today. The first ten characters can be compared as text
  // because `momentOf` writes India's day there.
  if (at.slice(0, 10) < receipt.lrDate || at.slice(0, 10) > indiaDay(shop.db.now())) {
    refuse(422, 'LR_STEP_DAY', 'Pick a day from the LR date up to today.')
  }
  // Has to come before the change below, where `hasProof` reads what is stored, including pictures
  // kept earlier.
  if (status === 'DELIVERED') keepProof(shop, id, { podPhoto, podSignature })
  const moved = lorryReceipts(shop).change(id, {
    status,
    steps: [...receipt.steps, { status, at, ...words }],
    ...(status === 'DELIVERED' && { deliveredAt: at, hasPod: hasProof(shop, id) }),
  })
  // `receipt` was read before the change, so the history gets both states.
  noteVersion({ shop }, 'consignment_note', status === 'CANCELLED' ? 'cancel' : 'edit', moved, {
    before: receipt,
    reason: words.reason ?? null,
  })
  if (status === 'CANCELLED') tellPayers(shop, moved)
  return moved
}

type Pictures = Pick<z.output<typeof podInput>, 'podPhoto' | 'podSignature'>

/** What is not given stays; null takes a picture off. */
function keepProof(shop: Shop, id: string, { podPhoto, podSignature }: Pictures): void {
  // With neither picture given nothing is written, so a delivery without proof makes no record in
  // `proofs`.
  if (podPhoto === undefined && podSignature === undefined) return
  const given = {
    ...(podPhoto !== undefined && { photo: podPhoto }),
    ...(podSignature !== undefined && { signature: podSignature }),
  }
  proofs(shop).put(id, given, { photo: null, signature: null })
}

function hasProof(shop: Shop, id: string): boolean {
  const proof = proofs(shop).find(id)
  // One of the two is enough; no record, or one with both taken off, is no proof.
  return Boolean(proof?.photo || proof?.signature)
}

/** The signed copy often comes back days after the goods were delivered. */
export function changeProof(
  shop: Shop,
  id: string,
  { receiverName, ...pictures }: z.output<typeof podInput>,
): Saved<Receipt> {
  const receipt = lorryReceipts(shop).get(id)
  if (receipt.status !== 'DELIVERED') {
    refuse(409, 'LR_NOT_DELIVERED', 'This lorry receipt is not delivered yet.')
  }
  keepProof(shop, id, pictures)
  // Worked out anew, as a null may just have taken the last picture off. A receiver's name goes
  // into the delivered step that is there, without adding a step; an empty one leaves the steps
  // alone.
  return lorryReceipts(shop).change(id, {
    hasPod: hasProof(shop, id),
    ...(receiverName && {
      steps: receipt.steps.map((step) =>
        step.status === 'DELIVERED' ? { ...step, receiverName } : step,
      ),
    }),
  })
}
