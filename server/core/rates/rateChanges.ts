import { indiaDay } from '#/billing/indiaDay'
import { gstRateOn, type GstRateChange } from '#/billing/gstRates'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products, services } from '../items/items'
import { ANNOUNCED, type AnnouncedRate } from './rateBookTable'

/** That a new rate concerns items of this shop, and which ones it had when it was told. */
interface RateNotice extends AnnouncedRate {
  items: { productId: string; name: string; hsnCode: string | null }[]
  /** When each member said that they know. */
  seenBy: Record<string, string>
}

export const rateNotices = (shop: Shop): Records<RateNotice> =>
  shop.records<RateNotice>('rateNotice', 'GST notice')

/** Goods, or a service. */
interface Taxed {
  hsnCode?: string | null | undefined
  sacCode?: string
  defaultGstRateBps?: number | null | undefined
  isGstExempt?: boolean
}

const codeOf = ({ hsnCode, sacCode }: Taxed): string => hsnCode ?? sacCode ?? ''

const inOrder = <Change extends AnnouncedRate>(changes: readonly Change[]): Change[] =>
  changes.toSorted((a, b) => a.from.localeCompare(b.from))

/**
 * Those that concern an item. Codes with more than one rate are told apart by the rate that it has: its own, or what
 * an earlier change has made of that.
 */
function changesOf<Change extends AnnouncedRate>(
  item: Taxed,
  changes: readonly Change[],
): Change[] {
  const code = codeOf(item).replace(/\D/g, '')
  let rateBps = item.isGstExempt ? 0 : item.defaultGstRateBps
  return inOrder(changes).filter(({ prefix, fromRateBps, toRateBps }) => {
    if (fromRateBps !== rateBps || !code.startsWith(prefix)) return false
    rateBps = toRateBps
    return true
  })
}

/** The rates that an item gets from a day on; null for nearly all. */
export function datedRates(
  shop: Shop,
  item: Taxed,
  notices = rateNotices(shop).list(),
): GstRateChange[] | null {
  const changes = changesOf(item, notices).map(({ from, toRateBps, notification }) => ({
    from,
    rateBps: toRateBps,
    exempt: toRateBps === 0,
    notification,
  }))
  return changes.length > 0 ? changes : null
}

export const rateOfDay = (shop: Shop, item: Taxed, day: string): number | null =>
  gstRateOn(
    {
      defaultGstRateBps: item.defaultGstRateBps ?? null,
      isGstExempt: item.isGstExempt,
      gstRateChanges: datedRates(shop, item),
    },
    day,
  ).rateBps

/** Says what the law had for a code on a day, where its present rates are known. A year has many lines to ask for. */
export function ratesByDay(shop: Shop) {
  const today = indiaDay(shop.db.now())
  const all = inOrder(rateNotices(shop).list())
  return (code: string, rates: readonly number[], day: string): readonly number[] => {
    if (all.length === 0) return rates
    const changes = all.filter(({ prefix }) => code.startsWith(prefix))
    return rates.map((present) => {
      let rate = present
      for (const { from, fromRateBps, toRateBps } of changes.toReversed()) {
        // One that is only announced has made nothing of the present rate.
        if (toRateBps === rate && day < from && from <= today) rate = fromRateBps
      }
      for (const { from, fromRateBps, toRateBps } of changes) {
        if (fromRateBps === rate && day >= from) rate = toRateBps
      }
      return rate
    })
  }
}

/** Tells the shop of a new rate, once, and sends its items anew with it: phones know it before the day. */
export function announceRate(shop: Shop, change: AnnouncedRate): void {
  const id = `${change.prefix}-${change.fromRateBps}-${change.from}`
  if (rateNotices(shop).find(id)) return
  const all = [...rateNotices(shop).list(), change]
  const isMeant = (item: Taxed) => changesOf(item, all).includes(change)
  const goods = products(shop)
    .list({ where: { isActive: true } })
    .filter(isMeant)
  const work = services(shop)
    .list({ where: { isActive: true } })
    .filter(isMeant)
  const items = [...goods, ...work]
  if (items.length === 0) return
  rateNotices(shop).add(
    {
      ...change,
      items: items.map((item) => ({
        productId: item.id,
        name: item.name,
        hsnCode: codeOf(item) || null,
      })),
      seenBy: {},
    },
    id,
  )
  for (const item of goods) products(shop).change(item.id, {})
}

export function announceRates(shop: Shop): void {
  for (const change of ANNOUNCED) announceRate(shop, change)
}
