import { trk } from '#/i18n/tr'
import {
  capitals,
  choice,
  day,
  needed,
  phone,
  rupees,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { ITC_WORDS, NOC_WORDS, RC_WORDS, SELLER_ID_WORDS, SOURCES, TRANSFER_WORDS } from './words'

/** What is written down when a used vehicle is bought. */
export const PURCHASE = {
  chassisNo: needed(capitals(trk('Chassis no.'), 25)),
  regNo: capitals(trk('Registration no.'), 20),
  engineNo: capitals(trk('Engine no.'), 25),
  make: words(trk('Make'), 40),
  model: words(trk('Model'), 60),
  yearOfMfg: whole(trk('Year'), 4),
  colour: words(trk('Colour'), 25),
  kmReading: whole(trk('Km reading')),
  source: choice('', SOURCES, 'PRIVATE'),
  sellerName: needed(words(trk('Seller name'), 191)),
  sellerPhone: phone(trk('Seller phone'), 20),
  sellerIdKind: choice('', SELLER_ID_WORDS, ''),
  sellerIdLast4: capitals(trk('Last 4 characters'), 4),
  purchaseRs: needed(rupees(trk('Bought for (rupees)'))),
  paidBy: choice('', PAID_BY, 'BANK'),
  purchasedOn: needed(day(trk('Bought on'))),
  itcClaimed: choice('', ITC_WORDS, false),
  rcReceived: choice('', RC_WORDS, false),
}

/** The papers of a vehicle, as they come in. */
export const PAPERS = {
  regNo: capitals(trk('Registration no.'), 20),
  rcReceived: choice('', RC_WORDS, false),
  transferStage: choice(trk('RC transfer'), TRANSFER_WORDS, 'NOT_STARTED', 'rto'),
  transferOn: day(trk('Transfer date')),
  nocStage: choice(trk('NOC'), NOC_WORDS, 'NOT_NEEDED', 'rto'),
  nocNo: words(trk('NOC no.'), 40),
  loanBank: words(trk('Loan bank (to be closed)'), 80),
  insuranceTill: day(trk('Insurance valid till')),
  notes: words(trk('Notes'), 500),
}
