/*
 * Records trucks weighed loaded and empty, and derives the net weight, quintals and bags from the
 * two weighings. A slip starts with at least one weight; weighSlip fills in the other, and nextOf
 * tells which is due. Status and net are not stored but worked out from the weights and the cancel
 * reason whenever a slip is sent.
 */
import { z } from 'zod'
import type { MillSlip, SlipList } from '#/desks/loads/client'
import { day, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openDay } from '../expenses/openDay'
import { someMillis, threeDecimals } from '../factory/quantities'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'

/** One truck on the weighbridge, weighed loaded and empty; weights in grams. */
interface Slip {
  number: string
  direction: 'IN' | 'OUT'
  vehicleNo: string
  material: string
  weighedOn: string
  /**
   * With a contact the name is looked up when the slip is sent; partyName is kept only where there
   * is no contact.
   */
  contactId: string | null
  partyName: string | null
  /**
   * The weight of one bag, from which the number of bags is reckoned.
   */
  bagGrams: number | null
  /**
   * Either weight is null until it is taken, and either may come first.
   */
  grossGrams: number | null
  tareGrams: number | null
  /**
   * Null means not cancelled; any text, even an empty one, means cancelled.
   */
  cancelReason: string | null
}

export const slips = (shop: Shop): Records<Slip> =>
  shop.records<Slip>('weighbridgeSlip', 'Weighbridge slip')

export const slipInput = z
  .object({
    direction: z.enum(['IN', 'OUT']),
    vehicleNo: text(20).min(3, 'Give the vehicle number'),
    material: text(80).min(2, 'Say what the goods are'),
    weighedOn: day,
    contactId: z.string().nullish(),
    partyName: z.string().trim().max(80).nullish(),
    bagKg: someMillis.nullish(),
    grossKg: someMillis.nullish(),
    tareKg: someMillis.nullish(),
  })
  .refine(({ contactId, partyName }) => contactId || partyName, 'Say whose goods these are')
  .refine(({ grossKg, tareKg }) => grossKg || tareKg, 'Give the first weighing in kg')

export const weighInput = z.object({ kg: someMillis })

/**
 * Equal weights are refused as well, so a net weight is above zero. While one weight is null there
 * is nothing to compare.
 */
function checkWeights({ grossGrams, tareGrams }: Pick<Slip, 'grossGrams' | 'tareGrams'>): void {
  if (grossGrams !== null && tareGrams !== null && grossGrams <= tareGrams) {
    refuse(
      422,
      'LIGHTER_LOADED',
      'The loaded truck has to weigh more than the empty one. Check both weights.',
    )
  }
}

export function createSlip(shop: Shop, sent: z.output<typeof slipInput>): Saved<Slip> {
  const { contactId = null, partyName, bagKg = null, grossKg = null, tareKg = null, ...slip } = sent
  if (contactId) contacts(shop).get(contactId)
  const weights = { grossGrams: grossKg, tareGrams: tareKg }
  // Checked before a number is asked for, so weights that are refused do not reach giveNumber.
  checkWeights(weights)
  const weighedOn = openDay(shop, slip.weighedOn)
  const id = crypto.randomUUID()
  return slips(shop).add(
    {
      ...slip,
      ...weights,
      weighedOn,
      number: giveNumber(shop, { documentType: 'weighbridge-slip', id, date: weighedOn }),
      contactId,
      partyName: contactId ? null : (partyName ?? null),
      bagGrams: bagKg,
      cancelReason: null,
    },
    id,
  )
}

/**
 * Null means nothing is left to weigh, because the slip is cancelled or has both weights. A truck
 * that came empty has its tare already, so GROSS is due.
 */
const nextOf = ({ cancelReason, grossGrams, tareGrams }: Slip): 'GROSS' | 'TARE' | null => {
  if (cancelReason !== null) return null
  if (grossGrams === null) return 'GROSS'
  return tareGrams === null ? 'TARE' : null
}

export function weighSlip(shop: Shop, id: string, grams: number): Saved<Slip> {
  const slip = slips(shop).get(id)
  const next = nextOf(slip)
  if (!next) {
    return refuse(409, 'WEIGHED', `Slip ${slip.number} has no weighing left to take.`)
  }
  const weighed = next === 'GROSS' ? { grossGrams: grams } : { tareGrams: grams }
  // The new weight is laid over the stored slip so that it is checked against the other one: with
  // a tare of 4,000,000 g, a gross of 3,900,000 is refused before anything is written.
  checkWeights({ ...slip, ...weighed })
  return slips(shop).change(id, weighed)
}

/**
 * Cancelling twice keeps the first reason. The weights stay on the slip, but slipList no longer
 * adds them up.
 */
export function cancelSlip(shop: Shop, id: string, cancelReason: string): Saved<Slip> {
  const slip = slips(shop).get(id)
  return slip.cancelReason === null ? slips(shop).change(id, { cancelReason }) : slip
}

const netOf = ({ grossGrams, tareGrams }: Slip): number | null =>
  grossGrams === null || tareGrams === null ? null : grossGrams - tareGrams

const orNull = (millis: number | null): string | null =>
  millis === null ? null : threeDecimals(millis)

/**
 * Quintals are written in thousandths, and 100 g is a thousandth of a quintal, so 12,345,000 g
 * becomes 123,450, or 123.45 quintals. Bags are rounded to the nearest whole: 5,020,000 g in bags
 * of 50,000 is 100.4, so 100. Both stay null until there is a net weight, and bags also without a
 * bag weight.
 */
export function sentSlip(shop: Shop, slip: Saved<Slip>): MillSlip {
  const net = netOf(slip)
  const next = nextOf(slip)
  const { contactId, bagGrams } = slip
  return {
    id: slip.id,
    number: slip.number,
    vehicleNo: slip.vehicleNo,
    direction: slip.direction,
    status: slip.cancelReason !== null ? 'CANCELLED' : next ? 'OPEN' : 'DONE',
    weighedOn: slip.weighedOn,
    partyName: contactId ? contacts(shop.whole).find(contactId)?.displayName : slip.partyName,
    material: slip.material,
    grossKg: orNull(slip.grossGrams),
    tareKg: orNull(slip.tareGrams),
    netKg: orNull(net),
    quintals: orNull(net === null ? null : Math.round(net / 100)),
    bags: net === null || !bagGrams ? null : Math.round(net / bagGrams),
    next,
  }
}

/**
 * The totals are taken after the filter, so a list of one direction shows zero for the other.
 * Cancelled and half-weighed slips are listed but add nothing.
 */
export function slipList(shop: Shop, direction: string | undefined): SlipList {
  const all = slips(shop)
    .list({ newestFirst: true })
    .filter((slip) => !direction || slip.direction === direction)
  const sum = (way: Slip['direction']) =>
    all.reduce(
      (total, slip) =>
        total + (slip.direction === way && slip.cancelReason === null ? (netOf(slip) ?? 0) : 0),
      0,
    )
  return {
    items: all.map((slip) => sentSlip(shop, slip)),
    inKg: threeDecimals(sum('IN')),
    outKg: threeDecimals(sum('OUT')),
  }
}
