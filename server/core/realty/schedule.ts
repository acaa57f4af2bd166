/*
 * Divides the price of a unit into stages and keeps them in step with it. `writeSchedule` replaces
 * the whole plan, by way of `clearSchedule`, while `spreadAnew` keeps the plan and divides only
 * what no issued bill has fixed. Both check for refusals before they change a stage.
 */
import { z } from 'zod'
import { partsOf } from '#/desks/realty/rules/amounts'
import { bps, day, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { issuedBillOf } from './tax'
import { type SavedStage, stages, stagesOf } from './units'

/**
 * Shares are whole basis points and have to meet 10,000 exactly: three equal stages go in as
 * 3,333, 3,333 and 3,334.
 */
export const scheduleInput = z
  .array(
    z.object({
      label: text(60),
      shareBps: bps.min(1),
      dueOn: day.optional(),
      billedBefore: z.boolean().optional(),
    }),
  )
  .min(1, 'Add at least one stage')
  .max(100)
  .refine((all) => all.reduce((sum, { shareBps }) => sum + shareBps, 0) === 10_000, {
    error: 'The stages must add up to 100%',
  })

type Schedule = z.output<typeof scheduleInput>

/** Nothing of it was billed yet. */
function checkUnbilled(all: readonly SavedStage[]): void {
  // A draft counts here as well, unlike in `spreadAnew`. A stage billed before has no bill here,
  // so it does not stop the plan from being replaced.
  if (all.some(({ invoiceId }) => invoiceId !== null)) {
    refuse(409, 'STAGE_BILLED', 'A stage of this unit is on a bill. Cancel that bill first.')
  }
}

export function clearSchedule(shop: Shop, unitId: string): void {
  const all = stagesOf(shop, unitId)
  checkUnbilled(all)
  for (const { id } of all) stages(shop).remove(id)
}

export function writeSchedule(
  shop: Shop,
  unit: { id: string; agreementPaise: number },
  schedule: Schedule,
): void {
  // This comes first: it refuses while the old plan is still complete, and otherwise old stages
  // would stand beside the new ones.
  clearSchedule(shop, unit.id)
  const amounts = partsOf(
    unit.agreementPaise,
    schedule.map(({ shareBps }) => shareBps),
  )
  for (const [at, { label, shareBps, dueOn = null, billedBefore }] of schedule.entries()) {
    const amountPaise = amounts[at] ?? 0
    stages(shop).add({
      unitId: unit.id,
      no: at + 1,
      label,
      shareBps,
      amountPaise,
      dueOn,
      invoiceId: null,
      ...(billedBefore && { billedBefore }),
    })
  }
}

/** The amount is asked for in the stages that are still to come, drafts too: what a bill asked for, here or before, stays. */
export function spreadAnew(shop: Shop, unit: { id: string; agreementPaise: number }): void {
  const all = stagesOf(shop, unit.id)
  if (all.length === 0) return
  const pending = all.filter((stage) => !stage.billedBefore && issuedBillOf(shop, stage) === null)
  const billed = all
    .filter((stage) => !pending.includes(stage))
    .reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // With stages of 20%, 30% and 50% of 1,000,000 paise and the first one billed, a new price of
  // 1,200,000 leaves 1,000,000 to divide by the shares 3,000 and 5,000.
  const left = unit.agreementPaise - billed
  if (pending.length === 0 && left !== 0) {
    refuse(409, 'ALL_BILLED', 'Every stage is billed: the amount can no longer change.')
  }
  // Each open stage needs at least one paisa. A unit that is billed in full at an unchanged price
  // passes, with 0 left for 0 stages.
  if (left < pending.length) {
    refuse(409, 'BILLED_MORE', 'More than this amount is billed already.')
  }
  const amounts = partsOf(
    left,
    pending.map(({ shareBps }) => shareBps),
  )
  for (const [at, { id }] of pending.entries()) {
    stages(shop).change(id, { amountPaise: amounts[at] ?? 0 })
  }
}
