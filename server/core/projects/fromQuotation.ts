/*
 * Turns a quotation the client has accepted into a project with a bill of quantities. The
 * quotation lines that have a price become BOQ entries, their total becomes the contract value,
 * and the project is created before the entries are written, because writeBoq needs its id. Asking
 * again for the same quotation gives back the project already made.
 */
import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { BOQ_TEXT_MAX, boqUnitOf } from '#/desks/projects/rules/boqRows'
import { measureMilli } from '#/desks/projects/rules/measures'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { BillLine } from '../bills/price'
import { type Quotation, quotations, standing } from '../quotations/quotations'
import { type BoqEntry, boqTotalPaise, writeBoq } from './boq'
import { projects, type SavedProject } from './projects'
import { createProject, projectInput } from './writeProject'

/** At the rates that were offered: a discount is in them, GST is not. */
function entryOf(line: BillLine, at: number): BoqEntry {
  // A quantity that is missing, unreadable or zero counts as one unit, so the division below has a
  // divisor. For 50000 paise on a quantity of 2.5 the rate is 50000 × 1000 / 2500 = 20000 paise a
  // unit.
  const milli = measureMilli(line.quantity) || 1000
  return {
    id: randomUUID(),
    lineNo: at + 1,
    description: [line.sourceName, line.description]
      .filter(Boolean)
      .join(' · ')
      .slice(0, BOQ_TEXT_MAX),
    unit: boqUnitOf(line.unit ?? '') ?? 'NOS',
    contractQty: line.quantity,
    ratePaise: timesOver(line.taxableAmountPaise, 1000, milli),
    serviceItemId: line.serviceItemId,
    siteStateCode: null,
    isActive: true,
    variationId: null,
  }
}

function nameOf({ tradeFields, buyerSnapshot, estimateNumber }: Saved<Quotation>): string {
  const typed = tradeFields?.['projectName']
  if (typeof typed === 'string' && typed.trim()) return typed.trim().slice(0, 120)
  const client = buyerSnapshot['displayName']
  return [client, estimateNumber].filter(Boolean).join(' · ').slice(0, 120)
}

/** What a client has accepted, as a project: the one that there is, should it be asked for twice. */
export function projectOfQuotation(shop: Shop, quotationId: string): SavedProject {
  const quotation = quotations(shop).get(quotationId)
  const made = projects(shop).first({ quotationId })
  // This comes before the check of the standing, so a repeated request still gets its project
  // whatever has become of the quotation since.
  if (made) return made
  if (standing(shop, quotation).status !== 'ACCEPTED') {
    refuse(409, 'NOT_ACCEPTED', 'The client has to accept the quotation first')
  }
  // Filtering comes before numbering: entryOf takes lineNo from the position among the lines left,
  // so the numbers run without gaps.
  const lines = quotation.lines.filter(({ taxableAmountPaise }) => taxableAmountPaise > 0)
  const boq = lines.map(entryOf)
  const contractValuePaise = boqTotalPaise(boq)
  if (contractValuePaise === 0) {
    refuse(422, 'NOTHING_OFFERED', 'This quotation has no work with a price')
  }
  const project = createProject(
    shop,
    projectInput.parse({
      contactId: quotation.contactId,
      name: nameOf(quotation),
      contractValuePaise,
      startOn: indiaDay(shop.madeAt()),
    }),
    quotation.id,
  )
  writeBoq(shop, project.id, boq)
  return project
}
