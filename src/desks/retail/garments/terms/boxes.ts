/*
 * Sets out the boxes of the payment plan form with the limits of each: the name and net days are
 * needed, both counts of days stop at 365, and the discount is a percentage.
 */
import { aboveZero, atMost, needed, other, percent, whole, words } from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'

const YEAR = 365

export const PLAN = {
  name: needed(words(trk('Plan name'), 60)),
  netDays: needed(aboveZero(atMost(YEAR, whole(trk('Net days'), 3)))),
  earlyDays: atMost(YEAR, whole(trk('Early payment within (days)'), 3)),
  earlyBps: percent(trk('Discount for paying early (%)')),
  isDefault: other<boolean>(trk('The usual plan for customers on no plan')),
  customers: other<readonly PartyPick[]>(trk('Customers on this plan')),
}
