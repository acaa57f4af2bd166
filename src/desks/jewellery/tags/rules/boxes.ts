/*
 * Describes the boxes of the two tag forms: which fields there are, how each is read and which
 * must be filled in. The forms take their types and labels from here, and the values go on to the
 * client functions under the same keys, so renaming a key means renaming it there too. Labels are
 * marked with trk and kept as English text, which is also the key of their translations.
 */
import { capitals, grams, needed, other, words } from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import { trk } from '#/i18n/tr'

/**
 * The most rows AddPieces lets into one form. Exactly 100 is allowed.
 */
export const MOST_PIECES = 100

/**
 * Only the ornament and the tag number are needed. The weights are each optional by themselves,
 * because a user may type gross and stones or the net weight alone; no rule here ties them
 * together.
 */
export const NEW_PIECES = {
  productId: needed(other<string>(trk('Ornament'))),
  tags: rows(trk('Pieces'), {
    tagNo: needed(capitals(trk('Tag no.'), 30)),
    grossWt: grams(trk('Gross g')),
    stoneWt: grams(trk('Stones g')),
    netWt: grams(trk('Net g')),
    huid: capitals(trk('HUID'), 6),
    tray: words(trk('Tray or counter'), 40),
  }),
}

/**
 * The same box as tray in the rows above, with the same label and limit. Change both together, or
 * a tray that can be typed for a new piece may not be accepted when a piece is moved.
 */
export const MOVE = { tray: words(trk('Tray or counter'), 40) }
