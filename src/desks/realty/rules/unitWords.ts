/*
 * Puts units and stages into words for the screen: the name of a unit, its status tag and the GST
 * of a stage. It also lines up the stages of all units that are still to be billed.
 */
import { tr, trc, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { GstTreatment, RealtyStage, RealtyUnit } from '../types'

/** "Shanti Heights A · 402" */
export const nameOfUnit = ({
  projectName,
  block,
  unitNo,
}: Pick<RealtyUnit, 'projectName' | 'block' | 'unitNo'>): string =>
  `${[projectName, block].filter(Boolean).join(' ')} · ${unitNo}`

export const STATUS_WORDS: Readonly<Record<RealtyUnit['status'], string>> = {
  AVAILABLE: trk('Available'),
  BOOKED: trk('Booked'),
  POSSESSED: trk('Handed over'),
}

/**
 * A booked unit and one handed over have the same tone; only the label tells them apart.
 */
export const statusTag = ({ status }: Pick<RealtyUnit, 'status'>): DocTag => ({
  label: trc('realty', STATUS_WORDS[status]),
  tone: status === 'AVAILABLE' ? 'off' : 'wait',
})

const GST_WORDS: Readonly<Record<GstTreatment, string>> = {
  OUTSIDE: trk('No GST'),
  AFFORDABLE: trk('GST 1% (affordable)'),
  RESIDENTIAL: trk('GST 5%'),
  STANDARD: trk('GST at the rate book rate'),
}

/**
 * No words while the treatment is empty, as it is until somebody has worked it out.
 */
export const gstWord = ({ treatment }: RealtyStage['gst']): string =>
  treatment ? tr(GST_WORDS[treatment]) : ''

/**
 * A stage does not say which unit it belongs to, so the two travel together.
 */
export interface StageDue {
  unit: RealtyUnit
  stage: RealtyStage
}

/**
 * Days are compared as text, so a stage without one comes after "2026-12-31".
 */
const dayOf = ({ stage }: StageDue): string => stage.dueOn || '9999'

/** What is still to be billed of all units, the oldest due first. */
export const stageDues = (units: readonly RealtyUnit[]): StageDue[] =>
  units
    .flatMap((unit) =>
      unit.stages.filter(({ status }) => status === 'PENDING').map((stage) => ({ unit, stage })),
    )
    .sort((a, b) => (dayOf(a) < dayOf(b) ? -1 : dayOf(a) > dayOf(b) ? 1 : 0))
