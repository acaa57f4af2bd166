import { z } from 'zod'
import { paise, text } from '../frame/input'
import type { Shop } from '../frame/shop'

/** What a gram of metal costs, day by day. */

const capitals = text(20).transform((name) => name.toUpperCase())

export const rateInput = z.object({
  metal: capitals,
  purity: capitals,
  ratePerGramPaise: paise.min(1),
  kind: z.enum(['SELL', 'BUY', 'BULLION']),
})

type Rate = z.output<typeof rateInput> & { rateDay: string }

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
