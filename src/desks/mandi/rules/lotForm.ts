import { trk } from '#/i18n/tr'
import type { MandiLotBody } from '../types/lots'
import type { ArrivalStart } from './arrivalStart'
import { moistureProblem, sampleCutProblem } from './lotChecks'
import { lotWeightProblem } from './lotRules'
import { netAfterTare, tareProblem } from './tare'

/** An arrival as it is typed. */
export interface LotDraft {
  farmer: { serverId: string; name: string } | null
  produce: { id: string; name: string; unit: string } | null
  day: string
  bags: string
  gross: string
  tare: string
  net: string
  vehicleNo: string
  /** Of a saved vehicle; empty for one that was typed. */
  vehicleId: string
  driver: string
  driverPhone: string
  moisture: string
  sampleCut: string
  grade: string
  notes: string
}

export const newLot = (today: string, start?: ArrivalStart): LotDraft => ({
  farmer: start?.farmer ? { serverId: start.farmer.id, name: start.farmer.name } : null,
  produce: start?.produce ?? null,
  day: today,
  bags: start?.bags ?? '',
  net: start?.net ?? '',
  gross: '',
  tare: '',
  vehicleNo: '',
  vehicleId: '',
  driver: '',
  driverPhone: '',
  moisture: '',
  sampleCut: '',
  grade: '',
  notes: '',
})

const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

/** What was sent of a lot, or what the server gives of one, back in its boxes. */
export const textsOfLot = (
  lot: Readonly<Record<string, unknown>>,
): Omit<LotDraft, 'farmer' | 'produce' | 'day'> => ({
  bags: textOf(lot['bags']),
  gross: textOf(lot['grossQty']),
  tare: textOf(lot['tarePerBagGm'] || ''),
  net: textOf(lot['netQty']),
  vehicleNo: textOf(lot['vehicleNo']),
  vehicleId: textOf(lot['vehicleId']),
  driver: textOf(lot['driverName']),
  driverPhone: textOf(lot['driverPhone']),
  moisture: textOf(lot['moisturePct']),
  sampleCut: textOf(lot['sampleCut']),
  grade: textOf(lot['grade']),
  notes: textOf(lot['notes']),
})

/** What follows from the typed texts. */
export interface LotFacts {
  bags: number
  tareGrams: number
  /** Typed, or worked out from the gross weight and the bags. */
  net: string
  /** Of the empty bags, while they are taken off. */
  bardana: string | null
  hasUnit: boolean
  problems: {
    tare: string | null
    weight: string | null
    moisture: string | null
    sampleCut: string | null
  }
}

export function factsOf(draft: LotDraft): LotFacts {
  const unit = draft.produce?.unit.trim() ?? ''
  const bags = Number(draft.bags.trim() || 0)
  const [tareText, gross] = [draft.tare.trim(), draft.gross.trim()]
  // Anything but digits fails the check of the tare.
  const tareGrams = tareText === '' || /^\d+$/.test(tareText) ? Number(tareText) : -1
  const taken = netAfterTare(gross, bags, tareGrams, unit)
  const net = taken?.netText ?? draft.net.trim()
  return {
    bags,
    tareGrams,
    net,
    bardana: taken?.bardanaText ?? null,
    hasUnit: draft.produce === null || unit !== '',
    problems: {
      tare: tareProblem(tareGrams, bags, gross, unit),
      weight: net || gross ? lotWeightProblem(net, gross || null, bags) : null,
      moisture: moistureProblem(draft.moisture.trim()),
      sampleCut: sampleCutProblem(draft.sampleCut.trim(), net),
    },
  }
}

/** The field and the sentence of the first thing that keeps a lot from being saved; {0} is its produce. */
export function firstProblem(
  draft: LotDraft,
  facts: LotFacts,
): [title: string, text: string] | null {
  const { tare, weight, moisture, sampleCut } = facts.problems
  if (!draft.farmer) return [trk('Farmer'), trk('The farmer who brought the lot (a supplier)')]
  if (moisture) return [trk('Moisture (%)'), moisture]
  if (sampleCut) return [trk('Sample cut (kasar)'), sampleCut]
  if (!draft.produce) {
    return [trk('Produce'), trk('What the lot is, in the unit it is weighed and sold in')]
  }
  if (!facts.hasUnit) return [trk('Produce'), NO_UNIT]
  if (tare) return [trk('Tare per bag (grams)'), tare]
  if (weight || !facts.net) {
    return [trk('Net weight'), weight ?? trk('Type the net weight (up to 3 places)')]
  }
  return null
}

export const NO_UNIT = trk('Give {0} a unit (KGS or QTL) first: the lot is weighed and sold in it.')

/** What is sent. An emptied box is sent as emptied. */
export function lotBody(draft: LotDraft, facts: LotFacts): Omit<MandiLotBody, 'arrivalDate'> {
  return {
    contactId: draft.farmer?.serverId ?? '',
    productId: draft.produce?.id ?? '',
    bags: facts.bags,
    netQty: facts.net,
    grossQty: draft.gross.trim(),
    vehicleNo: draft.vehicleNo.trim().toUpperCase(),
    notes: draft.notes.trim(),
    moisturePct: draft.moisture.trim(),
    sampleCut: draft.sampleCut.trim(),
    grade: draft.grade.trim(),
    tarePerBagGm: facts.tareGrams,
    driverName: draft.driver.trim(),
    driverPhone: draft.driverPhone.trim(),
    vehicleId: draft.vehicleId,
  }
}
