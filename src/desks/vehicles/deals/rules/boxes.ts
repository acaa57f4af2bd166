import { trk } from '#/i18n/tr'
import {
  capitals,
  choice,
  day,
  moneyIn,
  needed,
  other,
  phone,
  rupees,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import type { BookingWhy, EnquirySource, PdiCheck } from './deal'
import { ACCESSORIES } from './kit'
import { SOURCE_WORDS } from './words'

/** What a customer pays on a booking. Without the way it came nobody could count the till after it. */
export const BOOKING_MONEY = {
  bookingRs: rupees(trk('Booking amount (Rs)')),
  bookingMode: moneyIn(choice('', PAID_BY, 'CASH')),
}

/** Who books which vehicle, and on what terms. */
export const DEAL = {
  customerName: needed(words(trk('Customer name'), 191)),
  customerPhone: phone(trk('Phone'), 20),
  customerAddress: words(trk('Address'), 300),
  make: words(trk('Make'), 40),
  model: words(trk('Model'), 60),
  variant: words(trk('Variant'), 60),
  colour: words(trk('Colour'), 40),
  expectedOn: day(trk('Expected delivery')),
  ...BOOKING_MONEY,
  onRoadRs: rupees(trk('On-road price (Rs)')),
  orderNo: words(trk('Booking no.'), 40),
  notes: words(trk('Notes'), 500),
  kit: ACCESSORIES,
}

export const NEW_DEAL = { ...DEAL, bookedOn: needed(day(trk('Booked on'))) }
export const CHANGED_DEAL = {
  ...DEAL,
  invoiceNumber: words(trk('Sale bill no.'), 40),
  /** Nobody but the person at the till knows, so nothing is chosen for them. */
  bookingWhy: choice<BookingWhy | ''>(
    trk('Why is the booking amount higher?'),
    [
      ['MORE_CAME', trk('More money came')],
      ['TYPED_WRONG', trk('It was typed wrongly')],
    ],
    '',
  ),
}

export const ALLOTMENT = { chassisNo: needed(capitals(trk('Chassis no.'), 25)) }

export const LOAN = {
  financer: words(trk('Financer'), 80),
  loanRs: rupees(trk('Loan amount (Rs)')),
}
export const DISBURSAL = { amountRs: needed(rupees(trk('Received in the bank (Rs)'))) }

/** What was looked at before a vehicle is handed over. */
export const INSPECTION = { pdi: other<readonly PdiCheck[]>(trk('Inspection list')) }

const SOURCES = (Object.keys(SOURCE_WORDS) as EnquirySource[]).map(
  (source) => [source, SOURCE_WORDS[source]] as const,
)

export const NEW_ENQUIRY = {
  name: needed(words(trk('Name'), 191)),
  phone: phone(trk('Phone'), 20),
  interest: words(trk('Asked about'), 120),
  source: choice('', SOURCES, 'WALK_IN'),
  enquiredOn: needed(day(trk('Asked on'))),
  followUpOn: day(trk('Follow up on')),
  notes: words(trk('Notes'), 500),
}

/** How an enquiry goes on. */
export const FOLLOW_UP = {
  followUpOn: day(trk('Follow up on')),
  testDriveOn: day(trk('Test drive on')),
  testDriveVehicle: words(trk('Test drive vehicle'), 60),
  testDriveDone: choice(
    '',
    [
      [false, trk('Test drive not done')],
      [true, trk('Test drive done')],
    ],
    false,
  ),
  feedback: words(trk('What they said'), 300),
}
