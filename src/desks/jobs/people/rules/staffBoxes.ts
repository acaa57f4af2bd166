/*
 * Defines the boxes of the staff and rule forms with their checks, and finds the current month in
 * India by cutting a day such as "2026-11-05" to its first seven characters.
 */
import { indiaDay } from '#/billing/indiaDay'
import {
  aboveZero,
  asking,
  choice,
  money,
  needed,
  other,
  percent,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

export const NEW_STAFF = { name: needed(words(trk('Name, like Ravi'), 100)) }

/**
 * Given to both `asking` and `needed`, so one sentence serves both checks of the box.
 */
const PERCENT_ASK = trk('Give the commission percent, like 10 or 7.5')
const FLAT_ASK = trk('Give the amount in rupees for each unit')

export const STAFF_RULE = {
  /** Null for everyone. */
  staffId: other<string>(trk('Staff')),
  mode: choice(
    '',
    [
      ['PERCENT', trk('Percent of the value')],
      ['FLAT', trk('Amount for each unit')],
    ],
    'PERCENT',
  ),
  rateBps: needed(asking(PERCENT_ASK, aboveZero(percent(trk('commission|Rate')))), PERCENT_ASK),
  flatPaise: needed(asking(FLAT_ASK, aboveZero(money(trk('each|Rate')))), FLAT_ASK),
}

/** The month that it is in India, such as "2026-11". */
export const thisMonth = (now = Date.now()): string => indiaDay(now).slice(0, 7)
