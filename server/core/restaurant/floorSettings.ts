/*
 * Keeps one settings record per shop with the wait alert, the price rules and the dishes finished
 * for today. What a form sends is parsed by settingsInput, checked against the rules in
 * saveSettings and only then written. Readers go through floorSettings, which fills in whatever
 * was never saved.
 */
import { z } from 'zod'
import {
  emptyFloorSettings,
  SOLD_OUT_MAX,
  WAIT_ALERT_MAX_MIN,
  waitAlertProblem,
  type FloorSettings,
} from '#/desks/restaurant/rules/floorSettings'
import {
  PRICE_RULES_MAX,
  priceRuleProblem,
  type PriceRule,
} from '#/desks/restaurant/rules/priceRules'
import { minutesOfText, shopDay } from '#/desks/restaurant/rules/shopClock'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { randomUUID } from 'node:crypto'

const settings = (shop: Shop) => shop.records<FloorSettings>('restaurantFloor')

/**
 * Saved fields lie over the empty settings, so a shop that has saved nothing still gets a complete
 * object.
 */
export const floorSettings = (shop: Shop): FloorSettings => ({
  ...emptyFloorSettings(),
  ...settings(shop).find(shop.id),
})

const change = (shop: Shop, changes: Partial<FloorSettings>): void =>
  void settings(shop).put(shop.id, changes, emptyFloorSettings())

/** A time that cannot be read must not make a happy hour of the whole day. */
const time = z
  .string()
  .nullable()
  .transform((typed, ctx) => {
    // Null means that no time was set. A text that cannot be read also returns null below, but the
    // issue added there fails the whole input first.
    if (!typed?.trim()) return null
    const minutes = minutesOfText(typed)
    if (minutes === null) ctx.addIssue({ code: 'custom', message: 'Type the time like 17:30.' })
    return minutes
  })

/**
 * A rule that comes without an id is new and gets one; a rule that is sent back with its id keeps
 * it. Whether times and adjustment make sense is left to saveSettings.
 */
const rule = z
  .object({
    id: text(60).optional(),
    name: z.string().trim().max(60),
    areaId: text(60).nullable(),
    from: time,
    to: time,
    adjustBps: z.number(),
  })
  .transform(({ id = randomUUID(), from: fromMin, to: toMin, ...rest }): PriceRule => ({
    ...rest,
    id,
    fromMin,
    toMin,
  }))

export const settingsInput = z
  .object({
    waitAlertMinutes: z.number(),
    priceRules: z.array(rule).max(PRICE_RULES_MAX, `At most ${PRICE_RULES_MAX} price rules.`),
  })
  .partial()

export function saveSettings(shop: Shop, sent: z.output<typeof settingsInput>): void {
  const { waitAlertMinutes, priceRules = [] } = sent
  const problem = waitAlertMinutes === undefined ? null : waitAlertProblem(waitAlertMinutes)
  if (problem) refuse(422, 'WAIT_ALERT', problem, { most: WAIT_ALERT_MAX_MIN })
  for (const one of priceRules) {
    const wrong = priceRuleProblem(one)
    if (wrong) refuse(422, 'PRICE_RULE', wrong)
  }
  // All checks are done by now, so one wrong rule keeps everything unsaved. What is written is
  // sent and not the default list above, so a change of the wait alert alone does not hand over an
  // empty list of rules.
  change(shop, sent)
}

/** Of an area that is no more. */
export function dropPricesOf(shop: Shop, areaId: string): void {
  const { priceRules } = floorSettings(shop)
  const others = priceRules.filter((one) => one.areaId !== areaId)
  if (others.length < priceRules.length) change(shop, { priceRules: others })
}

/** The kitchen has run out of them until tomorrow. */
export function finishToday(shop: Shop, productIds: readonly string[]): void {
  // A dish named twice counts once towards the limit.
  const finished = [...new Set(productIds)]
  if (finished.length > SOLD_OUT_MAX) {
    refuse(422, 'TOO_MANY', `At most ${SOLD_OUT_MAX} dishes can be finished at once.`)
  }
  // The list replaces the former one, so the caller has to send all finished dishes and not only
  // the latest.
  change(shop, { soldOut: { day: shopDay(shop.db.now()), productIds: finished } })
}

export const finishedNow = (shop: Shop): readonly string[] => {
  // Nothing has to clear the list overnight: as soon as the shop's day differs from the saved one,
  // it counts as empty.
  const { day, productIds } = floorSettings(shop).soldOut
  return day === shopDay(shop.db.now()) ? productIds : []
}
