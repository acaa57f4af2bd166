import { trc, trk } from '#/i18n/tr'

export const STORE_ORDER_STATUSES = [
  'PENDING',
  'CONFIRMED',
  'FULFILLED',
  'REJECTED',
  'CANCELLED',
] as const
export type StoreOrderStatus = (typeof STORE_ORDER_STATUSES)[number]

export type StoreDecision = 'confirm' | 'reject' | 'fulfil' | 'cancel'

interface Step {
  from: readonly StoreOrderStatus[]
  to: StoreOrderStatus
  /** Two of the buttons are the same in every language. */
  button: string
  isPlain: boolean
  done: string
}

/** Phone and server go by the same table: what is offered is what is taken. */
export const ORDER_STEPS: Readonly<Record<StoreDecision, Step>> = {
  confirm: {
    from: ['PENDING'],
    to: 'CONFIRMED',
    button: 'Accept',
    isPlain: true,
    done: trk(
      'Accepted. This has not made a bill or taken anything off your shelf — press "Make bill" on the order when you are ready to bill it.',
    ),
  },
  reject: {
    from: ['PENDING'],
    to: 'REJECTED',
    button: 'Refuse',
    isPlain: true,
    done: trk('Refused. Nothing else changed.'),
  },
  fulfil: {
    from: ['CONFIRMED'],
    to: 'FULFILLED',
    button: trk('Mark handed over'),
    isPlain: false,
    done: trk(
      'Marked as handed over. If you have not billed it yet, open the order and press "Make bill".',
    ),
  },
  cancel: {
    from: ['PENDING', 'CONFIRMED'],
    to: 'CANCELLED',
    button: trk('Cancel order'),
    isPlain: false,
    done: trk('Cancelled. Nothing else changed.'),
  },
}

const DECISIONS = Object.keys(ORDER_STEPS) as StoreDecision[]

/** What the shop can answer to an order as it stands. */
export const decisionsFor = (status: string): StoreDecision[] =>
  DECISIONS.filter((decision) => ORDER_STEPS[decision].from.some((one) => one === status))

/** Orders that a bill can be made of. */
export const isBillable = (status: string): boolean =>
  status === 'CONFIRMED' || status === 'FULFILLED'

interface StatusLook {
  word: string
  /** The same in every language. */
  isPlain: boolean
  colour: 'warning' | 'success' | 'textTertiary'
}

export const ORDER_STATUS: Readonly<Record<StoreOrderStatus, StatusLook>> = {
  PENDING: { word: trk('New request'), isPlain: false, colour: 'warning' },
  CONFIRMED: { word: 'Accepted', isPlain: true, colour: 'success' },
  FULFILLED: { word: trk('Handed over'), isPlain: false, colour: 'success' },
  REJECTED: { word: 'Refused', isPlain: true, colour: 'textTertiary' },
  CANCELLED: { word: 'Cancelled', isPlain: true, colour: 'textTertiary' },
}

/** What stands on the button of a decision, or for a state. */
export const orderWord = ({
  isPlain,
  ...look
}: { isPlain: boolean } & ({ word: string } | { button: string })): string => {
  const text = 'word' in look ? look.word : look.button
  return isPlain ? text : trc('online order', text)
}
