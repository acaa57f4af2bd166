/*
 * Describes the fields of the care forms: planning visits, opening a plan, recording a visit and
 * listing procedures. The keys are the names by which the screens draw the boxes and read the
 * values, so renaming one means changing those too.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  lines,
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
import { LONGEST_STEP, MOST_TIMES, SPECIES, type Species } from './plan'

/**
 * The messages spell out 365 and 40, so a change to LONGEST_STEP or MOST_TIMES needs its message
 * changed as well.
 */
export const VISITS = {
  procedure: words(trk('Procedure'), 120),
  ratePaise: money(trk('Price')),
  toothNo: words(trk('Tooth'), 20),
  startOn: day(trk('First day')),
  everyDays: asking(
    trk('Type 1 to 365 days.'),
    atMost(LONGEST_STEP, aboveZero(whole(trk('Every (days)')))),
  ),
  times: asking(
    trk('Type 1 to 40 times.'),
    atMost(MOST_TIMES, aboveZero(whole(trk('How many times')))),
  ),
}

export const PLAN = {
  customer: other<PartyPick>(trk('Customer')),
  walkIn: words(trk('Or a walk-in name'), 120),
  phone: phone(trk('Phone'), 20),
  ageText: words(trk('person|Age'), 12),
  animalName: words(trk("Animal's name"), 80),
  species: choice<Species | ''>('', SPECIES, ''),
  breed: words(trk('Breed'), 60),
  diagnosis: words(trk('Problem'), 300),
  ...VISITS,
}

export const RECORDED = {
  plannedOn: day(trk('Planned for')),
  doneOn: day(trk('Done on')),
  toothNo: words(trk('Tooth'), 20),
  note: lines(trk('Treatment note'), 1000),
}

const anySac = words(trk('SAC code (optional)'), 6)

export const PROCEDURES = {
  procedures: rows(trk('Procedures'), {
    name: needed(words(trk('Procedure'), 120)),
    ratePaise: needed(money(trk('Price'))),
    sac: {
      ...asking(trk('A SAC code has six digits.'), anySac),
      // Has to follow the spread to replace the read that comes with it. Text such as 1234 gives
      // undefined, six digits pass, and a value that is not text, as for an empty box, is handed
      // on as it is.
      read: (raw: string) => {
        const text = anySac.read(raw)
        return typeof text === 'string' && !/^\d{6}$/.test(text) ? undefined : text
      },
    },
  }),
}
