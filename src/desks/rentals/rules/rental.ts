import { millisToQtyString } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import { trf, trk } from '#/i18n/tr'

/** The order in which a booking moves. It is cancelled only from the first. */
export const RENTAL_STEPS = ['BOOKED', 'OUT', 'RETURNED'] as const
export const RENTAL_OPEN = ['BOOKED', 'OUT'] as const
export type RentalStatus = (typeof RENTAL_STEPS)[number] | 'CANCELLED'

/** How rent is counted: by the day, by the hour, or once for the booking. */
export const RATE_BASES = ['DAY', 'HOUR', 'FLAT'] as const
export type RateBasis = (typeof RATE_BASES)[number]

export const PERIODS_MAX = 9999
export const GRACE_HOURS_MAX = 23
export const RENTAL_QTY_MAX_MILLI = 99_999_999

const HOUR_MS = 3_600_000
const DAY_MS = 24 * HOUR_MS

/** A quantity in thousandths; null for what is not written as one, such as "2,5" or " 2". */
export const rentalQtyMilli = (text: unknown): number | null => {
  const parts = typeof text === 'string' && /^(\d{1,5})(?:\.(\d{1,3}))?$/.exec(text)
  return parts ? Number(parts[1]) * 1000 + Number((parts[2] ?? '').padEnd(3, '0')) : null
}

export const rentalMilliQty = millisToQtyString

/** Units times periods, as a bill has them. */
export function billedQuantity(quantity: string, periods: number): string | null {
  const milli = rentalQtyMilli(quantity)
  const canBill = Number.isInteger(periods) && periods >= 1 && periods <= PERIODS_MAX
  return milli === null || !canBill ? null : rentalMilliQty(milli * periods)
}

const graceMs = (hours: number): number =>
  Math.min(Math.max(Math.trunc(hours) || 0, 0), GRACE_HOURS_MAX) * HOUR_MS

/**
 * For how many days or hours rent is due. The grace is for the rest after the last whole day alone: with 3 hours,
 * goods that went out at 10:00 are back for one day's rent until 13:00 of the next.
 */
export function rentalPeriods(
  basis: RateBasis,
  outAt: string,
  dueBackAt: string,
  graceHours = 0,
): number | null {
  if (basis === 'FLAT') return 1
  const span = Date.parse(dueBackAt) - Date.parse(outAt)
  if (!(span >= 0)) return null
  const within = (periods: number) => Math.min(Math.max(periods, 1), PERIODS_MAX)
  if (basis === 'HOUR') return within(Math.ceil(span / HOUR_MS))
  const isLate = span % DAY_MS > graceMs(graceHours)
  return within(Math.floor(span / DAY_MS) + (isLate ? 1 : 0))
}

interface Rented {
  rateBasis: RateBasis
  graceHours: number
  outAt: string
  dueBackAt: string
}

/**
 * Whether it can change the rent that goods went out now, and not at the time that was planned: that may show only
 * once they come back late, too.
 */
export function isOutLate(
  { rateBasis, graceHours, outAt, dueBackAt }: Rented,
  now: string,
): boolean {
  const until = Date.parse(dueBackAt) > Date.parse(now) ? dueBackAt : now
  const rentFrom = (from: string) => rentalPeriods(rateBasis, from, until, graceHours)
  const lateMs = Date.parse(now) - Date.parse(outAt)
  const isLong = rateBasis !== 'FLAT' && lateMs > HOUR_MS
  return lateMs > 0 && (isLong || rentFrom(outAt) !== rentFrom(now))
}

/** The same for goods that come back now. */
export function isBackLate(
  { rateBasis, graceHours, outAt, dueBackAt }: Rented,
  now: string,
): boolean {
  const rentUntil = (until: string) => rentalPeriods(rateBasis, outAt, until, graceHours)
  return Date.parse(dueBackAt) < Date.parse(now) && rentUntil(dueBackAt) !== rentUntil(now)
}

export interface StepFacts {
  hasBill: boolean
  /** Why it is cancelled. */
  reason?: string | undefined
}

const isOpen = (status: string): boolean => RENTAL_OPEN.some((open) => open === status)

/** Why a booking cannot move there, in English; null when it can. */
export function rentalStepProblem(
  from: string,
  to: string,
  { hasBill, reason }: StepFacts,
): string | null {
  if (!isOpen(from)) {
    return from === 'RETURNED'
      ? trk('This booking is already returned')
      : trk('This booking is cancelled')
  }
  if (to === 'CANCELLED') {
    if (from !== 'BOOKED') return trk('The goods are out: record the return instead')
    if (hasBill) return trk('This booking has a bill. Cancel the bill first')
    return reason?.trim() ? null : trk('Say why the booking is cancelled')
  }
  if (to === from) return trk('The booking is already at this step')
  if (to === 'RETURNED' && from === 'BOOKED') return trk('Mark the goods as out first')
  const placeOf = (step: string) => RENTAL_STEPS.findIndex((one) => one === step)
  return placeOf(to) > placeOf(from) ? null : trk('A booking only moves forward')
}

export function nextRentalSteps(status: string, hasBill: boolean): RentalStatus[] {
  if (status === 'BOOKED') return hasBill ? ['OUT'] : ['OUT', 'CANCELLED']
  return status === 'OUT' ? ['RETURNED'] : []
}

/** What is wrong with a line of a return: all that went out has to be somewhere. */
export function returnProblem(
  wentOut: string,
  back: string,
  damaged: string,
  missing: string,
): string | null {
  const counted = [wentOut, back, damaged, missing].map(rentalQtyMilli)
  if (counted.some((milli) => milli === null)) return trk('Type the quantities as numbers')
  const [out = 0, ...parts] = counted.map((milli) => milli ?? 0)
  if (parts.reduce((sum, milli) => sum + milli, 0) === out) return null
  return trf('Back + damaged + missing must be {0}', rentalMilliQty(out))
}

/** So long goods that came back wait for a bill in the list of what is open: many are billed by hand. */
const UNBILLED_DAYS = 90

/** From when on goods have to have come back for that. */
export const unbilledSince = (now: number): number => now - UNBILLED_DAYS * DAY_MS

/** Past the time at which the goods were due, and still out. */
export const rentalOverdue = (
  status: string,
  dueBackAt: string | null | undefined,
  now: string,
): boolean => status === 'OUT' && Date.parse(dueBackAt ?? '') < Date.parse(now)

export const rentalIndiaDay = (time: string): string => indiaDay(time)

const CHARGES = [
  /\b(late\s*fee|damage|loading|transport|labou?r|penalty)\b/i,
  // Not "दंड" or "દંડ", which is a pole, too, nor "भाड़ा" or "ભાડું": that is the hire itself.
  /(?<![\p{L}\p{M}])(लेट फीस|देरी|नुकसान|टूट-?फूट|लोडिंग|ट्रांसपोर्ट|ढुलाई|मजदूरी|लेबर|जुर्माना|पेनल्टी)(?![\p{L}\p{M}])/u,
  /(?<![\p{L}\p{M}])(લેટ ફી|મોડું|નુકસાન|લોડિંગ|ટ્રાન્સપોર્ટ|મજૂરી|લેબર|પેનલ્ટી)(ન[ોીા]|નું)?(?![\p{L}\p{M}])/u,
]

const NUKTA = /\u{93c}/gu

/** A charge goes on the bill, not out on rent: transport, labour, a late fee. */
export function isRentalCharge(name: string): boolean {
  // Many leave out the dot under a letter.
  const plain = name.normalize('NFD').replace(NUKTA, '')
  return CHARGES.some((words) => words.test(plain))
}
