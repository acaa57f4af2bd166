/*
 * Measures RA bills, the running bills of a project, and previews, creates, changes and cancels
 * them. The callers that take typed input go through measure, which works out quantities,
 * escalation, deductions and a priced draft bill, and gathers problems instead of stopping at the
 * first. The preview shows them all, while creating and changing refuse on the first and store
 * just the ra part. Quantities are cumulative, so each bill rests on the live ones before it;
 * lockOf therefore lets only the latest bill without a bill of its own be changed or cancelled.
 */
import { z } from 'zod'
import { MOST_PAISE } from '#/billing/mostPaise'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { escalationPaise } from '#/desks/projects/rules/escalation'
import {
  measureMilli,
  measureProblem,
  milliText,
  thisBillQty,
} from '#/desks/projects/rules/measures'
import { raBillAllowed } from '#/desks/projects/rules/steps'
import type { RaPreview, RaWarning } from '#/desks/projects/types/raBills'
import { bps, day, paise, text } from '../../frame/input'
import { Refusal, refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { emptiedDay, words } from '../../frame/typedInput'
import { type Bill, draftOf } from '../bills/bills'
import { billInputOf } from '../deskBills/contents'
import { giveNumber } from '../documents/numbers'
import { type BoqEntry, boqOf } from './boq'
import { advanceMoney, type Stand, standsOf, workBilledOn } from './money'
import { contractSettingsOf, openProject, projects, type SavedProject } from './projects'
import { raBillBills } from './raBilling'
import {
  billedOn,
  isLive,
  type RaBillRecord,
  raBills,
  raBillsOf,
  type RaTerms,
  type SavedRaBill,
} from './raBills'
import { placeOfRa, raContents, workOn } from './raContents'
import { raFigures } from './raFigures'
import { signedOn } from './sheets'

/** Nothing recovered is nothing, whether it is left out or emptied. */
const amount = paise.nullable().transform((sent) => sent ?? 0)

/**
 * Only the name is required here. Whether the other figures suffice is left to escalationPaise,
 * whose answer can be a problem that measure adds to its list.
 */
const now = z.object({
  name: z.string().max(60),
  currentIndex: z.string().optional(),
  qty: z.string().optional(),
  currentRatePaise: paise.optional(),
})

/**
 * A key that is left out stays undefined, and measure then keeps the value of the bill being
 * changed. An amount sent as null becomes 0, and a null escalation becomes an empty list, which
 * clears them.
 */
export const raChange = z
  .object({
    measuredOn: day,
    certifiedOn: emptiedDay,
    lines: z.array(z.object({ boqLineId: text(100), cumulativeQty: z.string() })).max(1000),
    advanceRecoveredPaise: amount,
    liquidatedDamagesPaise: amount,
    notes: words(1000),
    isFinal: z.boolean(),
    escalation: z
      .array(now)
      .max(8)
      .nullable()
      .transform((sent) => sent ?? []),
  })
  .partial()

export const raInput = raChange.required({ measuredOn: true, lines: true })

/**
 * With raBillId the question is about changing that bill, without it about a new one. The
 * percentage asks for a suggested advance recovery.
 */
export const raQuestion = raInput.extend({
  raBillId: text(100).optional(),
  advancePercentBps: bps.optional(),
})

type Typed = z.output<typeof raChange>

/** An RA bill as it would be, with all that is wrong with it. */
interface Measured {
  /**
   * The keys left out here are not for measure to decide: createRa sets them, and changeRa leaves
   * them as they are.
   */
  ra: Omit<
    RaBillRecord,
    'no' | 'number' | 'status' | 'cancelReason' | 'invoiceId' | 'keptIds' | 'projectId'
  >
  /**
   * Null where there is nothing to bill, where the work is too much for one bill, or where pricing
   * was refused.
   */
  bill: Bill | null
  problems: string[]
  warnings: RaWarning[]
  escalation: RaPreview['escalation']
  /** Of the mobilisation advance, with what this RA bill has of it. */
  advanceLeftPaise: number
}

/**
 * Stands in for the figures while there is no bill, so that the ra part is complete; previewRa
 * then answers null rather than these zeros.
 */
const NOTHING_DONE = {
  workDonePaise: 0,
  grossPaise: 0,
  retentionPaise: 0,
  advanceRecoveredPaise: 0,
  liquidatedDamagesPaise: 0,
  labourCessPaise: 0,
  gstTdsPaise: 0,
  creditedPaise: 0,
  netPayablePaise: 0,
}

/** Why no new RA bill can be measured now. */
function newProblem({ status }: SavedProject, others: readonly SavedRaBill[]): string | null {
  if (!raBillAllowed(status)) {
    return status === 'ON_HOLD'
      ? 'This project is on hold: take it off hold to measure a new RA bill'
      : 'This project is closed: no more RA bills'
  }
  // The list holds live bills only, so cancelling the final one opens the way again. With no bills
  // yet, at(-1) is undefined rather than null, and the first RA bill passes the check below.
  if (others.some(({ isFinal }) => isFinal)) {
    return 'The final bill of this project is already made: cancel it to measure another RA bill'
  }
  // An older one whose bill was credited can no longer be cancelled: work that a client refused is not billed again.
  return others.at(-1)?.invoiceId === null
    ? 'An RA bill of this project has no bill yet: make its bill or cancel it first'
    : null
}

/** The work of RA bills before GST, as their bills stand for it by now. */
function doneOn(all: readonly SavedRaBill[], stands: readonly Stand[]): number {
  // A bill without a stand counts with its own figures. The fallback is for a missing entry, not
  // for zero: work whose stand has come down to 0 counts as 0.
  const billed = new Map(stands.map((stand) => [stand.ra.id, workBilledOn(stand)]))
  return sumOf(all, ({ id, figures }) => billed.get(id) ?? figures.workDonePaise)
}

/** The stage in which the work of a new RA bill starts says how much of it is held back. */
function retentionNow(project: SavedProject, donePaise: number): number {
  const { retentionSlabs, contractValuePaise, variationPaise, retentionBps } = project
  const contractPaise = contractValuePaise + variationPaise
  // The first limit above the work done wins, so the slabs have to be in rising order. With a
  // contract of 1000000 paise and a slab up to 5000 bps, 400000 done falls in that slab, but
  // 500000 already belongs to the next. Beyond the last slab the project's own rate holds. A bill
  // that crosses a limit keeps one rate throughout.
  const stage = retentionSlabs.find(
    ({ uptoBps }) => donePaise < timesOver(Math.max(0, contractPaise), uptoBps, 10_000),
  )
  return stage?.retentionBps ?? retentionBps
}

function lineProblems(
  boq: readonly BoqEntry[],
  lines: readonly { boqLineId: string; cumulativeQty: string }[],
  billed: ReadonlyMap<string, number>,
  overrunBps: number,
): string[] {
  const seen = new Set<string>()
  // Each line gives one message at most. An unknown line is named by its position in what was
  // sent, the others by their number in the bill of quantities.
  return lines.flatMap(({ boqLineId, cumulativeQty }, at) => {
    const line = boq.find(({ id }) => id === boqLineId)
    if (!line) return `Line ${at + 1}: not a line of this project's bill of quantities`
    const { lineNo, description, isActive, contractQty } = line
    if (seen.has(boqLineId)) return `Line ${lineNo}: "${description}" is listed twice`
    // Noted before the next check, so the second mention of a switched-off line is reported as
    // listed twice.
    seen.add(boqLineId)
    // Comes before the comparison with what was billed, so a switched-off line is a problem even
    // where its quantity has not moved.
    if (!isActive) {
      return `Line ${lineNo} (${description}): this line is switched off in the bill of quantities`
    }
    const before = billed.get(boqLineId) ?? 0
    // What was billed is no slip of this bill, even where an order has taken away from the line since.
    if (measureMilli(cumulativeQty.trim()) === before) return []
    // An unreadable quantity does not equal what was billed before, so it too arrives here, as the
    // text that was typed.
    const problem = measureProblem(cumulativeQty.trim(), milliText(before), contractQty, overrunBps)
    return problem ? `Line ${lineNo}: ${problem}` : []
  })
}

/**
 * Answers with the draft bill, or with a message when pricing is refused, so that the refusal can
 * stand among the other problems. Other errors are thrown on.
 */
function priced(shop: Shop, project: SavedProject, ra: Parameters<typeof raContents>[2]) {
  try {
    const placeOfSupplyStateCode = placeOfRa(shop, project, ra)
    const contents = { ...raContents(shop, project, ra), placeOfSupplyStateCode }
    return draftOf(shop.whole, billInputOf(shop.whole, 'RA_BILL', contents))
  } catch (error) {
    if (error instanceof Refusal) return error.message
    throw error
  }
}

/** Works an RA bill out without keeping it: what the form shows is what is saved, and billed. */
function measure(
  shop: Shop,
  project: SavedProject,
  typed: Typed,
  before: SavedRaBill | null,
): Measured {
  // The bill being changed is left out; otherwise its own quantities would count as billed before
  // it.
  const others = raBillsOf(shop, project.id).filter((ra) => isLive(ra) && ra.id !== before?.id)
  const boq = boqOf(shop, project.id)
  const billed = billedOn(shop, others)
  // A line with an empty quantity is not measured and drops out here, before the checks on lines.
  const sent = (typed.lines ?? before?.lines ?? []).filter(({ cumulativeQty }) =>
    Boolean(cumulativeQty.trim()),
  )
  // An unreadable quantity becomes 0 here, which hides nothing: lineProblems gets the typed text
  // in sent, not these lines. Both quantities are written by milliText, so equal amounts are equal
  // texts, which warningsOf relies on.
  const lines = sent.map(({ boqLineId, cumulativeQty }) => ({
    boqLineId,
    cumulativeQty: milliText(measureMilli(cumulativeQty.trim()) ?? 0),
    previousQty: milliText(billed.get(boqLineId) ?? 0),
  }))
  const work = workOn(boq, lines)
  const workPaise = work.reduce((sum, { paise: part }) => sum + part, 0)
  const overrunBps = contractSettingsOf(shop).overrunBps

  // The state of the project matters only for a new bill; for a change, changeRa has checked the
  // project and the lock beforehand.
  const problems = before ? [] : [newProblem(project, others)].flatMap((one) => one ?? [])
  problems.push(...lineProblems(boq, sent, billed, overrunBps))
  // That nothing is new since the last bill is said only when no other problem was found, since
  // that problem may be what needs mending first.
  if (sent.length === 0) problems.push('Nothing is measured on this RA bill')
  else if (work.length === 0 && problems.length === 0) {
    problems.push('Nothing is measured since the last RA bill')
  }
  const isTooMuch = workPaise > MOST_PAISE
  if (isTooMuch) {
    problems.push(
      `This RA bill comes to ${formatPaise(workPaise)} before GST, more than one bill can hold (${formatPaise(MOST_PAISE)}). Measure part of it on this bill and the rest on the next RA bill`,
    )
  }

  const { measuredOn: day = before?.measuredOn ?? '' } = typed
  // The default applies to undefined alone, so a certification day sent as null is cleared and not
  // taken from the earlier bill.
  const { certifiedOn = before?.certifiedOn ?? null } = typed
  if (certifiedOn && certifiedOn < day) {
    problems.push('The certification day cannot be before the day the work was measured')
  }

  const stands = standsOf(shop, project.id, others)
  const donePaise = doneOn(others, stands)

  // A bill being changed keeps the formula it was measured with; if it has none, the project's
  // present one is used.
  const formula = before?.escalationFormula ?? project.escalationFormula
  const { escalation: figuresNow = before?.escalation ?? [] } = typed
  // Escalation is worked out on the work of this bill, not on the cumulative total.
  const escalated =
    formula && figuresNow.length > 0 ? escalationPaise(workPaise, formula, figuresNow) : null
  if (escalated && 'problem' in escalated) problems.push(escalated.problem)
  // An escalation of zero or less is still returned for display, but is not billed: -5000 paise
  // gives billed false, and escalatedPaise below is 0.
  const escalation =
    escalated && 'rows' in escalated ? { ...escalated, billed: escalated.paise > 0 } : null

  // Rates are fixed when a bill is first measured: a later change of the project's settings does
  // not reach a bill that is being changed. A stored rate of 0 is kept as well, since only null or
  // undefined falls through to the project.
  const terms = {
    retentionBps: before?.retentionBps ?? retentionNow(project, donePaise),
    retentionBase: before?.retentionBase ?? project.retentionBase,
    labourCessBps: before?.labourCessBps ?? project.labourCessBps,
    gstTdsBps: before?.gstTdsBps ?? project.gstTdsBps,
    advanceRecoveredPaise: typed.advanceRecoveredPaise ?? before?.advanceRecoveredPaise ?? 0,
    liquidatedDamagesPaise: typed.liquidatedDamagesPaise ?? before?.liquidatedDamagesPaise ?? 0,
    escalatedPaise: Math.max(0, escalation?.paise ?? 0),
  }
  // A new bill has no number of its own yet and is priced with 0; createRa works out the real one
  // after the problems are checked.
  const no = before?.no ?? 0
  const bill = work.length > 0 && !isTooMuch ? priced(shop, project, { ...terms, no, lines }) : null
  if (typeof bill === 'string') problems.push(bill)
  const made = typeof bill === 'string' ? null : bill
  const figures = made ? raFigures(terms, made) : NOTHING_DONE

  // As others lacks the bill being changed, what it recovered earlier does not reduce what it may
  // recover now.
  const { advanceLeftPaise } = advanceMoney(shop, project.id, others, stands)
  // Without a bill the figures are all zero, and the limits on deductions would add misleading
  // problems.
  if (made) problems.push(...keptProblems(terms, figures, advanceLeftPaise))

  return {
    ra: {
      ...terms,
      measuredOn: day,
      certifiedOn,
      isFinal: typed.isFinal ?? before?.isFinal ?? false,
      notes: typed.notes === undefined ? (before?.notes ?? null) : typed.notes,
      lines,
      escalation: figuresNow,
      escalationFormula: formula,
      figures,
    },
    bill: made,
    problems,
    warnings: warningsOf(shop, project, { lines, donePaise: donePaise + workPaise, boq }),
    escalation,
    advanceLeftPaise,
  }
}

/** The client cannot keep more of a bill than it comes to. */
function keptProblems(
  { advanceRecoveredPaise, liquidatedDamagesPaise }: RaTerms,
  figures: RaBillRecord['figures'],
  advanceLeftPaise: number,
): string[] {
  // Damages are checked first, then the advance against what they leave. If 92000 paise remain
  // after retention, cess and TDS, and the damages are 10000, the advance can be 82000 at most.
  const restPaise = afterKept(figures)
  if (liquidatedDamagesPaise > restPaise) {
    const most = formatPaise(Math.max(0, restPaise))
    return [`The liquidated damages cannot be more than this bill after retention (${most})`]
  }
  // Has to come before the check of what is left, or a bill that recovers nothing would fail in a
  // project without an advance.
  if (advanceRecoveredPaise === 0) return []
  if (advanceLeftPaise <= 0) return ['No unapplied mobilisation advance of this project is left']
  if (advanceRecoveredPaise > advanceLeftPaise) {
    const left = formatPaise(advanceLeftPaise)
    return [`Only ${left} of the mobilisation advance is left to recover`]
  }
  const mostPaise = restPaise - liquidatedDamagesPaise
  return advanceRecoveredPaise > mostPaise
    ? [
        `The advance recovered cannot be more than this bill after retention (${formatPaise(mostPaise)})`,
      ]
    : []
}

const afterKept = (figures: RaBillRecord['figures']): number =>
  figures.grossPaise - figures.retentionPaise - figures.labourCessPaise - figures.gstTdsPaise

function warningsOf(
  shop: Shop,
  project: SavedProject,
  {
    lines,
    donePaise,
    boq,
  }: { lines: RaBillRecord['lines']; donePaise: number; boq: readonly BoqEntry[] },
): RaWarning[] {
  // Warnings do not stop a bill from being saved; refuseFirst looks at problems alone.
  const signed = signedOn(shop, project.id)
  const above =
    // Whoever bills without a measurement book has nothing to compare with.
    signed.size === 0
      ? []
      : lines.flatMap(({ boqLineId, cumulativeQty, previousQty }): RaWarning | [] => {
          // Once something is signed for the project, a line without a signed quantity counts as
          // 0, so billing more of it gives a warning. Lines that did not move since the last bill
          // are passed over.
          const signedMilli = signed.get(boqLineId) ?? 0
          const line = boq.find(({ id }) => id === boqLineId)?.lineNo
          const milli = measureMilli(cumulativeQty) ?? 0
          if (!line || cumulativeQty === previousQty || milli <= signedMilli) return []
          const signedQty = milliText(signedMilli)
          return { code: 'RA_ABOVE_SIGNED', line, measuredQty: cumulativeQty, signedQty }
        })
  // The work done includes this bill. For a contract of 1000000 paise with variations of 50000,
  // 1080000 done is 30000 over.
  const overPaise = donePaise - project.contractValuePaise - project.variationPaise
  return overPaise > 0 ? [...above, { code: 'RA_ABOVE_CONTRACT', overPaise }] : above
}

const totalsOf = ({ bill }: Measured) => bill && { totalTaxPaise: bill.totalTaxPaise }

export function previewRa(
  shop: Shop,
  projectId: string,
  { raBillId, advancePercentBps, ...typed }: z.output<typeof raQuestion>,
): RaPreview {
  const project = projects(shop).get(projectId)
  const before = raBillId ? ownRa(shop, projectId, raBillId) : null
  // It comes whole, also that of a change: what is not there was emptied.
  const whole = {
    certifiedOn: null,
    advanceRecoveredPaise: 0,
    liquidatedDamagesPaise: 0,
    escalation: [],
    ...typed,
  }
  // When a suggestion is asked for, the typed recovery is set to 0, so it cannot raise a problem
  // of its own while the right amount is still being looked for.
  const measured = measure(
    shop,
    project,
    advancePercentBps === undefined ? whole : { ...whole, advanceRecoveredPaise: 0 },
    before,
  )
  const { ra, bill, problems, warnings, escalation, advanceLeftPaise } = measured
  const { figures } = ra
  // The percentage is taken of this sum, gross less retention, while the limit below also takes
  // off cess, TDS and damages. With 95000 here, 2000 bps gives 19000; if the limit is 15000, the
  // suggestion is 15000, and a negative limit gives 0.
  const restPaise = figures.grossPaise - figures.retentionPaise
  const mostPaise = Math.min(advanceLeftPaise, afterKept(figures) - ra.liquidatedDamagesPaise)
  return {
    figures: bill && figures,
    totals: totalsOf(measured),
    retentionBps: ra.retentionBps,
    lines: ra.lines.map(({ boqLineId, cumulativeQty, previousQty }) => ({
      boqLineId,
      previousQty,
      thisQty: thisBillQty(cumulativeQty, previousQty) ?? '0',
    })),
    problems,
    warnings,
    escalation,
    advanceLeftPaise,
    ...(advancePercentBps !== undefined && {
      suggestedAdvancePaise:
        bill && Math.max(0, Math.min(timesOver(restPaise, advancePercentBps, 10_000), mostPaise)),
    }),
  }
}

/**
 * An RA bill of another project is answered as not found, so it cannot be measured against this
 * project's quantities.
 */
function ownRa(shop: Shop, projectId: string, id: string): SavedRaBill {
  const ra = raBills(shop).get(id)
  return ra.projectId === projectId ? ra : refuse(404, 'NOT_FOUND', 'RA bill not found')
}

/**
 * Only the first problem reaches the user, so the order in which measure adds them decides which
 * one that is.
 */
const refuseFirst = ({ problems: [first] }: Measured): void => {
  if (first) refuse(422, 'RA_PROBLEM', first)
}

export function createRa(
  shop: Shop,
  projectId: string,
  typed: z.output<typeof raInput>,
): SavedRaBill {
  const project = projects(shop).get(projectId)
  const measured = measure(shop, project, typed, null)
  refuseFirst(measured)
  // Cancelled bills count here, so a number is not given twice: after 1, 2 and a cancelled 3 comes
  // 4. The 0 makes the first bill number 1.
  const no = Math.max(0, ...raBillsOf(shop, projectId).map((ra) => ra.no)) + 1
  const ra = raBills(shop).add({
    ...measured.ra,
    projectId,
    no,
    number: '',
    status: 'MEASURED',
    cancelReason: null,
    invoiceId: null,
    keptIds: [],
  })
  const date = new Date(shop.madeAt()).toISOString()
  // The number is given for the id of the record, so the record is added with an empty number
  // first and completed afterwards.
  const number = giveNumber(shop, { documentType: 'ra-bill', id: ra.id, date })
  return raBills(shop).change(ra.id, { number })
}

/** Why an RA bill stays as it is. */
export function lockOf(
  shop: Shop,
  ra: SavedRaBill,
): 'CANCELLED' | 'HAS_BILL' | 'NOT_LATEST' | null {
  if (!isLive(ra)) return 'CANCELLED'
  if (raBillBills.billOf(shop, ra)) return 'HAS_BILL'
  // Later bills carry previousQty from the ones before them, so changing or cancelling an older
  // bill would leave theirs resting on quantities that no longer hold. Cancelled bills do not
  // count as later.
  return raBillsOf(shop, ra.projectId).filter(isLive).at(-1)?.id === ra.id ? null : 'NOT_LATEST'
}

/**
 * The inner keys match the answers of lockOf, which checkUnlocked uses both to pick the message
 * and to form the error code.
 */
const LOCKED = {
  change: {
    CANCELLED: 'This RA bill is cancelled',
    HAS_BILL: 'This RA bill has a bill: cancel the bill first, then it can be changed',
    NOT_LATEST: 'A later RA bill of this project exists: only the latest can be changed',
  },
  cancel: {
    CANCELLED: 'This RA bill is cancelled',
    HAS_BILL: 'This RA bill has a bill: cancel the bill first, then it can be cancelled',
    NOT_LATEST: 'A later RA bill of this project exists: only the latest can be cancelled',
  },
} as const

function checkUnlocked(shop: Shop, ra: SavedRaBill, deed: keyof typeof LOCKED): void {
  const lock = lockOf(shop, ra)
  if (lock) refuse(409, `RA_${lock}`, LOCKED[deed][lock])
}

export function changeRa(shop: Shop, id: string, typed: Typed): SavedRaBill {
  const before = raBills(shop).get(id)
  const project = openProject(shop, before.projectId)
  // The lock is checked before measuring, so a bill that cannot be changed is refused for that
  // reason and not for a problem in the input.
  checkUnlocked(shop, before, 'change')
  const measured = measure(shop, project, typed, before)
  refuseFirst(measured)
  return raBills(shop).change(id, measured.ra)
}

export function cancelRa(shop: Shop, id: string, cancelReason: string): SavedRaBill {
  const ra = raBills(shop).get(id)
  projects(shop).get(ra.projectId)
  checkUnlocked(shop, ra, 'cancel')
  // The record stays and its number remains taken. It no longer counts as live, so its quantities
  // are free to be billed again and the live bill before it becomes the latest.
  return raBills(shop).change(id, { status: 'CANCELLED', cancelReason })
}
