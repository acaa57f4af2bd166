/*
 * Reads the warranty and next-service boxes of a garage job and puts their numbers into words.
 * LABOUR_EXTRAS joins each box to its upper limit from repairTerms; labourExtrasOf fills the boxes
 * from a job and labourExtrasBody reads them back under the job's names. The two text functions
 * take the translator of a paper, or the app's own when none is passed.
 */
import { asking, atMost, whole } from '#/desks/kit/rules/fields'
import { readTyped, type Typed, typedOf } from '#/desks/kit/rules/group'
import { pluralS } from '#/i18n/pluralS'
import type { PaperLanguage } from '#/i18n/languageOf'
import { tr, trf as shown, trk } from '#/i18n/tr'
import type { JobOrder } from '../../rules/jobOrder'
import {
  LABOUR_WARRANTY_MAX_KM,
  NEXT_AFTER_KM_MAX,
  NEXT_AFTER_MONTHS_MAX,
  REPAIR_WARRANTY_MAX_DAYS,
} from './repairTerms'

/** The warranty on a garage's labour, and when the next service is due. */
export const LABOUR_EXTRAS = {
  warrantyDays: asking(
    trk('Labour warranty: a whole number of days, up to 3650'),
    atMost(REPAIR_WARRANTY_MAX_DAYS, whole(trk('Labour warranty (days)'), 4)),
  ),
  warrantyKm: asking(
    trk('Labour warranty: a whole number of km, up to 100000'),
    atMost(LABOUR_WARRANTY_MAX_KM, whole(trk('Labour warranty (km)'), 6)),
  ),
  afterKm: asking(
    trk('Next service after: a whole number of km, up to 200000'),
    atMost(NEXT_AFTER_KM_MAX, whole(trk('Next service after (km)'), 6)),
  ),
  afterMonths: asking(
    trk('Next service after: a whole number of months, up to 60'),
    atMost(NEXT_AFTER_MONTHS_MAX, whole(trk('Next service after (months)'), 2)),
  ),
} as const

export type LabourExtras = Typed<typeof LABOUR_EXTRAS>

/**
 * A stored 0 opens as an empty box, just like null. A 0 that someone types is still sent as 0.
 */
export const labourExtrasOf = (job: JobOrder | undefined): LabourExtras =>
  typedOf(LABOUR_EXTRAS, {
    warrantyDays: job?.warrantyDays || null,
    warrantyKm: job?.warrantyKm || null,
    afterKm: job?.nextAfterKm || null,
    afterMonths: job?.nextAfterMonths || null,
  })

export type LabourBody = Partial<
  Pick<JobOrder, 'warrantyDays' | 'warrantyKm' | 'nextAfterKm' | 'nextAfterMonths'>
>

/** What is sent, with null for what is empty, or what is wrong with it, translated. */
export function labourExtrasBody(extras: LabourExtras): {
  body: LabourBody
  /**
   * The body is filled from the read values even when there is a problem, unlike in
   * garageExtrasBody, so a caller has to look at this first.
   */
  problem: string | null
} {
  const { values, problem } = readTyped(LABOUR_EXTRAS, extras)
  const { warrantyDays, warrantyKm, afterKm: nextAfterKm, afterMonths: nextAfterMonths } = values
  return {
    body: { warrantyDays, warrantyKm, nextAfterKm, nextAfterMonths },
    problem: problem && tr(problem),
  }
}

/**
 * Asking for the translator alone lets a caller pass a whole paper language or a bare object with
 * trf.
 */
type Words = Pick<PaperLanguage, 'trf'>

/** @param till the last day, as people read it */
export function labourWarrantyText(
  days: number | null | undefined,
  km: number | null | undefined,
  till: string | null | undefined,
  { trf }: Words = { trf: shown },
): string | null {
  // Gives the translator a plain string. The branches test `till` itself, so an empty day is left
  // out of the sentence just as null is.
  const end = till ?? ''
  // A 0 counts as no limit: 30 days with 0 km falls through to the sentence about days.
  if (days && km) {
    return till
      ? trf(
          '{0} days or {1} km, whichever comes first, from the day it is handed back (till {2})',
          days,
          km,
          end,
        )
      : trf('{0} days or {1} km, whichever comes first, from the day it is handed back', days, km)
  }
  if (days) {
    return till
      ? trf('{0} days, from the day it is handed back (till {1})', days, end)
      : trf('{0} days, from the day it is handed back', days)
  }
  // Reached without days. With no km either there is no warranty to speak of, and null lets the
  // caller leave the sentence out.
  if (!km) return null
  return till
    ? trf('{0} km, from the day it is handed back (till {1})', km, end)
    : trf('{0} km, from the day it is handed back', km)
}

/** When the vehicle should come again, counted from the day and the reading of this service. */
export const nextServiceText = (
  afterKm: number | null | undefined,
  afterMonths: number | null | undefined,
  { trf }: Words = { trf: shown },
): string | null =>
  [
    afterKm ? trf('after {0} km', afterKm) : null,
    afterMonths ? trf('after {0} month{1}', afterMonths, pluralS(afterMonths)) : null,
  ]
    .filter(Boolean)
    .join(' · ') || null
