/*
 * Two sets of form fields made by wrapping shared field rules: both boxes of an extra fee are
 * needed, while none of a concession's is.
 */
import { aboveZero, choice, money, needed, percent, words } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { CONCESSION_WORDS } from './enrolment'

export const EXTRA_FEE = {
  description: needed(words(trk('What is it for?'), 120)),
  amountPaise: needed(aboveZero(money(trk('Amount (₹)')))),
}

export const CONCESSION = {
  kind: choice(trk('Kind'), CONCESSION_WORDS, 'CONCESSION'),
  bps: percent(trk('Percent off')),
  paise: money(trk('Rupees off')),
  reason: words(trk('Reason (optional)'), 120),
}
