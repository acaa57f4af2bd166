/*
 * Takes a rental booking from checked input to a stored and numbered record, and later applies
 * changes to it. The zod shapes settle the form of the input; bookRental and changeRental then run
 * the same helpers over it for times, charges and rates, and look for free stock unless
 * overbooking is allowed. changeRental first merges what was sent into the stored booking, so that
 * those helpers see a complete one. Rates are stored on the lines, and a later change reads them
 * back to decide which still hold.
 */
import { z } from 'zod'
import { ID_PROOF_TYPES } from '#/desks/rooms/rules/stay'
import {
  GRACE_HOURS_MAX,
  RATE_BASES,
  rentalIndiaDay,
  rentalQtyMilli,
  rentalStepProblem,
} from '#/desks/rentals/rules/rental'
import { day, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { heldOn } from '../held/heldMoney'
import { services } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { advancesOf } from '../orders/advances'
import { contacts } from '../parties/parties'
import { type GoodsOut, momentOf, type Rental, rentals, type SavedRental } from './rentals'
import { checkFree, rateOn } from './stock'

/** Kept in one way of writing, so that times can be compared as text. */
export const moment = z.iso
  .datetime({ offset: true })
  .transform((sent) => new Date(sent).toISOString())

export const rentalQty = z
  .string()
  .refine((sent) => rentalQtyMilli(sent) !== null, 'Type the quantities as numbers')
/**
 * Goods and charges cannot be zero; rentalQty by itself lets zero through.
 */
const someQty = rentalQty.refine(
  (sent) => rentalQtyMilli(sent) !== 0,
  'Type the quantities as numbers',
)

export const chargeInput = z.object({
  serviceItemId: text(100),
  quantity: someQty,
  unitPricePaise: paise.nullish(),
  description: words(300).nullish(),
})

const goodsInput = z.object({
  serviceItemId: text(100),
  quantity: someQty,
  description: words(300).nullish(),
  vendorName: words(80).nullish(),
  vendorCostPaise: paise.nullish(),
})

export const newRental = z.object({
  contactId: text(100),
  rateBasis: z.enum(RATE_BASES),
  graceHours: z.int().min(0).max(GRACE_HOURS_MAX),
  outAt: moment,
  dueBackAt: moment,
  lines: z.array(goodsInput).min(1, 'Pick an item').max(200),
  advancePlan: z
    .array(z.object({ dueOn: day, amountPaise: paise.min(1) }))
    .max(50)
    .nullish(),
  idProofType: z.enum(ID_PROOF_TYPES).nullish(),
  idProofLast4: z
    .string()
    .regex(/^[0-9A-Z]{4}$/, 'Only the last 4 characters of the ID are kept.')
    .nullish(),
  siteAddress: words(300).nullish(),
  notes: words(1000).nullish(),
  vehicleNo: words(20).nullish(),
  driverName: words(80).nullish(),
  driverPhone: words(15).nullish(),
  chargeLines: z.array(chargeInput).max(100).nullish(),
  allowOverbook: z.boolean().nullish(),
})
export const rentalChange = newRental.partial()

type Sent = z.output<typeof newRental>

interface Before {
  lines: readonly GoodsOut[]
  outAt: string
}

/**
 * The goods with the rate that the customer is told. A booking keeps its rates whatever prices become; only one
 * that moves into another season has that season's.
 */
function priced(shop: Shop, { lines, outAt }: Sent, before?: Before): GoodsOut[] {
  // Compared by the day in India: another hour on the same day is no move, and keeps the rates.
  const isMoved = before && rentalIndiaDay(before.outAt) !== rentalIndiaDay(outAt)
  return lines.map(({ serviceItemId, quantity, ...line }) => {
    services(shop).get(serviceItemId)
    const vendorName = line.vendorName ?? null
    if (!vendorName && line.vendorCostPaise != null) {
      refuse(422, 'NO_VENDOR', 'Say which vendor charges that cost, or leave the cost out')
    }
    // Found by item, not by line: an item newly added in a change has no earlier rate and gets the
    // one of now, and two lines of one item share the rate of the first.
    const told = before?.lines.find((one) => one.serviceItemId === serviceItemId)
    const now = rateOn(shop, serviceItemId, outAt)
    // The weddings of winter and of spring may share a name, and not a rate.
    const isOtherSeason =
      told?.rateSeason !== now.rateSeason ||
      (before && rateOn(shop, serviceItemId, before.outAt).ratePaise !== now.ratePaise)
    // Booked at 50000 paise and listed at 60000 now, the line keeps 50000 while the day stays.
    // Moved to a day of the same season name, it still keeps 50000 if that day is listed at 60000
    // as well, but takes 70000 if that is the new day's rate.
    const isTold = told && !(isMoved && isOtherSeason)
    const { ratePaise, rateSeason } = isTold ? told : now
    return {
      serviceItemId,
      quantity,
      description: line.description ?? null,
      vendorName,
      vendorCostPaise: line.vendorCostPaise ?? null,
      ratePaise,
      rateSeason,
    }
  })
}

function checkTimes({ outAt, dueBackAt }: Pick<Sent, 'outAt' | 'dueBackAt'>): void {
  // Compared as text, which works because moment writes both times in the same UTC form. Equal
  // times are refused too.
  if (dueBackAt > outAt) return
  refuse(422, 'BACK_TOO_EARLY', 'The due-back time must be after it goes out')
}

const spanOf = ({ outAt, dueBackAt }: Pick<Sent, 'outAt' | 'dueBackAt'>) => ({
  from: Date.parse(outAt),
  to: Date.parse(dueBackAt),
})

function paperOf(sent: Sent) {
  const { idProofType = null, idProofLast4 = null } = sent
  // The last four characters are kept only together with a type, so emptying idProofType in a
  // change empties them as well.
  return {
    idProofType,
    idProofLast4: idProofType && idProofLast4,
    siteAddress: sent.siteAddress ?? null,
    notes: sent.notes ?? null,
    vehicleNo: sent.vehicleNo ?? null,
    driverName: sent.driverName ?? null,
    driverPhone: sent.driverPhone ?? null,
    advancePlan: sent.advancePlan ?? [],
    chargeLines: sent.chargeLines ?? [],
  }
}

function checkCharges(shop: Shop, { chargeLines }: Pick<Sent, 'chargeLines'>): void {
  for (const { serviceItemId } of chargeLines ?? []) services(shop).get(serviceItemId)
}

export function bookRental(shop: Shop, sent: Sent): SavedRental {
  const { contactId, rateBasis, graceHours, outAt, dueBackAt } = sent
  contacts(shop).get(contactId)
  checkTimes(sent)
  checkCharges(shop, sent)
  const lines = priced(shop, sent)
  const allowOverbook = sent.allowOverbook ?? false
  // Stands after the other checks and needs the priced lines; a refusal here comes before anything
  // is stored or a number is given.
  if (!allowOverbook) checkFree(shop, { ...spanOf(sent), lines })
  // Stored with an empty number first, because giveNumber needs the id that add returns; the
  // number is written in a second step.
  const { id } = rentals(shop).add({
    ...paperOf(sent),
    number: '',
    status: 'BOOKED',
    contactId,
    rateBasis,
    graceHours,
    outAt,
    dueBackAt,
    lines,
    allowOverbook,
    returnedAt: null,
    returnNote: null,
    returnCharges: [],
    cancelReason: null,
    invoiceId: null,
  })
  const number = giveNumber(shop, { documentType: 'rental', id, date: momentOf(shop) })
  return rentals(shop).change(id, { number })
}

const hasMoney = (shop: Shop, id: string): boolean =>
  advancesOf(shop, id).length > 0 ||
  heldOn(shop, { kind: 'rental-deposit', sourceId: id }).takenPaise > 0

export function changeRental(
  shop: Shop,
  id: string,
  changes: z.output<typeof rentalChange>,
): SavedRental {
  const before = rentals(shop).get(id)
  checkOpen(before)
  // A field that is not sent stays; null empties it.
  const given = Object.entries(changes).filter(([, value]) => value !== undefined)
  // Sent fields lie over the stored ones. A null list, such as an emptied advancePlan, replaces
  // the old one here and becomes an empty list in paperOf.
  const sent: Sent = {
    ...before,
    lines: [...before.lines],
    chargeLines: [...before.chargeLines],
    advancePlan: [...before.advancePlan],
    ...Object.fromEntries(given),
  }
  if (sent.contactId !== before.contactId) {
    contacts(shop).get(sent.contactId)
    // The customer can change only while no advance and no deposit was taken on this booking.
    // Sending the same contactId again does not come this far.
    if (hasMoney(shop, id)) {
      refuse(
        409,
        'RENTAL_HAS_MONEY',
        'Money was taken from this customer. Make a new booking for the other one.',
      )
    }
  }
  if (changes.outAt || changes.dueBackAt) checkTimes(sent)
  checkCharges(shop, changes)
  // A new dueBackAt alone leaves the lines and their rates as they are, but still counts below as
  // another booking of the stock.
  const lines = changes.lines || changes.outAt ? priced(shop, sent, before) : before.lines
  // What was allowed for Saturday is not allowed for Sunday.
  const isOther = Boolean(changes.lines || changes.outAt || changes.dueBackAt)
  const allowOverbook = isOther ? (changes.allowOverbook ?? false) : before.allowOverbook
  if (isOther && !allowOverbook) checkFree(shop, { id, ...spanOf(sent), lines })
  const { contactId, rateBasis, graceHours, outAt, dueBackAt } = sent
  // With goods and times unchanged, allowOverbook can be switched on but not off: true with a new
  // note stores true, false leaves what was stored. Once goods or times are sent, the permission
  // has to be sent again with them.
  return rentals(shop).change(id, {
    ...paperOf(sent),
    contactId,
    rateBasis,
    graceHours,
    outAt,
    dueBackAt,
    lines,
    allowOverbook: allowOverbook || Boolean(changes.allowOverbook),
  })
}

/** Refuses a booking that is over. */
export function checkOpen({ status, invoiceId }: Rental): void {
  // Whether a booking is open is asked as whether its next step could still be taken: OUT for one
  // that is BOOKED, RETURNED for any other status. The bill counts in that answer too.
  const next = status === 'BOOKED' ? 'OUT' : 'RETURNED'
  const problem = rentalStepProblem(status, next, { hasBill: invoiceId !== null })
  if (problem) refuse(409, 'RENTAL_STEP', problem)
}
