/*
 * Fixes the order of the job parts. The job screen merges their answers in this order, so for a
 * field that two parts give, the later one wins.
 */
import { eventPart } from './event'
import { garagePart } from './garage'
import type { JobPart } from './JobPart'
import { materialsPart } from './materials'
import { printPart } from './print'
import { repairPart } from './repair'
import { tailorPart } from './tailor'

export const JOB_PARTS: readonly JobPart[] = [
  repairPart,
  garagePart,
  tailorPart,
  eventPart,
  printPart,
  materialsPart,
]
