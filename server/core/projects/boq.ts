import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { lineSubtotalPaise } from '#/billing/units'
import { BOQ_TEXT_MAX } from '#/desks/projects/rules/boqRows'
import { BOQ_UNITS, type BoqUnit, measureMilli, milliText } from '#/desks/projects/rules/measures'
import { MOST_PAISE } from '#/billing/mostPaise'
import { STATES } from '#/masters/parties/rules/states'
import { text } from '../../frame/input'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { billedOn, linesMeasured, raBillsOf } from './raBills'

/** One line of work, as it was agreed. */
export interface BoqEntry {
  id: string
  lineNo: number
  description: string
  unit: BoqUnit
  contractQty: string
  ratePaise: number
  /** What it is billed as; null for the works contract that every shop has. */
  serviceItemId: string | null
  /** Where that is not the project's. */
  siteStateCode: string | null
  /** One that was left out stays: measurements name it. */
  isActive: boolean
  /** The order that brought it: only another one changes it. */
  variationId: string | null
}

interface Boq {
  lines: readonly BoqEntry[]
}

/** By the id of the project: whoever types rates does not get in the way of whoever puts it on hold. */
export const boqs = (shop: Shop): Records<Boq> =>
  shop.records<Boq>('contractBoq', 'Bill of quantities')

export const boqOf = (shop: Shop, projectId: string): readonly BoqEntry[] =>
  boqs(shop).find(projectId)?.lines ?? []

export const writeBoq = (shop: Shop, projectId: string, lines: readonly BoqEntry[]): void =>
  void boqs(shop).put(projectId, { lines }, { lines })

const lineValuePaise = ({
  contractQty,
  ratePaise,
}: Pick<BoqEntry, 'contractQty' | 'ratePaise'>): number =>
  lineSubtotalPaise(measureMilli(contractQty) ?? 0, ratePaise)

export const boqTotalPaise = (lines: readonly BoqEntry[]): number =>
  lines.filter(({ isActive }) => isActive).reduce((sum, line) => sum + lineValuePaise(line), 0)

const optional = text(100).nullish()

export const boqInput = z.object({
  lines: z
    .array(
      z.object({
        id: optional,
        /** The id that a phone gives a new line, by which it may be measured before it was sent. */
        newId: optional,
        description: z.string().trim().max(BOQ_TEXT_MAX),
        unit: z.enum(BOQ_UNITS),
        contractQty: z.string(),
        ratePaise: z.int(),
        serviceItemId: optional,
        siteStateCode: z.string().nullish(),
      }),
    )
    .max(1000),
})

type SentLine = z.output<typeof boqInput>['lines'][number]

/** Takes the bill of quantities as it was typed, whole: what is left out of it is no longer measured. */
export function saveBoq(shop: Shop, projectId: string, sent: readonly SentLine[]): void {
  const before = boqOf(shop, projectId)
  const known = new Map(before.map((line) => [line.id, line]))
  const raBills = raBillsOf(shop, projectId)
  const [measured, billed] = [linesMeasured(raBills), billedOn(shop, raBills)]
  const seen = new Set<string>()

  const lines = sent.map((line, at): BoqEntry => {
    const no = at + 1
    const id = line.id ?? line.newId ?? randomUUID()
    // A new line may come again, from a phone whose first answer got lost.
    const old = known.get(id)
    if (line.id && !old) {
      refuse(422, 'BOQ_LINE', `Line ${no}: this BOQ line is not in this project`)
    }
    if (seen.has(id)) refuse(422, 'BOQ_LINE', `Line ${no}: this BOQ line is listed twice`)
    seen.add(id)
    const entry: BoqEntry = {
      id,
      lineNo: no,
      description: line.description,
      unit: line.unit,
      contractQty: milliText(measureMilli(line.contractQty.trim()) ?? 0),
      ratePaise: line.ratePaise,
      serviceItemId: line.serviceItemId ?? null,
      siteStateCode: line.siteStateCode || null,
      isActive: true,
      variationId: old?.variationId ?? null,
    }
    checkTyped(entry)
    if (old) checkChange(old, entry, measured.has(id) ? (billed.get(id) ?? 0) : null)
    return entry
  })

  const left = before.filter(({ id }) => !seen.has(id))
  for (const { id, description, isActive, variationId } of left) {
    if (!isActive) continue
    if (measured.has(id)) {
      refuse(
        409,
        'BOQ_BILLED',
        `"${description}" is on an RA bill and cannot be left out of the bill of quantities`,
      )
    }
    if (variationId) {
      refuse(
        409,
        'BOQ_VARIATION',
        `"${description}" came from a variation order and cannot be left out of the bill of quantities`,
      )
    }
  }
  writeBoq(shop, projectId, [...lines, ...left.map((line) => ({ ...line, isActive: false }))])
}

function checkTyped(line: BoqEntry): void {
  const { lineNo: no, description, contractQty, ratePaise, siteStateCode } = line
  if (!description) refuse(422, 'BOQ_LINE', `Line ${no}: say what the work is`)
  if (!measureMilli(contractQty)) {
    refuse(422, 'BOQ_LINE', `Line ${no}: the contract quantity must be more than 0`)
  }
  if (ratePaise <= 0) refuse(422, 'BOQ_LINE', `Line ${no}: the rate must be more than ₹0`)
  if (lineValuePaise(line) > MOST_PAISE) {
    refuse(
      422,
      'BOQ_LINE',
      `Line ${no}: check the quantity and the rate, together they are too much`,
    )
  }
  if (siteStateCode && !STATES.some(([code]) => code === siteStateCode)) {
    refuse(422, 'BOQ_LINE', `Line ${no}: that is not a state code`)
  }
}

/** What was billed was billed at its rate, and what a client has ordered is not changed by typing. */
function checkChange(old: BoqEntry, line: BoqEntry, billedMilli: number | null): void {
  const { lineNo: no } = line
  const { description: name } = old
  const isSame = (...fields: (keyof BoqEntry)[]) => fields.every((it) => old[it] === line[it])
  if (old.variationId && !isSame('contractQty', 'ratePaise', 'unit')) {
    refuse(
      409,
      'BOQ_VARIATION',
      `Line ${no}: "${name}" came from a variation order - its quantity, rate and unit change only by another variation order`,
    )
  }
  if (billedMilli === null) return
  if (!isSame('unit')) {
    refuse(
      409,
      'BOQ_BILLED',
      `Line ${no}: "${name}" is already billed - its unit (${old.unit}) cannot change (add a new line for the new unit)`,
    )
  }
  if (!isSame('ratePaise', 'serviceItemId')) {
    refuse(
      409,
      'BOQ_BILLED',
      `Line ${no}: "${name}" is already billed - its rate and service cannot change (add a new line for the new rate)`,
    )
  }
  if (!isSame('siteStateCode')) {
    refuse(
      409,
      'BOQ_BILLED',
      `Line ${no}: "${name}" is already billed - its site state cannot change (add a new line for the other state)`,
    )
  }
  if ((measureMilli(line.contractQty) ?? 0) < billedMilli) {
    refuse(
      409,
      'BOQ_BILLED',
      `Line ${no}: the contract quantity cannot be less than the ${milliText(billedMilli)} already billed`,
    )
  }
}
