import type { Body, Values } from '#/desks/kit/rules/form'
import type { JobBody, NewJob } from '../../client'
import { damageMarksBody } from '../../garage/rules/damage'
import { garageExtrasBody } from '../../garage/rules/garageExtras'
import { labourExtrasBody } from '../../garage/rules/labourExtras'
import { eventBody } from '../../kinds/rules/event'
import { materialsBody } from '../../kinds/rules/materials'
import { printBody } from '../../kinds/rules/print'
import { tailorBody } from '../../kinds/rules/tailor'
import type { JobBoxes } from '../../rules/jobBoxes'
import type { JobFields } from './fields'
import { linesOfParts } from './jobParts'
import { recordOfRows } from './measurements'

type Sent = Body<JobFields, 'PATCH /job-orders/{id}'>
type FieldName = keyof JobFields

type Written = {
  [Name in FieldName]?: (value: NonNullable<Values<JobFields>[Name]>, promised: string) => JobBody
}

/** What is not sent under its own name: a group of boxes has several. */
const WRITTEN: Written = {
  customer: ({ serverId }) => ({ contactId: serverId }),
  fuelLevel: (code) => ({ fuelLevel: code || null }),
  garage: (extras) => garageExtrasBody(extras).body,
  labour: (extras) => labourExtrasBody(extras).body,
  damageMarks: (marks) => ({ damageMarks: damageMarksBody(marks) }),
  measurements: (rows) => ({ measurements: recordOfRows(rows).value }),
  tailor: (form, promised) => tailorBody(form, promised).body,
  print: (form) => printBody(form).body,
  event: (form, promised) => eventBody(form, promised).body,
  materials: (rows) => ({ materials: materialsBody(rows).materials }),
  parts: (parts) => {
    const lines = linesOfParts(parts)
    return lines.ok ? { lines: lines.value } : {}
  },
}

/** The boxes that only some trades have. */
const ONLY_FOR: Readonly<Partial<Record<FieldName, keyof JobBoxes>>> = {
  lockCode: 'isRepair',
  warrantyDays: 'isRepair',
  dataWaiver: 'isRepair',
  kmReading: 'isGarage',
  fuelLevel: 'isGarage',
  insurerName: 'isGarage',
  insuranceClaimNo: 'isGarage',
  garage: 'isGarage',
  labour: 'isGarage',
  damageMarks: 'isGarage',
  measurements: 'isTailoring',
  tailor: 'isTailoring',
  print: 'isPrint',
  event: 'isEvent',
  materials: 'usesMaterials',
}

/** What the form holds, or what was changed in it, as the server knows it. */
export function bodyOfJob(sent: Sent, boxes: JobBoxes, promised: string): JobBody {
  const parts = (Object.keys(sent) as FieldName[]).map((name) => {
    const only = ONLY_FOR[name]
    if (only && !boxes[only]) return {}
    const value = sent[name]
    // Each function takes what its own field holds.
    const write = WRITTEN[name] as ((value: unknown, promised: string) => JobBody) | undefined
    return write && value != null ? write(value, promised) : { [name]: value }
  })
  return Object.assign({}, ...parts)
}

/** A new job has a customer, an item and a problem: the form saves none without them. */
export const newJobOf = (sent: Sent, values: Values<JobFields>, boxes: JobBoxes): NewJob => ({
  ...bodyOfJob(sent, boxes, values.dueDate ?? ''),
  contactId: values.customer?.serverId ?? '',
  itemName: values.itemName ?? '',
  problem: values.problem ?? '',
})
