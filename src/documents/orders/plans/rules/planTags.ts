/*
 * Holds the words and tones in which plans and runs are shown, so that the list, the detail and
 * the form say the same.
 */
import { tr, trc } from '#/i18n/tr'
import { planState } from '#/documents/rules/documentStates'
import type { DocTag } from '#/ui/doc/Tag'
import type { RecurringRun, RecurringPlan } from '#/documents/orders/client'

/**
 * The list is built on each call, so tr is asked at the time of use and not once at import. The
 * form shows the cycles in this order.
 */
export const cycles = (): readonly (readonly [RecurringPlan['cycle'], string])[] => [
  ['WEEKLY', tr('Weekly')],
  ['FORTNIGHTLY', tr('Fortnightly')],
  ['MONTHLY', tr('Monthly')],
  ['QUARTERLY', tr('Quarterly')],
  ['YEARLY', tr('Yearly')],
]

/** A cycle of a later server is shown as its code. */
export const cycleText = (cycle: string): string =>
  cycles().find(([code]) => code === cycle)?.[1] ?? cycle

export function planTag(plan: RecurringPlan): DocTag {
  // The Record type asks for a tag for every state, so a state added to planState fails to compile
  // until it has one here.
  const tags: Record<ReturnType<typeof planState>, DocTag> = {
    active: { label: tr('Running'), tone: 'done' },
    paused: { label: tr('Paused'), tone: 'wait' },
    cancelled: { label: tr('Cancelled'), tone: 'off' },
  }
  return tags[planState(plan)]
}

export function runTag(status: RecurringRun['status']): DocTag {
  const tags: Record<RecurringRun['status'], DocTag> = {
    SCHEDULED: { label: trc('plan', 'Due'), tone: 'wait' },
    DRAFT_CREATED: { label: tr('Draft made'), tone: 'done' },
    FAILED: { label: tr('Failed'), tone: 'bad' },
    RETRY_SCHEDULED: { label: tr('Retrying'), tone: 'wait' },
    CANCELLED: { label: tr('Cancelled'), tone: 'off' },
  }
  return tags[status]
}
