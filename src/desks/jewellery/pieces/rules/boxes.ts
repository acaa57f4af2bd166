/*
 * Declares the boxes of the desk's forms as plain data: each entry wraps its label in the rules
 * its value must meet, and the forms read them by key. The memo and the hallmarking batch share
 * the same note and list of pieces, so a change to either constant reaches both forms.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import {
  aboveZero,
  asking,
  capitals,
  choice,
  day,
  grams,
  needed,
  other,
  quantity,
  rupees,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import type { PickedPiece } from './pickedPiece'

/**
 * An empty list of pieces is answered with this sentence, which useWaitingPiece repeats word for
 * word.
 */
const PIECES = asking(
  trk('Add at least one piece.'),
  needed(other<readonly PickedPiece[]>(trk('Pieces'))),
)
const NOTE = words(trk('Note (optional)'), 300)

export const NEW_MEMO = {
  customer: needed(other<PartyPick>(trk('Customer'))),
  dueOn: day(trk('Due back by')),
  notes: NOTE,
  pieces: PIECES,
}

export const NEW_BATCH = {
  centre: needed(words(trk('Hallmarking centre'), 120)),
  chargePerPieceRs: rupees(trk('Charge a piece')),
  notes: NOTE,
  pieces: PIECES,
}

/** One piece on its way to the list. */
export const TYPED_PIECE = {
  tagNo: capitals(trk('Tag no. (from the tag register)'), 30),
  description: words(trk('Piece, e.g. Ring'), 120),
  purity: capitals(trk('Purity'), 10),
  netG: grams(trk('Net grams')),
}

/**
 * Each choice pairs the code that is kept with the words shown for it. For the lab, the empty code
 * is an answer of its own: no certificate.
 */
export const NEW_STONE = {
  kind: choice(
    '',
    [
      ['DIAMOND', trk('Diamond')],
      ['RUBY', trk('Ruby')],
      ['EMERALD', trk('Emerald')],
      ['SAPPHIRE', trk('Sapphire')],
      ['PEARL', trk('Pearl')],
      ['OTHER', trk('Other stone')],
    ],
    'DIAMOND',
  ),
  shape: words(trk('Shape, e.g. Round'), 20),
  carats: needed(asking(trk('Type the weight in carats, like 0.52.'), quantity(trk('Carats')))),
  pieces: aboveZero(whole(trk('Pieces'), 6)),
  colour: words(trk('Colour'), 12),
  clarity: words(trk('Clarity'), 12),
  cut: words(trk('Cut'), 12),
  lab: choice(
    '',
    [
      ['', trk('No certificate')],
      ['IGI', trk('IGI')],
      ['GIA', trk('GIA')],
      ['SGL', trk('SGL')],
      ['HRD', trk('HRD')],
      ['OTHER', trk('Other lab')],
    ],
    '',
  ),
  certNo: words(trk('Certificate no.'), 30),
  costRs: rupees(trk('Cost')),
  notes: words(trk('Note (optional)'), 200),
}
