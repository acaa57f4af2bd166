/*
 * Sets the labels, limits and needed boxes of the contract forms. CONTRACT is what both forms
 * share; NEW adds the client, which a change leaves alone.
 */
import {
  aboveZero,
  atMost,
  choice,
  money,
  needed,
  other,
  percent,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { MANPOWER_KINDS, MOST_DAYS, MOST_HEADS } from './contract'

/**
 * Rules are nested: working days must be given, whole, above 0 and at most 31. The limit itself
 * has a meaning, since paidDays takes 31 as every day of the month: with `monthDays` 28, wages are
 * divided by 28.
 */
const CONTRACT = {
  siteName: needed(words(trk('Site'), 120)),
  kind: choice('', MANPOWER_KINDS, 'MANPOWER'),
  workingDays: needed(atMost(MOST_DAYS, aboveZero(whole(trk('Working days in a month'))))),
  posts: rows(trk('Posts'), {
    // Comes with the contract, and is drawn nowhere.
    id: words('', 40),
    post: needed(words(trk('Post'), 60)),
    shift: needed(words(trk('Shift'), 30)),
    heads: needed(atMost(MOST_HEADS, aboveZero(whole(trk('Heads'))))),
    rateMonthPaise: needed(money(trk('Rate per head per month'))),
  }),
  pfBps: needed(percent(trk('Provident fund (%)'))),
  esiBps: needed(percent(trk('ESI (%)'))),
  bonusBps: needed(percent(trk('Bonus (%)'))),
  serviceChargeBps: needed(percent(trk('Service charge (%)'))),
  reverseCharge: choice<boolean>('', [], false),
}

export const CHANGE = CONTRACT
export const NEW = { customer: needed(other<PartyPick>(trk('Client'))), ...CONTRACT }
