/*
 * Tests the rules of the job kinds without a screen: which request typed texts become, which
 * sentence wrong text earns, and where jobs land in the calendar and the reminders. The three
 * helpers lay a few typed fields over the empty form, so a case depends on just those fields. Days
 * are written out and passed in, so the result does not change with the day of the run. Sentences
 * are compared in English, also those of the event rules, which pass through tr.
 */
import { expect, test } from 'vitest'
import { bookingsByDay } from './calendar'
import { eventBody, eventChanged, type EventForm, eventOf } from './event'
import { materialsBody } from './materials'
import { printBody, type PrintForm, printOf } from './print'
import { deadlineReminders } from './reminders'
import { tailorBody, type TailorForm, tailorOf } from './tailor'

/**
 * The event day is fixed at 14 February: a balance due on the 14th just fits, and one on the 15th
 * is a day late.
 */
const event = (typed: Partial<EventForm>) =>
  eventBody({ ...eventOf(undefined), ...typed }, '2027-02-14')
const print = (typed: Partial<PrintForm>) => printBody({ ...printOf(undefined), ...typed })
/**
 * The same promised day serves the trial, which may fall on it but not after it.
 */
const tailor = (typed: Partial<TailorForm>) =>
  tailorBody({ ...tailorOf(undefined), ...typed }, '2027-02-14')

// Many cases sit right at a limit: 10000 pieces and a rate of 1,00,000 rupees pass, while
// 100000.01 is one paisa too much; 60 days pass and 61 do not; 10 GSM passes and 9 does not. The
// bodies are made while this table is built, and only their problem is compared.
test.each([
  [tailor({}), null],
  [tailor({ trial: '2027-02-14', pieces: '10000', rate: '1,00,000' }), null],
  [tailor({ trial: '2027-02-15' }), 'The trial is on or before the delivery day'],
  [tailor({ pieces: '3' }), 'Give both the pieces and the rate for the karigar, or neither'],
  [tailor({ pieces: '0', rate: '1' }), 'The pieces must be a whole number above 0'],
  [
    tailor({ pieces: '1', rate: '100000.01' }),
    'Type the rate per piece in rupees, like 250 or 250.50',
  ],
  [event({ basis: 'FIXED', rate: '0', days: '60', balanceOn: '2027-02-14' }), null],
  [
    event({ basis: 'PLATE', rate: '850', guests: '0' }),
    'A per-plate rate needs the number of guests',
  ],
  [event({ basis: 'DAY' }), 'Give the rate'],
  [event({ rate: 'x' }), 'Type the rate in rupees, like 850 or 850.50'],
  [event({ days: '61' }), 'Days must be a whole number from 1 to 60'],
  [event({ balanceOn: '2027-02-15' }), 'The balance is due on or before the event day'],
  [
    event({
      steps: [
        { dueOn: '2027-01-01', amount: '5', note: '' },
        { dueOn: '', amount: '5', note: '' },
      ],
    }),
    'Instalment 2: pick the day',
  ],
  [
    event({ vendors: [{ vendor: 'Raj', what: '', amount: '5000', paid: '6000' }] }),
    'Vendor 1: what is paid cannot be more than the amount',
  ],
  [print({ gsm: '10', qty: '1', plates: '0', colours: '4 + 4' }), null],
  [print({ gsm: '9' }), 'Paper weight is a whole number from 10 to 2000 GSM'],
  [print({ plates: '1001' }), 'Plates must be a whole number'],
  [print({ colours: '4/0' }), 'Colours are written like 4+0 (front + back), 4+4 or 1+1'],
])('what a box says is taken, or asked for again: %j', ({ problem }, asked) =>
  expect(problem).toBe(asked),
)

test('what is empty is sent as none, so that what was emptied goes', () => {
  // The nulls matter: toEqual would fail on a missing key here, and a missing key would not say
  // that the field was emptied.
  expect(tailor({}).body).toEqual({ trialDate: null, karigarPieces: null, karigarRatePaise: null })
  // The rate is dropped because no basis was chosen for it.
  expect(event({ rate: '850' }).body).toMatchObject({ ratePaise: null, advancePlan: null })
  expect(print({ colours: '4 + 4' }).body.printJob).toMatchObject({ colours: '4+4', proofs: [] })
})

test('whoever books a venue twice does so for that day and place alone', () => {
  // Only the venue and the agreement are set. The last check passes the same form twice, so
  // nothing but the changed day can withdraw the agreement.
  const agreed = { ...eventOf(undefined), venue: 'Hall', double: true }
  expect(eventChanged(agreed, { ...agreed, guests: '90' }).double).toBe(true)
  expect(eventChanged(agreed, { ...agreed, venue: 'Lawn' }).double).toBe(false)
  expect(eventChanged(agreed, agreed, true).double).toBe(false)
})

test.each(['', '0', '1.2345'])('paper and ink without a quantity are not saved: %j', (quantity) => {
  // A product is picked, so the row is not skipped as blank. '0' has the right form but is not
  // above zero, and '1.2345' has one decimal too many.
  const row = { key: 1, productId: 'p', name: 'Paper', quantity }
  expect(materialsBody([row]).problem).not.toBeNull()
})

test('a wedding stands in the calendar on each of its days, from today on', () => {
  // The wedding takes the 10th, 11th and 12th, and the 10th is already past. The party has no
  // eventDays and counts as one day; on the 12th the two keep the order of the input.
  const wedding = { number: 'W', dueDate: '2027-02-10', eventDays: 3 }
  const party = { number: 'P', dueDate: '2027-02-12' }
  const open = { number: 'O', dueDate: null }
  expect(bookingsByDay([wedding, party, open], '2027-02-11')).toEqual([
    ['2027-02-11', [wedding]],
    ['2027-02-12', [wedding, party]],
    [null, [open]],
  ])
})

test('what should be ready by now is reminded of, and not what waits to be fetched', () => {
  const job = (number: string, dueDate: string | null, status = 'RECEIVED') => ({
    number,
    dueDate,
    status,
  })
  // Both are due on the same day once the time is cut off, so the number decides and '1' comes
  // before '2'. That is why the expected list is the reverse of this one.
  const late = [job('2', '2027-01-30'), job('1', '2027-01-30T09:00:00Z')]
  // Tomorrow lies across the end of the month, from 31 January to 1 February.
  const next = job('3', '2027-02-01')
  // None of these is reminded of: one is due in two days, one is READY, and one has no day.
  const others = [job('4', '2027-02-02'), job('5', '2027-01-30', 'READY'), job('6', null)]
  expect(deadlineReminders([...late, next, ...others], '2027-01-31')).toEqual({
    overdue: late.toReversed(),
    dueToday: [],
    dueTomorrow: [next],
  })
})
