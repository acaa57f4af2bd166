/*
 * Describes the boxes of the lot form, reckons the weights that follow from them, says why a lot
 * cannot be saved, and builds the body that is sent. The problem check and the body both take the
 * net weight from weightsOf, so what is checked is what is sent. Problems stay in English until
 * lotProblem translates them together with the label of their box. The body leaves out the arrival
 * day, which its type omits too.
 */
import {
  asking,
  capitals,
  day,
  lines,
  needed,
  other,
  phone,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Values } from '#/desks/kit/rules/form'
import { party, type PickedItem } from '#/desks/kit/rules/picks'
import { tr, trf, trk } from '#/i18n/tr'
import type { MandiLotBody } from '../types/lots'
import { moistureProblem, sampleCutProblem } from './lotChecks'
import { lotWeightProblem } from './lotRules'
import { netAfterTare, tareProblem } from './tare'

const NET = trk('Net weight')
const TARE = trk('Tare per bag (grams)')
const SAMPLE_CUT = trk('Sample cut (kasar)')

export const LOT = {
  contactId: needed(party(trk('Farmer')), trk('The farmer who brought the lot (a supplier)')),
  /** Whole, since the lot is weighed in its unit. */
  produce: needed(
    other<PickedItem>(trk('Produce')),
    trk('What the lot is, in the unit it is weighed and sold in'),
  ),
  arrivalDate: day(trk('Arrival day')),
  bags: whole(trk('Bags')),
  grossQty: quantity(trk('Gross weight')),
  tarePerBagGm: whole(TARE),
  netQty: quantity(NET),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  /** Of a saved vehicle; none for one that was typed. */
  vehicleId: words(''),
  driverName: words(trk('Driver'), 60),
  driverPhone: phone(trk('Driver phone'), 15),
  moisturePct: asking(trk('A percent from 0 to 100, like 12.5'), {
    ...quantity(trk('Moisture (%)')),
    // Undefined stands for text that is no percent, null for an empty box. " 12.5 " is read as
    // "12.5", while "7.25" has one decimal too many and gives undefined.
    read: (raw: string) => {
      const text = raw.trim()
      return moistureProblem(text) ? undefined : text || null
    },
  }),
  sampleCut: quantity(SAMPLE_CUT),
  grade: words(trk('Grade'), 20),
  notes: lines(trk('Notes'), 500),
}

export type LotTyped = Values<typeof LOT>

/** What follows from the weights, and what is wrong with them, in English. */
export function weightsOf(lot: LotTyped) {
  const { bags, tarePerBagGm: tare, grossQty, netQty, sampleCut, produce } = lot
  const [gross, unit] = [grossQty ?? '', produce?.unit ?? '']
  // A net reckoned from the tare wins over a typed one. The typed net counts when netAfterTare
  // gives no result, and an empty text stands for no net at all.
  const taken = netAfterTare(gross, bags ?? 0, tare, unit)
  const net = taken?.netText ?? netQty ?? ''
  return {
    net,
    /** What the empty bags weigh, while they are taken off. */
    bardana: taken?.bardanaText ?? null,
    tareProblem: tareProblem(tare, bags ?? 0, gross, unit),
    netProblem: net || gross ? lotWeightProblem(net, gross || null, bags) : null,
    cutProblem: sampleCutProblem(sampleCut ?? '', net),
  }
}

export const NO_UNIT = trk('Give {0} a unit (KGS or QTL) first: the lot is weighed and sold in it.')

/** Why a lot whose boxes can all be read is not saved. */
export function lotProblem(lot: LotTyped): string | null {
  // Comes before the weights, since both tare helpers in weightsOf are given the unit.
  if (lot.produce && !lot.produce.unit) return trf(NO_UNIT, lot.produce.name)
  const { net, ...weights } = weightsOf(lot)
  // The order decides which problem is told, as the first one found wins. With both weights empty
  // netProblem is null, so the last entry itself asks for the net weight.
  const wrong = [
    [TARE, weights.tareProblem],
    [SAMPLE_CUT, weights.cutProblem],
    [NET, weights.netProblem ?? (net ? null : trk('Type the net weight (up to 3 places)'))],
  ] as const
  const [label, problem] = wrong.find(([, one]) => one !== null) ?? []
  return label && problem ? `${tr(label)}: ${tr(problem)}` : null
}

/** What is sent. An emptied box is sent as emptied. */
export const lotBody = (lot: LotTyped): Omit<MandiLotBody, 'arrivalDate'> => ({
  contactId: lot.contactId ?? '',
  productId: lot.produce?.id ?? '',
  bags: lot.bags ?? 0,
  netQty: weightsOf(lot).net,
  grossQty: lot.grossQty ?? '',
  tarePerBagGm: lot.tarePerBagGm ?? 0,
  vehicleNo: lot.vehicleNo ?? '',
  vehicleId: lot.vehicleId ?? '',
  driverName: lot.driverName ?? '',
  driverPhone: lot.driverPhone ?? '',
  moisturePct: lot.moisturePct ?? '',
  sampleCut: lot.sampleCut ?? '',
  grade: lot.grade ?? '',
  notes: lot.notes ?? '',
})
