/*
 * Declares the boxes of three forms: receiving rolls, cutting one, and setting the cut rules. Each
 * entry joins a label to the rule by which the typed text is read, and the forms reach it by its
 * key. `RollList` also takes its words for a roll's kind from `RECEIPT`, so a change to those
 * choices shows there too.
 */
import { asking, choice, needed, percent, quantity, words } from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import { item } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import { measure } from '../rules/quantity'

/**
 * Shared by the number and the length, so it has to name both.
 */
const ROLL_ASK = trk('Each roll needs a number and its length in metres (up to 3 decimals)')
const LENGTH_ASK = trk('Enter the length in metres (up to 3 decimals)')
const RATE_ASK = trk('Enter the agent rate as a percentage')

export const RECEIPT = {
  productId: needed(item(trk('Fabric')), trk('Pick the fabric')),
  supplierName: words(trk('Supplier'), 140),
  unitKind: choice(
    '',
    [
      ['THAN', trk('Than')],
      ['TAKA', trk('Taka')],
      ['ROLL', trk('Roll')],
    ],
    'THAN',
  ),
  rolls: rows(
    trk('Cloth rolls'),
    {
      rollNo: needed(words(trk('Roll no.'), 40), ROLL_ASK),
      length: needed(asking(ROLL_ASK, measure(trk('Metres'))), ROLL_ASK),
      shade: words(trk('Shade'), 60),
      dyeLot: words(trk('Dye lot'), 60),
    },
    {},
    // The next roll begins with the shade and the lot of the one above it.
    ['rollNo', 'length'],
  ),
}

export const CUT = {
  length: needed(asking(LENGTH_ASK, measure(trk('Length cut (metres)'))), LENGTH_ASK),
}

/**
 * The two lengths use `quantity` and not `measure`, because `measure` refuses zero, and 0 is a
 * proper step here.
 */
export const RULES = {
  cutStepMetres: quantity(trk('Round a cut to (metres, 0 = as measured)')),
  cutMode: choice(
    '',
    [
      ['UP', trk('Up to the next step')],
      ['NEAREST', trk('To the nearest step')],
    ],
    'UP',
  ),
  fentBelowMetres: quantity(trk('Remnant (fent) below (metres)')),
  agentRateBps: needed(asking(RATE_ASK, percent(trk('New agent starts at (%)'))), RATE_ASK),
}
