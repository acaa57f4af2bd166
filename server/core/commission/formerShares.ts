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
  // Without a share since the start nobody was paid; between two shares there were months without one.
  if (typedOn >= month || (!bps && !formerShares(shop, of).some(isHis))) return
  const isCalledSo = isHis(after)
  if (isCalledSo && after?.bps === bps) return
  all(shop).add({ of, name, regNo, bps: bps ?? 0, until: isCalledSo ? dayPlus(month, -1) : today })
}
