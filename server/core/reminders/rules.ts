/*
 * Checks the shop's reminder rules and keeps them as one list, in a single record under the shop's
 * own id. Where nothing was saved, rulesOf gives an empty list.
 */
import { z } from 'zod'
import type { ReminderRule } from '#/money/reminders/client'
import { CONSENT_CHANNELS } from '#/money/reminders/rules/channels'
import { badPlaceholders } from '#/money/reminders/rules/placeholders'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** More than one a day would turn a customer away. */
export const MOST_A_DAY = 1
const MOST_RULES = 20

export const rulesInput = z.object({
  rules: z
    .array(
      z.object({
        isEnabled: z.boolean(),
        offsetKind: z.enum(['BEFORE_DUE', 'ON_DUE', 'AFTER_DUE']),
        offsetDays: z.int().min(0).max(180),
        channel: z.enum(CONSENT_CHANNELS),
        templateBody: z.string().trim().min(10).max(1000),
      }),
    )
    .max(MOST_RULES),
})

type Kept = z.output<typeof rulesInput>

const kept = (shop: Shop) => shop.records<Kept>('reminderRules')

/**
 * The id is only the place in the list, from 1, so it moves when rules are reordered.
 */
export const rulesOf = (shop: Shop): ReminderRule[] =>
  (kept(shop).find(shop.id)?.rules ?? []).map((rule, at) => ({ id: String(at + 1), ...rule }))

export function saveRules(shop: Shop, sent: Kept): void {
  for (const { offsetKind, offsetDays, templateBody } of sent.rules) {
    const bad = badPlaceholders(templateBody)
    if (bad.length > 0) refuse(422, 'BAD_PLACEHOLDER', `Not allowed: ${bad.join(' ')}`)
    // The schema lets 0 through for ON_DUE; the other kinds need at least 1. One bad rule refuses
    // the whole list before anything is stored.
    if (offsetKind !== 'ON_DUE' && offsetDays < 1) {
      refuse(422, 'BAD_DAYS', 'Days must be 1 to 180')
    }
  }
  kept(shop).put(shop.id, sent, sent)
}
