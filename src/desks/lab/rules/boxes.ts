/*
 * Holds the boxes of the two lab forms, with their labels, limits and what must be filled in.
 * SAMPLE serves NewSample and TEST_LIST serves TestList, and both forms name their boxes by the
 * keys used here.
 */
import {
  asking,
  atMost,
  choice,
  money,
  needed,
  other,
  phone,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { GENDERS, type TypedTest } from './sample'

const anyPhone = phone(trk('Phone'), 20)

export const SAMPLE = {
  customer: other<PartyPick>(trk('Customer')),
  walkIn: words(trk("Or a walk-in patient's name"), 120),
  patientAge: words(trk('person|Age'), 12),
  gender: choice('', GENDERS, ''),
  phone: {
    ...asking(trk('Type the phone number with its digits, like 98250 44102.'), anyPhone),
    // Narrows what `anyPhone` reads to 6 to 20 digits, spaces, brackets, plus signs or hyphens.
    // Spaces count too: "12 345" fits, "12345" is one short and gives undefined. A value that is
    // not text passes through as it is.
    read: (raw: string) => {
      const text = anyPhone.read(raw)
      return typeof text === 'string' && !/^[\d+() -]{6,20}$/.test(text) ? undefined : text
    },
  },
  referredBy: words(trk('Referred by (doctor)'), 120),
  picked: other<readonly string[]>(trk('Tests')),
  typed: other<readonly TypedTest[]>(trk('Tests')),
  typedName: words(trk('A test not in the list'), 80),
  typedPaise: money(trk('Price')),
}

export const TEST_LIST = {
  tests: rows(trk('Tests'), {
    name: needed(words(trk('Test name'), 80)),
    sample: needed(words(trk('Sample'), 20)),
    ratePaise: needed(money(trk('Price'))),
    hours: atMost(999, whole(trk('Hours to report'))),
    unit: words(trk('Unit'), 20),
    range: words(trk('Normal range'), 60),
  }),
}
