/*
 * Keeps the end of a project and the shares that are withheld from its payments, then makes a
 * certificate from it. Both writers change fields on the project itself, so nothing here has a
 * store of its own. The completion day must be saved before the certificate is asked for, because
 * the certificate reads it back and refuses without it.
 */
import { z } from 'zod'
import { dayLabel } from '#/billing/upcomingRate'
import { formatPaise } from '#/billing/units'
import { bps, day } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'
import { paperFile } from '../../mandi/paper'
import { liabilityEnd, openProject, projects } from '../projects'
import { clientOf } from '../sentProject'
import { refuseDayToCome } from '../../documents/dayToCome'

/**
 * In basis points, where 200 of 10,000 is 2%. Both deductions share this one limit.
 */
const share = bps.max(200, 'A client keeps 2% at most')

/** What a government client keeps of each payment. RA bills that are measured keep the shares that they had. */
export const deductionsInput = z.object({ labourCessBps: share, gstTdsBps: share })

export function saveDeductions(
  shop: Shop,
  id: string,
  deductions: z.output<typeof deductionsInput>,
): void {
  openProject(shop, id)
  projects(shop).change(id, deductions)
}

export const completionInput = z.object({
  completedOn: day,
  defectLiabilityMonths: z.int().min(0).max(120),
  note: words(300).default(null),
})

export function saveCompletion(
  shop: Shop,
  id: string,
  { completedOn, defectLiabilityMonths, note }: z.output<typeof completionInput>,
): void {
  // A closed project passes here as well as a completed one, so the handover can still be written
  // down or corrected after closing.
  const { status, startOn } = projects(shop).get(id)
  if (status !== 'COMPLETED' && status !== 'CLOSED') {
    refuse(409, 'NOT_COMPLETE', 'Mark the project complete first, then record the handover.')
  }
  refuseDayToCome(shop, completedOn)
  // Days are compared as text, which holds as long as they are written year first. A handover on
  // the very day of the start passes.
  if (completedOn < startOn) refuse(422, 'ENDS_EARLY', 'The end is before the start')
  projects(shop).change(id, { completedOn, defectLiabilityMonths, completionNote: note })
}

/** Says to the client what was built and handed over, for both to sign. */
export function completionCertificate(shop: Shop, id: string): Response {
  const project = projects(shop).get(id)
  const { code, name, completedOn, completionNote, defectLiabilityMonths: months } = project
  if (!completedOn) {
    return refuse(409, 'NOT_HANDED_OVER', 'Write down the handover first.')
  }
  // Without an end to the liability, the row below says "None" instead of a number of months.
  const endsOn = liabilityEnd(project)
  const rows = [
    ['Work', name],
    ['Client', clientOf(shop, project)],
    ['Site', project.siteAddress],
    ['Work order', [project.workOrderNo, dayOf(project.workOrderDate)].filter(Boolean).join(', ')],
    ['Contract value', formatPaise(project.contractValuePaise + project.variationPaise)],
    ['Began on', dayLabel(project.startOn)],
    ['Handed over on', dayLabel(completedOn)],
    ['Defect-liability period', endsOn ? `${months} months, until ${dayLabel(endsOn)}` : 'None'],
    ['Remarks', completionNote],
  ] as const
  // Rows whose value is null or empty are dropped here, so a project with no site address or
  // remarks gets no blank lines.
  return paperFile(shop, {
    title: 'Completion certificate',
    about: [code, 'The work below is complete and was handed over to the client.'],
    tables: [rows.flatMap(([label, value]) => (value ? [{ label, value }] : []))],
    sign: 'For the client: name, signature and seal',
  })
}

/**
 * A missing day stays null, and the work order row filters it out before joining. A number without
 * a day prints alone, with no comma after it.
 */
const dayOf = (on: string | null): string | null => on && dayLabel(on)
