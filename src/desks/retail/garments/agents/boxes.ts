/*
 * Field rules of the agent form, in which the name and the rate are required and the phone is not.
 */
import { asking, needed, percent, phone, words } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

/**
 * Given to both `asking` and `needed`, so both wrappers carry the same sentence.
 */
const RATE_ASK = trk('Enter the commission as a percentage')

export const AGENT = {
  name: needed(words(trk('Name on the bill'), 80), trk('Give the agent a name')),
  phone: phone(trk('Phone'), 20),
  rateBps: needed(asking(RATE_ASK, percent(trk('Commission %'))), RATE_ASK),
}
