import { z } from 'zod'
import { JOB_FUEL_LEVELS } from '#/auth/setup/rules/setupFacts'
import { JOB_CLAIM_TYPES, JOB_PICKUP_DROP } from '#/desks/jobs/garage/rules/jobCodes'
import { paise } from '../../frame/input'
import type { JobPart } from './JobPart'
import { optionalText, upTo } from './jobInput'

const codesOf = <Code extends string>(table: readonly (readonly [Code, string])[]) =>
  z.enum(table.map(([code]) => code) as [Code, ...Code[]]).nullish()

export const garageInput = {
  kmReading: upTo(9_999_999),
  fuelLevel: codesOf(JOB_FUEL_LEVELS),
  vehicleMake: optionalText(40),
  vehicleYear: z.int().min(1950).max(2100).nullish(),
  insurerName: optionalText(100),
  insuranceClaimNo: optionalText(40),
  policyNo: optionalText(40),
  surveyorName: optionalText(80),
  claimType: codesOf(JOB_CLAIM_TYPES),
  insurerSharePaise: paise.nullish(),
  pickupDrop: codesOf(JOB_PICKUP_DROP),
  pickupAddress: optionalText(200),
  warrantyDays: upTo(3650),
  warrantyKm: upTo(100_000),
  nextAfterKm: upTo(200_000),
  nextAfterMonths: upTo(60),
  damageMarks: z
    .array(z.object({ area: z.string(), kind: z.string(), note: z.string().optional() }))
    .nullish(),
}

export const garagePart: JobPart = {}
