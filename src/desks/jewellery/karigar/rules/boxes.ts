/*
 * Describes the boxes for starting a karigar job, giving metal and taking ornaments back. The keys
 * are the names under which a form holds its values, and the helpers around them add the label,
 * the limits and whether an answer is needed.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import {
  asking,
  asText,
  capitals,
  choice,
  day,
  grams,
  needed,
  other,
  percent,
  rupees,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { METAL } from '#/desks/jewellery/rules/metals'
import { trk } from '#/i18n/tr'

export const NEW_JOB = {
  karigar: needed(other<PartyPick>(trk('Karigar'))),
  title: needed(words(trk('What to make, e.g. Mangalsutra set'), 120)),
  metal: METAL,
  purity: needed(capitals(trk('Purity'), 10)),
  wastageAllowedPct: asText(percent(trk('Wastage allowed %'))),
  labourMode: choice(
    '',
    [
      ['PER_GRAM', trk('Labour a gram')],
      ['PER_PIECE', trk('Labour a piece')],
    ],
    'PER_GRAM',
  ),
  gstKind: choice(
    '',
    [
      ['METAL', trk('Gold, silver, platinum: 5 %')],
      ['DIAMOND', trk('Diamonds: 1.5 %')],
      ['NONE', trk('Karigar not registered: no GST')],
    ],
    'METAL',
  ),
  labourRateRs: asking(
    trk('Type the labour rate in rupees, like 350 or 350.50.'),
    rupees(trk('Labour rate')),
  ),
  dueOn: day(trk('Due on')),
}

/** Old gold, and what had left the stock before, would leave it twice. */
export const NO_STOCK = 'NONE'

/**
 * Because barId is needed, leaving it open stops the form with its own message. Metal that comes
 * from no stock item has to be said so by a choice, not by silence.
 */
export const GIVEN = {
  barId: needed(
    other<string>(trk('Taken off the stock of')),
    trk('Choose where the metal comes from.'),
  ),
  weightG: needed(grams(trk('Grams given'))),
}

/**
 * None of these is needed by itself, so metal can be written down as returned without an ornament,
 * and an ornament without returned metal.
 */
export const TAKEN_BACK = {
  description: words(trk('What came back'), 120),
  pieces: whole(trk('Pieces'), 6),
  netG: grams(trk('Net grams')),
  scrapG: grams(trk('Metal returned g')),
}
