import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { RecurringRun } from '#/documents/orders/client'
import { PLAN_CYCLES } from '#/documents/orders/plans/rules/planCycles'
import { addMonths } from '#/sell/bill/rules/instalments'
import { anyDay, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { Refusal, refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import { withTexts } from '../bills/edit'
import { billInput } from '../bills/input'
import { atOwnPrices, leftToItems, makeDraft } from '../bills/makeDraft'
import { takeMakerOf } from '../bills/makerOf'
import { contacts } from '../parties/parties'

export const planChange = z.object({
  name: text(200),
  cycle: z.enum(PLAN_CYCLES),
  nextRunAt: anyDay,
  invoiceTemplate: z.looseObject({
    lines: z.array(billInput.shape.lines.element).max(500),
    notes: z.string().trim().max(500).nullish(),
    priceListId: z.string().nullish(),
  }),
})

export const planInput = planChange.extend({ contactId: z.string() })

type PlanInput = z.output<typeof planInput>
type Cycle = PlanInput['cycle']
type Run = Omit<RecurringRun, 'plan'>

export interface Plan extends PlanInput {
  /** The day that was typed: a plan from the 31st bills on the last day of shorter months. */
  anchor: string
  isActive: boolean
  events: { type: 'PAUSED' | 'RESUMED' | 'CANCELLED'; at: string }[]
  /** The newest first. While the plan is not cancelled, one of them waits for its day. */
  runs: Run[]
}

export const plans = (shop: Shop): Records<Plan> => shop.records<Plan>('recurringPlan', 'Plan')

const isoOf = (date: string): string => `${date}T00:00:00.000Z`

/** `CROSS` begins with the plans, which are few: left to itself, SQLite would begin with all bills. */
const CANCELLED_BILLS = `
  SELECT bill.id AS id FROM records AS plan, json_each(plan.data, '$.runs') AS run
  CROSS JOIN records AS bill ON bill.business_id = :business AND bill.kind = 'invoice'
    AND bill.id = run.value ->> 'invoiceId'
  WHERE plan.business_id = :business AND plan.kind = 'recurringPlan'
    AND bill.data ->> 'status' = 'CANCELLED'
`

/** A run as it stands: one whose bill was cancelled has none, and can be billed again. */
function runsNow({ whole }: Shop): (run: Run) => Run {
  const cancelled = new Set(whole.rows<{ id: string }>(CANCELLED_BILLS).map(({ id }) => id))
  return (run) =>
    run.invoiceId && cancelled.has(run.invoiceId)
      ? { ...run, status: 'FAILED', invoiceId: null, failureReason: 'Its bill was cancelled.' }
      : run
}

/** The runs of a plan as they stand. Of a cancelled plan nothing can be tried again. */
function runsOf(shop: Shop): (plan: Pick<Plan, 'runs' | 'events'>) => Run[] {
  const runNow = runsNow(shop)
  return (plan) =>
    plan.runs
      .map(runNow)
      .map((run) =>
        run.status === 'FAILED' && isCancelled(plan) ? { ...run, status: 'CANCELLED' } : run,
      )
}

export function sentPlans(shop: Shop) {
  const runs = runsOf(shop)
  return ({ anchor: _anchor, ...plan }: Saved<Plan>) => ({
    ...plan,
    invoiceTemplate: {
      ...plan.invoiceTemplate,
      lines: atOwnPrices(shop, plan.invoiceTemplate.lines),
    },
    customerName: contacts(shop.whole).find(plan.contactId)?.displayName ?? null,
    nextRunAt: isoOf(plan.nextRunAt),
    runs: runs(plan),
  })
}

/** The runs of all plans, with the plan's name. */
export function sentRuns(shop: Shop) {
  const runs = runsOf(shop)
  return plans(shop)
    .list()
    .flatMap((plan) => runs(plan).map((run) => ({ ...run, plan: { name: plan.name } })))
}

const DAY_MS = 86_400_000
const DAYS: Partial<Record<Cycle, number>> = { WEEKLY: 7, FORTNIGHTLY: 14 }
const MONTHS: Partial<Record<Cycle, number>> = { MONTHLY: 1, QUARTERLY: 3, YEARLY: 12 }

const monthsOf = (date: string): number => Number(date.slice(0, 4)) * 12 + Number(date.slice(5, 7))

function dayAfter({ cycle, nextRunAt, anchor }: Pick<Plan, 'cycle' | 'nextRunAt' | 'anchor'>) {
  const days = DAYS[cycle]
  if (days) return new Date(Date.parse(nextRunAt) + days * DAY_MS).toISOString().slice(0, 10)
  return addMonths(anchor, monthsOf(nextRunAt) - monthsOf(anchor) + (MONTHS[cycle] ?? 1))
}

const waiting = (date: string): Run => ({
  id: randomUUID(),
  status: 'SCHEDULED',
  scheduledFor: isoOf(date),
  invoiceId: null,
  failureReason: null,
})

const isWaiting = ({ status }: Run): boolean =>
  status === 'SCHEDULED' || status === 'RETRY_SCHEDULED'

/** A slip in the year would make a draft for each month since. */
const MOST_DAYS_PAST = 31

function checkFirst(shop: Shop, date: string): void {
  if (Date.parse(date) < Date.parse(indiaDay(shop.madeAt())) - MOST_DAYS_PAST * DAY_MS) {
    refuse(422, 'PLAN_LONG_PAST', 'That day is more than a month ago. Choose a later one.')
  }
}

/** Its bills are made by the clock, when nobody is there to hear why one cannot be. */
function checkBill(
  shop: Shop,
  { contactId, invoiceTemplate }: Pick<Plan, 'contactId' | 'invoiceTemplate'>,
): void {
  const invoiceDate = new Date(shop.madeAt()).toISOString()
  const { priceListId } = invoiceTemplate
  const lines = atOwnPrices(shop, invoiceTemplate.lines)
  // Its items may be added later.
  if (lines.length > 0) draftOf(shop, { contactId, invoiceDate, lines, priceListId })
  else contacts(shop).get(contactId)
}

const laterOn = (shop: Shop, template: Plan['invoiceTemplate']): Plan['invoiceTemplate'] => ({
  ...template,
  lines: leftToItems(shop, template.lines),
})

export function writePlan(shop: Shop, sent: PlanInput): Saved<Plan> {
  checkBill(shop, sent)
  checkFirst(shop, sent.nextRunAt)
  return plans(shop).add({
    ...sent,
    invoiceTemplate: laterOn(shop, sent.invoiceTemplate),
    anchor: sent.nextRunAt,
    isActive: true,
    events: [],
    runs: [waiting(sent.nextRunAt)],
  })
}

const withNext = (plan: Plan, nextRunAt: string): Pick<Plan, 'nextRunAt' | 'runs'> => ({
  nextRunAt,
  runs: plan.runs.map((run) => (isWaiting(run) ? { ...run, scheduledFor: isoOf(nextRunAt) } : run)),
})

const isCancelled = ({ events }: Pick<Plan, 'events'>): boolean =>
  events.some(({ type }) => type === 'CANCELLED')

function openPlan(shop: Shop, id: string): Saved<Plan> {
  const plan = plans(shop).get(id)
  return isCancelled(plan) ? refuse(409, 'PLAN_CANCELLED', 'This plan is cancelled.') : plan
}

export function changePlan(
  shop: Shop,
  id: string,
  changes: Partial<z.output<typeof planChange>>,
): Saved<Plan> {
  const before = openPlan(shop, id)
  const { nextRunAt = before.nextRunAt } = changes
  const template = changes.invoiceTemplate
  const { lines: kept } = before.invoiceTemplate
  const isMoved = nextRunAt !== before.nextRunAt
  if (isMoved) checkFirst(shop, nextRunAt)
  const invoiceTemplate = template && { ...template, lines: withTexts(template.lines, kept) }
  if (invoiceTemplate) checkBill(shop, { ...before, invoiceTemplate })
  return plans(shop).change(id, {
    ...changes,
    ...(invoiceTemplate && { invoiceTemplate: laterOn(shop, invoiceTemplate) }),
    ...((isMoved || DAYS[before.cycle]) && { anchor: nextRunAt }),
    ...withNext(before, nextRunAt),
  })
}

export function movePlan(
  shop: Shop,
  id: string,
  type: Plan['events'][number]['type'],
): Saved<Plan> {
  const plan = plans(shop).get(id)
  if (type === 'CANCELLED' && isCancelled(plan)) return plan
  if (type !== 'CANCELLED' && plan.isActive === (type === 'RESUMED')) return openPlan(shop, id)
  openPlan(shop, id)
  const events = [...plan.events, { type, at: new Date(shop.madeAt()).toISOString() }]
  if (type === 'CANCELLED') {
    const runs = plan.runs.map((run): Run =>
      isWaiting(run) ? { ...run, status: 'CANCELLED' } : run,
    )
    return plans(shop).change(id, { isActive: false, events, runs })
  }
  if (type === 'PAUSED') return plans(shop).change(id, { isActive: false, events })
  // Nothing was delivered while it was paused.
  const today = indiaDay(shop.madeAt())
  let { nextRunAt } = plan
  while (nextRunAt < today) nextRunAt = dayAfter({ ...plan, nextRunAt })
  return plans(shop).change(id, { isActive: true, events, ...withNext(plan, nextRunAt) })
}

/** Noon of a day that has passed; today's bill has the time at which it is made. */
function timeOf(shop: Shop, { scheduledFor }: Run): string {
  const date = scheduledFor.slice(0, 10)
  const now = shop.madeAt()
  return date < indiaDay(now) ? `${date}T06:30:00.000Z` : new Date(now).toISOString()
}

function draftFor(shop: Shop, { id, contactId, invoiceTemplate }: Saved<Plan>, run: Run): Run {
  const { lines, notes = null, priceListId = null } = invoiceTemplate
  if (lines.length === 0) refuse(422, 'PLAN_EMPTY', 'This plan has no items. Add them first.')
  const { id: invoiceId } = makeDraft(shop, 'RECURRING', {
    contactId,
    lines: atOwnPrices(shop, lines),
    notes,
    priceListId,
    invoiceDate: timeOf(shop, run),
  })
  takeMakerOf(shop, invoiceId, { kind: 'recurringPlan', id })
  return { ...run, status: 'DRAFT_CREATED', invoiceId, failureReason: null }
}

/** What stops one plan must stop no other, and has to be seen on its run. */
function triedFor(shop: Shop, plan: Saved<Plan>, run: Run): Run {
  try {
    return draftFor(shop, plan, run)
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return { ...run, status: 'FAILED', failureReason: error.message }
  }
}

/** The plan with one of its runs done; after the run that waited the next one waits. */
function withRun(plan: Saved<Plan>, done: Run): Pick<Plan, 'nextRunAt' | 'runs'> {
  const wasWaiting = plan.runs.some((run) => run.id === done.id && isWaiting(run))
  const runs = plan.runs.map((run) => (run.id === done.id ? done : run))
  if (!wasWaiting) return { nextRunAt: plan.nextRunAt, runs }
  const nextRunAt = dayAfter(plan)
  return { nextRunAt, runs: [waiting(nextRunAt), ...runs] }
}

/** The day of the run before the one that made a bill: what was billed since may be what this bill is for. */
export function runBefore({ whole }: Shop, invoiceId: string): string | null {
  for (const { runs, createdAt } of plans(whole).list()) {
    const at = runs.findIndex((run) => run.invoiceId === invoiceId)
    if (at >= 0) return runs[at + 1]?.scheduledFor ?? createdAt
  }
  return null
}

function runNamed(shop: Shop, id: string): { plan: Saved<Plan>; run: Run } {
  for (const plan of plans(shop).list()) {
    const run = plan.runs.find((one) => one.id === id)
    if (run) return { plan, run: runsNow(shop)(run) }
  }
  return refuse(404, 'NOT_FOUND', 'Run not found')
}

/** The draft of a run, before its day if somebody wants it: the one that there is, should it be asked for twice. */
export function generateDraft(shop: Shop, runId: string): { invoiceId: string | null } {
  const { plan, run } = runNamed(shop, runId)
  if (run.invoiceId) return { invoiceId: run.invoiceId }
  openPlan(shop, plan.id)
  const done = draftFor(shop, plan, run)
  plans(shop).change(plan.id, withRun(plan, done))
  return { invoiceId: done.invoiceId }
}

export function retryRun(shop: Shop, runId: string): Run {
  const { plan, run } = runNamed(shop, runId)
  if (run.status !== 'FAILED') return run
  openPlan(shop, plan.id)
  const done = triedFor(shop, plan, run)
  plans(shop).change(plan.id, withRun(plan, done))
  return done
}

/** Makes the drafts that have fallen due, also those of days on which this server was off. */
export function runPlans(shop: Shop): void {
  const today = indiaDay(shop.madeAt())
  for (let plan of plans(shop).list({ where: { isActive: true } })) {
    while (plan.nextRunAt <= today) {
      const due = plan.runs.find(isWaiting)
      if (!due) break
      plan = plans(shop).change(plan.id, withRun(plan, triedFor(shop, plan, due)))
    }
  }
}
