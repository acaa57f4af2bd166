/*
 * Describes the boxes of three pharmacy forms: their labels, limits, and the messages for wrong
 * input.
 */
import {
  aboveZero,
  asking,
  capitals,
  change,
  choice,
  money,
  needed,
  other,
  percent,
  phone,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { CREDIT_WAYS } from './claims'
import { tenthsOf, tenthsText } from './fridge'

export const DOCTOR = {
  name: needed(words(trk('Doctor name'), 100), trk("Type the doctor's name.")),
  regNo: capitals(trk('Registration no.'), 40),
  clinic: words(trk('Clinic'), 200),
  phone: phone(trk('Phone'), 20),
  commissionBps: asking(
    trk('The cut is a percent from 0 to 100, like 10 or 7.5.'),
    percent(trk('Cut on sales (%)')),
  ),
}

/**
 * The temperature is typed in degrees but held in whole tenths, as fridge.ts counts them.
 */
export const READING = {
  fridgeName: words(trk('Fridge (optional)'), 60),
  tempTenths: needed({
    ...change(trk('Temperature, e.g. 4.5'), 5),
    ask: trk('Type a temperature between -40 and 60, with at most one decimal.'),
    // Blank gives null, and text that is no possible temperature gives undefined, so the two stay
    // distinct. "4.5" gives 45, "0" gives 0 and "61" gives undefined.
    read: (text: string) => (text.trim() === '' ? null : (tenthsOf(text) ?? undefined)),
    write: tenthsText,
  }),
  note: words(trk('Note (optional)'), 200),
  /** When the fridge was looked at: the same reading, sent again, has to be the same. */
  readAt: other<string>(''),
}

export const CREDIT = {
  amountPaise: needed(aboveZero(money(trk('Amount received')))),
  mode: choice(trk('How it came'), CREDIT_WAYS, 'CREDIT_NOTE'),
  reference: words(trk('Credit note no. or reference'), 64),
}
