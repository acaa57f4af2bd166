/*
 * Keeps the variation orders of a project: extra items, and more or less of lines already in the
 * bill of quantities. An order stays a draft until the client's decision is entered, and while it
 * is one, its changes are shown at the present text and rate of their BOQ line. Approval rewrites
 * the bill of quantities and adds the order's value to the project; rejection touches neither.
 * Either way the lines are saved as they stood at that moment, and the order can no longer be
 * changed.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { MOST_PAISE } from '#/billing/mostPaise'
import { BOQ_TEXT_MAX } from '#/desks/projects/rules/boqRows'
import {
  BOQ_UNITS,
  type BoqUnit,
  measureMilli,
  milliText,
  signedMilli,
  variationValuePaise,
} from '#/desks/projects/rules/measures'
import type { VariationList, VariationOrder } from '#/desks/projects/types/site'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { type BoqEntry, boqOf, writeBoq } from './boq'
import { openProject, projects } from './projects'
import { billedOn, raBillsOf } from './raBills'

/** New work, or more or less of a line. What the line was called and cost stays, once it is decided. */
interface Line {
  kind: 'ADD' | 'CHANGE'
  /**
   * Null for an extra item, also after approval. The new BOQ line points back to the order through
   * its variationId.
   */
  boqLineId: string | null
  description: string
  unit: BoqUnit
  /**
   * For a change this is the difference and not the new quantity: -20 on a line of 100 leaves 80.
   */
  qty: string
  ratePaise: number
}

interface Order {
  projectId: string
  number: string
  status: 'DRAFT' | 'APPROVED' | 'REJECTED'
  orderedOn: string
  title: string
  reason: string | null
  clientRef: string | null
  lines: readonly Line[]
  /**
   * This and the two fields below stay null as long as the order is a draft.
   */
  decidedByName: string | null
  decidedOn: string | null
  decisionNote: string | null
}

export const orders = (shop: Shop): Records<Order> =>
  shop.records<Order>('variationOrder', 'Variation order')

/**
 * An extra item brings its own text, unit and rate. A change brings only its line and the
 * difference, as the rest is taken from the bill of quantities. Quantities come as free text and
 * the description may be empty here; linesOf refuses what is wrong and names the line.
 */
export const orderInput = z.object({
  orderedOn: day,
  title: text(200),
  reason: words(500).optional(),
  clientRef: words(80).optional(),
  lines: z
    .array(
      z.discriminatedUnion('kind', [
        z.object({
          kind: z.literal('ADD'),
          description: z.string().trim().max(BOQ_TEXT_MAX),
          unit: z.enum(BOQ_UNITS),
          qty: z.string(),
          ratePaise: paise,
        }),
        z.object({ kind: z.literal('CHANGE'), boqLineId: text(100), qty: z.string() }),
      ]),
    )
    .min(1)
    .max(200),
})
type Sent = z.output<typeof orderInput>

export const decisionInput = z.object({
  decision: z.enum(['APPROVED', 'REJECTED']),
  decidedByName: text(120),
  decidedOn: day,
  decisionNote: words(300).optional(),
})

/**
 * The quantity goes in with its sign, so more and less of a line are told apart. A text that
 * cannot be read counts as 0.
 */
const valueOf = ({ qty, ratePaise }: Pick<Line, 'qty' | 'ratePaise'>): number =>
  variationValuePaise(signedMilli(qty) ?? 0, ratePaise)

/**
 * Checks the lines against the present bill of quantities and stops at the first bad one, counted
 * from 1. It runs at each save of a draft, but approval makes its own checks, as the BOQ can
 * change in between.
 */
function linesOf(shop: Shop, projectId: string, sent: Sent['lines']): Line[] {
  const boq = boqOf(shop, projectId)
  return sent.map((line, at): Line => {
    const no = at + 1
    const milli = signedMilli(line.qty)
    // Catches both a text that is no quantity and a plain 0.
    if (!milli) return refuse(422, 'ORDER_LINE', `Line ${no}: type a quantity (it cannot be 0)`)
    // Written anew from the number, so that the same quantity is stored in the same form however
    // it was typed.
    const qty = milliText(milli)
    if (line.kind === 'CHANGE') {
      const old = boq.find(({ id }) => id === line.boqLineId)
      if (!old) {
        return refuse(
          422,
          'ORDER_LINE',
          `Line ${no}: pick the line of the bill of quantities the change is on`,
        )
      }
      const { description, unit, ratePaise, isActive } = old
      if (!isActive) refuse(422, 'ORDER_LINE', `Line ${no}: "${description}" is switched off`)
      // Text and rate are copied from the BOQ line. For a draft they are read afresh by linesNow,
      // and the copy serves when the line is no longer found.
      return { ...line, description, unit, qty, ratePaise }
    }
    if (!line.description) refuse(422, 'ORDER_LINE', `Line ${no}: say what the extra item is`)
    if (milli < 0) {
      refuse(422, 'ORDER_LINE', `Line ${no}: an extra item has a quantity of more than 0`)
    }
    if (line.ratePaise === 0) {
      refuse(422, 'ORDER_LINE', `Line ${no}: the rate must be more than ₹0`)
    }
    const made = { ...line, boqLineId: null, qty }
    // The quantity and the rate can each be fine and still multiply to more than the largest
    // amount allowed, so the product is checked too.
    if (valueOf(made) > MOST_PAISE) {
      refuse(
        422,
        'ORDER_LINE',
        `Line ${no}: check the quantity and the rate, together they are too much`,
      )
    }
    return made
  })
}

const typedOf = (shop: Shop, projectId: string, sent: Sent) => ({
  orderedOn: sent.orderedOn,
  title: sent.title,
  reason: sent.reason ?? null,
  clientRef: sent.clientRef ?? null,
  lines: linesOf(shop, projectId, sent.lines),
})

export function createOrder(shop: Shop, projectId: string, sent: Sent): Saved<Order> {
  openProject(shop, projectId)
  // Orders of any status count towards the number, so a rejected VO-2 is still followed by VO-3.
  return orders(shop).add({
    ...typedOf(shop, projectId, sent),
    projectId,
    number: `VO-${orders(shop).count({ projectId }) + 1}`,
    status: 'DRAFT',
    decidedByName: null,
    decidedOn: null,
    decisionNote: null,
  })
}

/**
 * The gate for changing and for deciding: the project must be open and the order a draft. This is
 * what keeps an approval from being added to the project twice.
 */
function undecided(shop: Shop, id: string): Saved<Order> {
  const order = orders(shop).get(id)
  openProject(shop, order.projectId)
  if (order.status !== 'DRAFT') {
    refuse(
      409,
      'ORDER_DECIDED',
      'The client has decided on this order: it cannot be changed. Make another order the other way.',
    )
  }
  return order
}

export const changeOrder = (shop: Shop, id: string, sent: Sent): Saved<Order> =>
  orders(shop).change(id, typedOf(shop, undecided(shop, id).projectId, sent))

/** The bill of quantities as the client has it now. */
function ordered(shop: Shop, { id, projectId }: Saved<Order>, lines: readonly Line[]): BoqEntry[] {
  // Works on a copy and only returns it. A refusal at a later line therefore leaves the saved bill
  // of quantities as it was.
  const boq = [...boqOf(shop, projectId)]
  const billed = billedOn(shop, raBillsOf(shop, projectId))
  // The lines take effect one after the other on the same copy, and each step must hold by itself.
  // On a line of 100, -30 and then -20 give 70 and 50; but -120 and then +50 is refused at the
  // first step, although 30 would be left in the end.
  for (const { kind, boqLineId, description, unit, qty, ratePaise } of lines) {
    const milli = signedMilli(qty) ?? 0
    if (kind === 'ADD') {
      boq.push({
        id: randomUUID(),
        lineNo: Math.max(0, ...boq.map(({ lineNo }) => lineNo)) + 1,
        description,
        unit,
        contractQty: qty,
        ratePaise,
        serviceItemId: null,
        siteStateCode: null,
        isActive: true,
        variationId: id,
      })
      continue
    }
    // A line that is gone or switched off gives -1, and boq[-1] is undefined, which leads to the
    // refusal below.
    const at = boq.findIndex((line) => line.id === boqLineId && line.isActive)
    const line = boq[at]
    if (!line) {
      return refuse(409, 'ORDER_LINE', `"${description}" is no longer in the bill of quantities`)
    }
    const after = (measureMilli(line.contractQty) ?? 0) + milli
    const done = billed.get(line.id) ?? 0
    // What RA bills have measured must still fit: 100 less 30 leaves 70, which is refused when 80
    // is measured, while leaving exactly 80 passes.
    if (after < done) {
      refuse(
        409,
        'ORDER_LINE',
        `"${line.description}": the new quantity ${milliText(after)} is less than the ${milliText(done)} already measured on RA bills`,
      )
    }
    // Reached with 0 when nothing has been measured yet: 100 less 100 is not below 0, so the check
    // above lets it through.
    if (after <= 0) {
      refuse(
        409,
        'ORDER_LINE',
        `"${line.description}" would be left with no quantity: use "leave out" in the bill of quantities instead`,
      )
    }
    boq[at] = { ...line, contractQty: milliText(after) }
  }
  return boq
}

/** What the client approves changes the work and its value, once. */
export function decide(
  shop: Shop,
  id: string,
  { decision, decisionNote = null, ...by }: z.output<typeof decisionInput>,
): Saved<Order> {
  const order = undecided(shop, id)
  const { projectId } = order
  // Taken once, before anything is written. The same lines then change the bill of quantities,
  // give the value and are stored, so the three agree.
  const lines = linesNow(shop, order)
  if (decision === 'APPROVED') {
    // `ordered` can still refuse, and does so before the first write.
    writeBoq(shop, projectId, ordered(shop, order, lines))
    // Read after the bill of quantities is written, so that the sum builds on the project as it is
    // at this point.
    const { variationPaise } = projects(shop).get(projectId)
    const worthPaise = lines.reduce((sum, line) => sum + valueOf(line), 0)
    projects(shop).change(projectId, { variationPaise: variationPaise + worthPaise })
  }
  // The new status makes linesNow use the stored lines from now on, so later changes of a rate do
  // not reach this order.
  return orders(shop).change(id, { ...by, lines, decisionNote, status: decision })
}

/** Until it is decided, a change is worth what its line costs now. */
function linesNow(shop: Shop, { status, projectId, lines }: Order): Line[] {
  // A decided order gets an empty list to search, so that its lines come back as stored. An extra
  // item has no BOQ line to find and keeps its own text and rate in either case.
  const boq = status === 'DRAFT' ? boqOf(shop, projectId) : []
  return lines.map((line) => {
    const now = boq.find(({ id }) => id === line.boqLineId)
    return now ? { ...line, description: now.description, ratePaise: now.ratePaise } : line
  })
}

function sentOrder(shop: Shop, order: Saved<Order>): VariationOrder {
  // Line numbers are not kept on the order but looked up in the present bill of quantities.
  const lineNos = new Map(boqOf(shop, order.projectId).map(({ id, lineNo }) => [id, lineNo]))
  const lines = linesNow(shop, order).map((line) => ({
    ...line,
    lineNo: lineNos.get(line.boqLineId ?? '') ?? null,
    valuePaise: valueOf(line),
  }))
  return { ...order, lines, valuePaise: lines.reduce((sum, line) => sum + line.valuePaise, 0) }
}

export function orderList(shop: Shop, projectId: string): VariationList {
  // The project keeps the original value and the variations apart, and the value sent is their
  // sum: 1000000 with variations of -50000 is sent as 950000, next to the original 1000000.
  const { contractValuePaise, variationPaise } = projects(shop).get(projectId)
  return {
    items: orders(shop)
      .list({ where: { projectId }, newestFirst: true })
      .map((order) => sentOrder(shop, order)),
    contractValuePaise: contractValuePaise + variationPaise,
    originalContractValuePaise: contractValuePaise,
    variationPaise,
  }
}
