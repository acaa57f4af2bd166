/*
 * Moves a garage's notes on a vehicle between a job and the boxes of a form. GARAGE_EXTRAS is the
 * table both directions share: garageExtrasOf fills the boxes from a job, and garageExtrasBody
 * reads them back and gives the values the job's own names. A new box therefore needs a row in the
 * table, a line in each of the two functions and a name in GarageBody.
 */
import { asking, capitals, choice, type Field, money, whole, words } from '#/desks/kit/rules/fields'
import { readTyped, type Typed, typedOf } from '#/desks/kit/rules/group'
import { tr, trk } from '#/i18n/tr'
import type { JobOrder } from '../../rules/jobOrder'
import { isClaimType, isPickupDrop, JOB_CLAIM_TYPES, JOB_PICKUP_DROP } from './jobCodes'

/**
 * Takes over a four-digit whole number field and replaces how it is read and what it asks. An
 * empty box reads as null, a wrong one as undefined, and the two must stay apart.
 */
const year: Field<number, string, 'whole'> = {
  ...whole(trk('Year'), 4),
  read: (raw) => {
    const text = raw.trim()
    if (text === '') return null
    // Comparing text works here because the pattern has already fixed the length at four digits:
    // "1949" sorts before "1950" and is refused, "2100" still passes.
    return /^\d{4}$/.test(text) && text >= '1950' && text <= '2100' ? Number(text) : undefined
  },
  ask: trk('Type the year as four digits, like 2019'),
}

/** What a garage notes of the vehicle, its insurance and who brings it. */
export const GARAGE_EXTRAS = {
  make: words(trk('Make'), 40),
  year,
  claimType: choice(trk('Claim type'), [['', trk('Not an insurance job')], ...JOB_CLAIM_TYPES], ''),
  policy: capitals(trk('Policy no.'), 40),
  surveyor: words(trk('Surveyor'), 80),
  share: asking(
    trk('Type what the insurer pays in rupees, like 25000'),
    money(trk('Insurer pays (₹)')),
  ),
  pickupDrop: choice(
    trk('Pick-up and drop'),
    [['', trk('Customer brings it and takes it')], ...JOB_PICKUP_DROP],
    '',
  ),
  pickupAddress: words(trk('Pick-up / drop address'), 200),
} as const

export type GarageExtras = Typed<typeof GARAGE_EXTRAS>

/**
 * A claim or pick-up code that the tables do not know opens as the blank choice, which
 * garageExtrasBody turns into null.
 */
export const garageExtrasOf = (job: JobOrder | undefined): GarageExtras =>
  typedOf(GARAGE_EXTRAS, {
    make: job?.vehicleMake,
    year: job?.vehicleYear,
    claimType: isClaimType(job?.claimType) ? job.claimType : '',
    policy: job?.policyNo,
    surveyor: job?.surveyorName,
    share: job?.insurerSharePaise,
    pickupDrop: isPickupDrop(job?.pickupDrop) ? job.pickupDrop : '',
    pickupAddress: job?.pickupAddress,
  })

export type GarageBody = Partial<
  Pick<
    JobOrder,
    | 'vehicleMake'
    | 'vehicleYear'
    | 'policyNo'
    | 'surveyorName'
    | 'claimType'
    | 'insurerSharePaise'
    | 'pickupDrop'
    | 'pickupAddress'
  >
>

/** What is sent, with null for what is empty, or what is wrong with it, translated. */
export function garageExtrasBody(extras: GarageExtras): {
  body: GarageBody
  problem: string | null
} {
  const { values, problem } = readTyped(GARAGE_EXTRAS, extras)
  // One wrong box empties the whole body, so half-read values cannot be sent.
  if (problem !== null) return { body: {}, problem: tr(problem) }
  return {
    problem: null,
    body: {
      vehicleMake: values.make,
      vehicleYear: values.year,
      policyNo: values.policy,
      surveyorName: values.surveyor,
      claimType: values.claimType || null,
      insurerSharePaise: values.share,
      pickupDrop: values.pickupDrop || null,
      pickupAddress: values.pickupAddress,
    },
  }
}
