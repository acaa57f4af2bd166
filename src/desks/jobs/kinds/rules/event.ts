/*
 * Holds the rules of the booking form and carries a booking from the saved job to typed texts and
 * back into a request. eventOf fills the form, eventChanged is for the edits after that, and
 * eventBody reads the result. Problems are looked for in a fixed order: what readTyped reports,
 * then fields that disagree with each other, then the instalments, then the vendors. The first one
 * found is returned with an empty body, so a half-good form yields nothing to send.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  money,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { readTyped, type Typed, typedOf } from '#/desks/kit/rules/group'
import { faultOf, type Raw, valuesOf } from '#/desks/kit/rules/form'
import { rows } from '#/desks/kit/rules/rows'
import { tr, trf, trk } from '#/i18n/tr'
import type { AdvanceStep, JobOrder, VendorCost } from '../../rules/jobOrder'

/** The part of the day that is booked. */
export const EVENT_SLOTS = [
  ['MORNING', trk('Morning')],
  ['EVENING', trk('Evening')],
  ['FULL_DAY', trk('Full day')],
] as const

/** What the rate is counted by. */
export const EVENT_BASES = [
  ['PLATE', trk('Per plate')],
  ['DAY', trk('Per day')],
  ['FIXED', trk('Fixed price')],
] as const

export const STEPS_MAX = 12
export const VENDORS_MAX = 20
/**
 * The message of the days field spells this number out, and LONGEST_EVENT in the calendar rules
 * has the same value, so a new limit has to be set in all three.
 */
const DAYS_MAX = 60

/**
 * The {0} in a money label is a place for the currency sign, to be filled where the label is
 * shown.
 */
const STEP = {
  dueOn: day(trk('Instalment day')),
  amount: money(trk('Instalment amount ({0})')),
  note: words(trk('Note'), 100),
} as const

const VENDOR = {
  vendor: words(trk('Vendor (caterer, decorator, sound…)'), 80),
  what: words(trk('For what'), 100),
  amount: money(trk('Vendor charges ({0})')),
  paid: money(trk('Paid so far ({0})')),
} as const

/** A booking: the event, what is paid in advance, and what its vendors get. */
export const EVENT = {
  venue: words(trk('Hall or venue'), 200),
  slot: choice(trk('Slot'), [['', trk('Not noted')], ...EVENT_SLOTS], ''),
  guests: asking(trk('Guests must be a whole number'), whole(trk('Guests'), 7)),
  days: asking(
    trk('Days must be a whole number from 1 to 60'),
    atMost(DAYS_MAX, aboveZero(whole(trk('Days'), 2))),
  ),
  basis: choice(trk('Rate'), [['', trk('Not given')], ...EVENT_BASES], ''),
  rate: asking(trk('Type the rate in rupees, like 850 or 850.50'), money(trk('Rate ({0})'))),
  balanceOn: day(trk('Balance due by')),
  deposit: asking(trk('Type the deposit in rupees'), money(trk('Security deposit asked ({0})'))),
  steps: rows(trk('ADVANCE IN INSTALMENTS'), STEP),
  vendors: rows(trk('VENDOR PAYMENTS'), VENDOR),
  /** Booked although the venue is taken that day. */
  double: choice<boolean>('', [[true, trk('Book it anyway')]], false),
} as const

export type EventForm = Typed<typeof EVENT>

/**
 * A saved slot or rate basis that the lists above do not know falls back to 'Not noted' or 'Not
 * given', so the choice has an option to stand on. In the rows amountPaise is renamed to `amount`,
 * the field name that STEP and VENDOR use. A vendor who has been paid 0 gets an empty box, which
 * vendorOf reads as 0 again.
 */
export const eventOf = (job: JobOrder | undefined): EventForm =>
  typedOf(EVENT, {
    venue: job?.venue,
    slot: EVENT_SLOTS.find(([code]) => code === job?.eventSlot)?.[0] ?? '',
    guests: job?.guests,
    days: job?.eventDays,
    basis: EVENT_BASES.find(([code]) => code === job?.rateBasis)?.[0] ?? '',
    rate: job?.ratePaise,
    balanceOn: job?.balanceDueOn,
    deposit: job?.depositPaise,
    steps: job?.advancePlan?.map(({ amountPaise: amount, ...step }) => ({ ...step, amount })),
    vendors: job?.vendorCosts?.map(({ amountPaise: amount, paidPaise, ...vendor }) => ({
      ...vendor,
      amount,
      paid: paidPaise || null,
    })),
  })

/**
 * Partial, because a form with a problem gives an empty body. The permission to book twice is
 * either true or absent, never false.
 */
export type EventBody = Partial<
  Pick<
    JobOrder,
    | 'venue'
    | 'guests'
    | 'eventSlot'
    | 'eventDays'
    | 'rateBasis'
    | 'ratePaise'
    | 'balanceDueOn'
    | 'depositPaise'
    | 'advancePlan'
    | 'vendorCosts'
  >
> & { allowDoubleBooking?: true }

/**
 * Gives the finished row, or a translated sentence when something is missing; eventBody tells the
 * two apart by their type. An amount of 0 is refused like an empty one. `at` counts from 0, so the
 * second row is named 'Instalment 2'.
 */
function stepOf(raw: Raw, at: number): AdvanceStep | string {
  const { dueOn, amount: amountPaise, note } = valuesOf(STEP, raw)
  if (!dueOn) return trf('Instalment {0}: pick the day', at + 1)
  if (!amountPaise) return trf('Instalment {0}: type the amount', at + 1)
  return { dueOn, amountPaise, note }
}

/**
 * Works like stepOf: a row, or a sentence that says what is missing.
 */
function vendorOf(raw: Raw, at: number): VendorCost | string {
  const { vendor, what, amount: amountPaise, paid } = valuesOf(VENDOR, raw)
  if (!vendor) return trf('Vendor {0}: give the name', at + 1)
  if (!amountPaise) return trf('Vendor {0}: type the amount', at + 1)
  // An empty paid box means that nothing has been paid yet.
  const paidPaise = paid ?? 0
  // The typed text is checked as well, because the 0 put in for a missing value would otherwise
  // hide text that could not be read. Amounts are compared in paise: 6000 paid of 5000 is 600000
  // against 500000 and is refused, while paying the whole amount passes.
  if (faultOf(VENDOR.paid, raw['paid']) || paidPaise > amountPaise) {
    return trf('Vendor {0}: what is paid cannot be more than the amount', at + 1)
  }
  return { vendor, what, amountPaise, paidPaise }
}

/** What does not fit together, in English. `promised` is the first day of the event, or empty. */
export function eventProblem(event: EventBody, promised: string): string | null {
  // The rate is tested against null, so a fixed price of 0 passes, whereas a per-plate rate with 0
  // guests does not. Days are compared as text, which follows the calendar only while both are
  // written year-month-day; a balance due on the event day itself is accepted.
  const { rateBasis, ratePaise, guests, balanceDueOn } = event
  if (rateBasis && ratePaise == null) return trk('Give the rate')
  if (rateBasis === 'PLATE' && !guests) return trk('A per-plate rate needs the number of guests')
  return balanceDueOn && promised && balanceDueOn > promised
    ? trk('The balance is due on or before the event day')
    : null
}

/** What is sent, or what is wrong with it, translated. */
export function eventBody(
  form: EventForm,
  promised: string,
): { body: EventBody; problem: string | null } {
  const { values, problem: unread } = readTyped(EVENT, form)
  const { basis, rate } = values
  // Rows are read one by one with their index, so that a sentence can name the row it is about.
  const steps = form.steps.map(stepOf)
  const vendors = form.vendors.map(vendorOf)
  const advancePlan = steps.filter((row) => typeof row !== 'string')
  const vendorCosts = vendors.filter((row) => typeof row !== 'string')
  // Empty fields go out as null and not as missing keys, so that what was emptied is cleared. A
  // rate without a basis is dropped too: 850 typed with no basis gives a ratePaise of null.
  const body: EventBody = {
    venue: values.venue,
    guests: values.guests,
    eventSlot: values.slot || null,
    eventDays: values.days,
    rateBasis: basis || null,
    ratePaise: basis ? rate : null,
    balanceDueOn: values.balanceOn,
    depositPaise: values.deposit,
    advancePlan: advancePlan.length > 0 ? advancePlan : null,
    vendorCosts: vendorCosts.length > 0 ? vendorCosts : null,
    ...(values.double && { allowDoubleBooking: true }),
  }
  // The fields are compared with each other only when each could be read. A problem from here is
  // still English and goes through tr, while the sentences from the rows are translated already.
  const wrong = unread ?? eventProblem(body, promised)
  const problem =
    wrong === null ? [...steps, ...vendors].find((row) => typeof row === 'string') : tr(wrong)
  // `undefined` means that no row turned out to be a sentence, so the form is good.
  return problem === undefined ? { body, problem: null } : { body: {}, problem }
}

/**
 * The form after a change of it, or of its day: whoever agreed to book a venue twice agreed to it for that
 * day, length, slot and venue alone.
 */
export function eventChanged(before: EventForm, after: EventForm, isDayChanged = false): EventForm {
  // Other edits, such as the number of guests, keep the agreement. The day of the event is not
  // part of this form, so the caller has to report its change through isDayChanged.
  const isSame = (['venue', 'slot', 'days'] as const).every((name) => before[name] === after[name])
  return isSame && !isDayChanged ? after : { ...after, double: false }
}
