import { trk } from '#/i18n/tr'
import {
  asText,
  capitals,
  choice,
  grams,
  needed,
  percent,
  rupees,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { KIND_WORDS, STATUS_WORDS } from './words'

/** An old item that is bought from whoever brings it. */
export const BOUGHT = {
  kind: choice('', KIND_WORDS, 'ITEM'),
  description: needed(words(trk('What is it'), 120)),
  identifier: words(trk('IMEI / chassis / serial'), 40),
  purity: needed(capitals(trk('Purity'), 10)),
  weightG: needed(grams(trk('Weight in (g)'))),
  deductionPct: asText(percent(trk('Melting allowance (%)'))),
  testPurityPct: asText(percent(trk('Purity test (%)'))),
  valueRs: needed(rupees(trk('Paid for'))),
  paidBy: choice('', PAID_BY, 'CASH'),
  partyName: words(trk('Party'), 191),
}

/** What became of it. */
export const CHANGED = {
  testPurityPct: asText(percent(trk('Purity test (%)'))),
  meltLossG: grams(trk('Melt loss (g)')),
  status: choice('', STATUS_WORDS, 'HELD'),
  soldForRs: rupees(trk('Sold for')),
  paidOutRs: rupees(trk('Paid out so far')),
  paidOutBy: choice('', PAID_BY, 'CASH'),
  notes: words(trk('Notes'), 500),
}
