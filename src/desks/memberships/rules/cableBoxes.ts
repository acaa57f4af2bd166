/*
 * Describes the forms of the cable desk: units given out and taken back, receipts at the door,
 * collectors and their books, bills of the provider, and complaints. The field helpers come from
 * the kit, and this code adds two readers of its own, for serial numbers and for months. In both,
 * null means nothing was entered and undefined means the text cannot be accepted. The subscriber
 * and paidBy fields are shared by several forms, so a change to either reaches all of these.
 */
import { isMonth } from '#/billing/calendarDay'
import {
  aboveZero,
  asking,
  choice,
  day,
  type Field,
  lines,
  money,
  moneyIn,
  needed,
  other,
  own,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import type { UnitCondition } from './cableDesk'
import { COMPLAINT_CATEGORIES, UNIT_KIND_WORDS } from './cableWords'
import { PAY_SOURCE_WORDS } from './fees'

/**
 * What the picker holds; only the id is read as the value of the field. When a field is filled
 * from an id alone, the name is blank.
 */
export interface ChosenSubscriber {
  /** Of the enrolment. */
  id: string
  name: string
}

const subscriber = needed(
  own<string, ChosenSubscriber | null>(
    trk('Subscriber'),
    trk('Choose a subscriber.'),
    null,
    (chosen) => chosen?.id ?? null,
    (id) => ({ id, name: '' }),
  ),
  trk('Choose a subscriber.'),
)

/**
 * For money that comes in: GIVE and RECEIPT share it.
 */
const paidBy = moneyIn(choice(trk('Paid by'), PAY_SOURCE_WORDS, 'CASH'))

/** One on each line, or with commas between them. */
const serials = (
  label: string,
): Field<readonly string[], string, 'lines'> & { isNeeded: false } => ({
  ...lines(label),
  // Replaces the reader spread in from lines(), so it has to stay after the spread.
  read: (raw) => {
    // Blank pieces are dropped, which also covers the empty piece between \r and \n: "A1,
    // A2\r\n\r\nA3" gives A1, A2 and A3. A serial typed twice stays twice.
    const all = raw.split(/[\r\n,]/).flatMap((one) => one.trim() || [])
    // An empty list would count as a value; null lets `needed` see that nothing was typed.
    return all.length === 0 ? null : all
  },
  // Serials typed with commas come back one on each line.
  write: (all) => all.join('\n'),
})

export const NEW_UNITS = {
  kind: choice('', UNIT_KIND_WORDS, 'BOX'),
  model: words(trk('Model (optional)'), 60),
  serials: needed(serials(trk('Serial numbers, one on each line'))),
}

export const GIVE = {
  enrolmentId: subscriber,
  depositPaise: money(trk('Refundable deposit taken (₹)')),
  source: paidBy,
}

const CONDITIONS: readonly (readonly [UnitCondition, string])[] = [
  ['OK', trk('Fine, back in stock')],
  ['FAULTY', trk('Faulty')],
  ['LOST', trk('Lost')],
]

/**
 * The deposit goes back out here, so source is a plain choice, without the moneyIn that paidBy
 * has.
 */
export const TAKE_BACK = {
  condition: choice(trk('Condition'), CONDITIONS, 'OK', 'unit'),
  refundPaise: money(trk('Deposit given back (₹)')),
  source: choice(trk('Given back by'), PAY_SOURCE_WORDS, 'CASH'),
}

export const RECEIPT = {
  enrolmentId: subscriber,
  amountPaise: needed(aboveZero(money(trk('Amount received (₹)')))),
  source: paidBy,
  bookId: other<string>(trk('Receipt book')),
  receiptNo: aboveZero(whole(trk('Receipt number'), 8)),
}

/**
 * Not wrapped in aboveZero, unlike the amounts received, billed and paid.
 */
export const HANDOVER = { handedPaise: needed(money(trk('Cash handed over (₹)'))) }

export const NEW_BOOK = {
  collectorUserId: needed(other<string>(trk('Collector')), trk('Choose a person.')),
  label: needed(words(trk('Book name'), 30)),
  fromNo: needed(aboveZero(whole(trk('First number'), 8))),
  toNo: needed(aboveZero(whole(trk('Last number'), 8))),
}

const month = (label: string) => {
  // Seven characters are just enough for "2026-11".
  const text = words(label, 7)
  return asking(trk('Type the month like 2026-11.'), {
    ...text,
    // Blank text goes on to text.read, so that a missing month is not reported as a badly typed
    // one. "2026-11" passes isMonth; other text that fails it gives undefined, and the hint above
    // applies.
    read: (raw: string) => (raw.trim() === '' || isMonth(raw.trim()) ? text.read(raw) : undefined),
  })
}

export const PROVIDER_BILL = {
  month: needed(month(trk('Month'))),
  provider: needed(words(trk('Provider (e.g. City MSO)'), 80)),
  amountPaise: needed(aboveZero(money(trk('Amount billed (₹)')))),
  dueOn: day(trk('Due on')),
}

export const PROVIDER_PAYMENT = { amountPaise: needed(aboveZero(money(trk('Amount paid (₹)')))) }

export const RECONNECT = { feePaise: money(trk('Reconnection fee (₹)')) }

export const COMPLAINT = {
  enrolmentId: subscriber,
  category: choice(trk('Kind of complaint'), COMPLAINT_CATEGORIES, 'NO_SIGNAL'),
  description: needed(words(trk('What is wrong?'), 300)),
}

export const GIVE_TO = { who: needed(words(trk('Who will fix it?'), 60)) }
export const CLOSE = { what: needed(words(trk('What was done?'), 300)) }
