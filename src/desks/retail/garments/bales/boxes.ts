/*
 * Field rules for two forms: one packs a bale, the other sends bales on a lorry receipt.
 */
import { party } from '#/desks/kit/rules/picks'
import { capitals, lines, needed, other, words } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { goods } from '../rules/goods'
import { isMeasure } from '../rules/quantity'

/**
 * Shared by both required fields, so whichever one is missing, the message names the two together.
 */
const BOTH = trk('Enter the LR number and the transporter')

/**
 * The keys are the names under which BaleForm reads its fields and receives their values in
 * `send`.
 */
export const BALE = {
  contactId: party(trk('Buyer')),
  invoiceId: other<string>(trk('Bill (optional)')),
  godownId: other<string>(trk('GOODS LEAVE FROM')),
  lines: goods(
    {
      label: trk('Packing list'),
      none: trk('Add at least one item to the bale'),
      ask: trk('Each quantity is a number above zero'),
    },
    isMeasure,
  ),
  notes: lines(trk('Notes'), 300),
}

export const DISPATCH = {
  lrNo: needed(words(trk('LR no.'), 40), BOTH),
  transporterName: needed(words(trk('Transporter'), 140), BOTH),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  godownId: other<string>(trk('GOODS LEAVE FROM')),
}
