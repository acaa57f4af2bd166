/*
 * Describes the boxes of the three forms: SCHEME for adding, RECEIVED for editing and STANDING for
 * the discounts. The keys are the names the forms pass to Boxes and read back in send.
 */
import { trk } from '#/i18n/tr'
import {
  asking,
  atMost,
  choice,
  day,
  needed,
  percent,
  rupees,
  words,
} from '#/desks/kit/rules/fields'
import { KIND_WORDS } from './words'

export const SCHEME = {
  brandName: needed(words(trk('Brand'), 80)),
  title: needed(words(trk('Scheme'), 120)),
  kind: choice('', KIND_WORDS, 'SCHEME'),
  fromDate: day(trk('period|From')),
  toDate: day(trk('Last day')),
  expectedRs: needed(rupees(trk('Expected (₹)'))),
}

/** What has come of it. */
export const RECEIVED = {
  receivedRs: rupees(trk('Received so far (₹)')),
  notes: words(trk('Notes'), 500),
}

/**
 * In basis points: 5000 is 50 %, the same top that the message in STANDING names, so the two
 * change together.
 */
const MOST_BPS = 5000

/** What a brand always takes off. */
export const STANDING = {
  brandName: needed(words(trk('Brand'), 80)),
  discountBps: needed(
    asking(
      trk('Type a percent from 0 to 50, like 12 or 12.5.'),
      atMost(MOST_BPS, percent(trk('Discount %'))),
    ),
  ),
}
