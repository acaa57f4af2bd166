/*
 * Refuses a bill when a line takes more off the making charge than the shop's cap for staff;
 * without a cap nothing is checked.
 */
import { capText, makingDiscOver, percentBps } from '#/trade/rules/jewels/jewelLocks'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { BillInput } from '../bills/input'
import { preferencesOf } from '../settings/preferences'

type Lines = Pick<BillInput, 'lines'>

/** More off the making charge than staff may give. What the owner gave stood on the bill `before`. */
export function checkMakingCap(shop: Shop, { lines }: Lines, before?: Lines): void {
  const capBps = preferencesOf(shop).jewelStaffMakingDiscMaxBps ?? null
  if (capBps === null) return
  const offOf = (line: Lines['lines'][number]) => line.tradeFields?.['makingDisc']
  // Lines are matched by id with the bill as it stood. Under a cap of 1000 bps, a line that
  // already had 1500 is held to 1500, and a new line to 1000.
  const stood = new Map(before?.lines.map((line) => [line.id, percentBps(offOf(line)) ?? 0]))
  const isOver = lines.some((line) =>
    makingDiscOver(Math.max(capBps, stood.get(line.id) ?? 0), offOf(line), true),
  )
  if (isOver) {
    refuse(
      422,
      'MAKING_OVER_CAP',
      `You may give at most ${capText(capBps)}% off the making charge.`,
    )
  }
}
