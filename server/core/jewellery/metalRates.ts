import { z } from 'zod'
import type { RateEntry } from '#/desks/jewellery/rates/client'
import { paise, text } from '../../frame/input'
import { newestPage, type Page } from '../../frame/pages'
import type { Shop } from '../../frame/shop'

/** What a gram of metal costs, day by day. */

const capitals = text(20).transform((name) => name.toUpperCase())

export const rateInput = z.object({
  metal: capitals,
  purity: capitals,
  ratePerGramPaise: paise.min(1),
  kind: z.enum(['SELL', 'BUY', 'BULLION']),
})

type Rate = z.output<typeof rateInput> & {
  rateDay: string
  /** What stood on that day's board before; null for its first rate. */
  previousRatePerGramPaise?: number | null
}

export const rates = (shop: Shop) => shop.records<Rate>('metalRate')

/** The last rate of each metal that was set on the day or before. */
export function boardOn(shop: Shop, on: string) {
  const latest = new Map<string, Rate>()
  for (const rate of rates(shop).list()) {
    const key = [rate.kind, rate.metal, rate.purity].join()
    if (rate.rateDay <= on && rate.rateDay >= (latest.get(key)?.rateDay ?? '')) {
      latest.set(key, rate)
    }
  }
  const ofKind = (wanted: Rate['kind']) =>
    [...latest.values()].filter(({ kind }) => kind === wanted)
  return {
    day: on,
    items: ofKind('SELL'),
    buyingItems: ofKind('BUY'),
    bullionItems: ofKind('BULLION'),
  }
}

/** Every change of a rate, the newest first, with who made it. */
export function rateHistory(
  shop: Shop,
  query: Record<string, string | undefined>,
): Page<RateEntry> {
  const { items, pagination } = newestPage(
    query,
    rates(shop),
    { metal: query.metal || undefined },
    200,
  )
  const names = new Map(
    shop
      .rows<{ id: string; name: string }>(
        `SELECT rate.id, users.name FROM records AS rate JOIN users ON users.id = rate.made_by
         WHERE rate.business_id = :business AND rate.kind = 'metalRate'
           AND rate.id IN (SELECT value FROM json_each(:ids))`,
        { ids: JSON.stringify(items.map(({ id }) => id)) },
      )
      .map(({ id, name }) => [id, name] as const),
  )
  return {
    items: items.map(({ createdAt, ...rate }) => ({
      ...rate,
      setAt: createdAt,
      setByName: names.get(rate.id) ?? null,
    })),
    pagination,
  }
}
