import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { lineSubtotalPaise } from '#/billing/units'
import { measureMilli, milliText, raLabel } from '#/desks/projects/rules/measures'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import type { Contents, DeskLine } from '../deskBills/contents'
import { contacts } from '../parties/parties'
import { type BoqEntry, boqOf } from './boq'
import type { Project } from './projects'
import type { RaBillRecord } from './raBills'

/** The works contract that every shop has, where a line names no service of its own. */
const WORKS = { hsnCode: '995411', gstRateBps: 1800 }
export const WORKS_RATE_BPS = WORKS.gstRateBps

/** As the bill's own form takes it. */
const LONGEST_SITE = 80

interface WorkOnBill {
  line: BoqEntry
  /** Done since the RA bill before. */
  milli: number
  paise: number
}

/** What is new on an RA bill: a line that rests is not billed again. */
export function workOn(
  boq: readonly BoqEntry[],
  lines: RaBillRecord['lines'],
): readonly WorkOnBill[] {
  const known = new Map(boq.map((line) => [line.id, line]))
  return lines.flatMap(({ boqLineId, cumulativeQty, previousQty }) => {
    const line = known.get(boqLineId)
    const milli = (measureMilli(cumulativeQty) ?? 0) - (measureMilli(previousQty) ?? 0)
    return line && milli > 0 ? { line, milli, paise: lineSubtotalPaise(milli, line.ratePaise) } : []
  })
}

/** Where the work stands decides whose tax it is: for a building the site counts, not the client's office. */
export function stateOf(
  shop: Shop,
  { siteStateCode, contactId }: Pick<Project, 'siteStateCode' | 'contactId'>,
  line?: Pick<BoqEntry, 'siteStateCode'>,
): string {
  const client = contacts(shop.whole).get(contactId)
  const own = businessOf(shop).stateCode
  return (
    line?.siteStateCode ?? siteStateCode ?? placeOfSupplyFor(client.gstin, own, client.stateCode)
  )
}

/**
 * Each state's tax is its own, and a bill has one place of supply. Where no site names it, it is the client's.
 */
export function placeOfRa(
  shop: Shop,
  project: Project & { id: string },
  { lines }: Pick<RaBillRecord, 'lines'>,
): string | null {
  const work = workOn(boqOf(shop, project.id), lines)
  const states = [...new Set(work.map(({ line }) => stateOf(shop, project, line)))]
  if (states.length > 1) {
    refuse(
      422,
      'RA_STATES',
      `This measurement has lines for ${states.length} states (${states.join(', ')}). Each state is billed on its own RA bill: measure one state's lines on this bill and the rest on the next`,
    )
  }
  const isOfSite = work.some(({ line }) => line.siteStateCode ?? project.siteStateCode)
  return (isOfSite && states[0]) || null
}

type OnBill = Pick<RaBillRecord, 'no' | 'lines' | 'escalatedPaise'>

/** The bill of an RA bill: each line of work with what was done since the last one, at its agreed rate. */
export function raContents(shop: Shop, project: Project & { id: string }, ra: OnBill): Contents {
  const work = workOn(boqOf(shop, project.id), ra.lines)
  const bears = ({ serviceItemId }: BoqEntry) => (serviceItemId ? { serviceItemId } : WORKS)
  const lines = work.map(({ line, milli }): DeskLine => ({
    ...bears(line),
    description: line.description,
    unit: line.unit,
    quantity: milliText(milli),
    unitPricePaise: line.ratePaise,
    priceIncludesTax: false,
  }))
  const [first] = work
  if (first && ra.escalatedPaise > 0) {
    lines.push({
      ...bears(first.line),
      description: 'Price escalation',
      quantity: '1',
      unitPricePaise: ra.escalatedPaise,
      priceIncludesTax: false,
    })
  }
  const about = [raLabel(ra.no), project.name, project.workOrderNo].filter(Boolean).join(' · ')
  return {
    contactId: project.contactId,
    notes: about,
    // The note is the shop's own. A client has to see which of his sites and measurements he pays for.
    tradeFields: { projectName: about.slice(0, LONGEST_SITE) },
    lines,
  }
}
