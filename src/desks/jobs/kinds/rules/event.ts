import type { JobOrder } from '../../rules/jobOrder'

/** A booking as it is typed. */
export interface EventForm {
  venue: string
  guests: string
  /** A code, or empty. */
  slot: string
  /** A code, or empty. */
  basis: string
  rate: string
  days: string
  balanceOn: string
  deposit: string
  steps: readonly { dueOn: string; amount: string; note: string }[]
  vendors: readonly { vendor: string; what: string; amount: string; paid: string }[]
  /** Booked although the venue is taken that day. */
  double: boolean
}

export const eventOf = (_job: JobOrder | undefined): EventForm => ({
  venue: '',
  guests: '',
  slot: '',
  basis: '',
  rate: '',
  days: '',
  balanceOn: '',
  deposit: '',
  steps: [],
  vendors: [],
  double: false,
})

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

/** What is sent, or what is wrong with it, in English. `promised` is the first day of the event, or empty. */
export const eventBody = (
  _form: EventForm,
  _promised: string,
): { body: EventBody; problem: string | null } => ({ body: {}, problem: null })

/**
 * The form after a change of it, or of its day: whoever agreed to book a venue twice agreed to it for that
 * day, length, slot and venue alone.
 */
export const eventChanged = (_before: EventForm, after: EventForm, _isDayChanged = false) => after
