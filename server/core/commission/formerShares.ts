import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** A share of sales that is reckoned and paid by the month, without a record of each payment. */
interface Share {
  name: string
  /** Of two people with one name. */
  regNo?: string | null
  bps: number | null
}

interface FormerShare extends Share {
  of: 'doctor' | 'trainer' | 'market committee'
  bps: number
  until: string
}

const all = (shop: Shop): Records<FormerShare> => shop.records<FormerShare>('formerShare')

export const formerShares = (shop: Shop, of: FormerShare['of']) => all(shop).list({ where: { of } })

/**
 * Call it before a share changes: the months before keep the one by which they were paid. One that was typed in this
 * month may have been a slip, and nobody was paid by it yet.
 * @param typedOn the day on which the share of before was typed
 * @param after null for somebody who is taken off the list
 */
export function keepFormerShare(
  shop: Shop,
  of: FormerShare['of'],
  { name, regNo = null, bps, typedOn }: Share & { typedOn: string },
  after: Share | null,
): void {
  const today = indiaDay(shop.db.now())
  const month = `${today.slice(0, 7)}-01`
  const isHis = (one: Share | null) => one?.name === name && (one.regNo ?? null) === regNo
  if (isHis(after) && after?.bps === bps) return
  const keep = (share: number | null, until: string) =>
    all(shop).add({ of, name, regNo, bps: share ?? 0, until })
  // Without a share since the start nobody was paid; between two shares there were months without one.
  if (typedOn < month && (bps || formerShares(shop, of).some(isHis))) {
    keep(bps, after ? dayPlus(month, -1) : today)
  }
  // This month's bills name him as he was called: whoever just got a number is still found on them.
  const isFound = after?.name === name && (regNo === null || after.regNo === regNo)
  if (after?.bps && !isFound) keep(after.bps, today)
}
