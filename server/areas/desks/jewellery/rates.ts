/*
 * Answers for the metal rate board of a day: it reads the board, takes new rates, and lists past
 * rates and the stock by metal. Reading asks for the catalog.read right, while changing rates is
 * kept to owner and admin. A PUT holds each sent rate against the board of its day, then answers
 * with the board read again, so the caller sees what now stands.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { stockByMetal } from '#server/core/jewellery/stockByMetal'
import { boardOn, rateHistory, rateInput, rates } from '#server/core/jewellery/metalRates'
import { area } from '#server/frame/area'
import { day } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may, only } from '#server/frame/rights'

/** A rate that moves by more than a fifth is more likely a slip of the finger. */
const LARGEST_MOVE = 0.2

const newRates = z.object({
  rates: z.array(rateInput).min(1),
  day: day.optional(),
  confirmBigChange: z.boolean().optional(),
})

export const answers = area({
  answers: {
    'GET /metal-rates': may('catalog.read', ({ shop, query }) =>
      boardOn(shop, query.on || indiaDay(shop.db.now())),
    ),

    'PUT /metal-rates': only(['owner', 'admin'], ({ shop, body }) => {
      const sent = body(newRates)
      const rateDay = sent.day ?? indiaDay(shop.db.now())
      const { items, buyingItems, bullionItems } = boardOn(shop, rateDay)
      const before = [...items, ...buyingItems, ...bullionItems]
      for (const rate of sent.rates) {
        const was = before.find(
          ({ kind, metal, purity }) =>
            kind === rate.kind && metal === rate.metal && purity === rate.purity,
        )
        // An equal rate is skipped only when its rateDay is the day being written. The same amount
        // standing under another day is added again for this one.
        const last = was?.ratePerGramPaise
        // The form sends the whole board; the history is of what was changed on a day.
        if (last === rate.ratePerGramPaise && was?.rateDay === rateDay) continue
        // From 10,000 paise, 12,000 still passes and 12,001 is a jump; a fall is measured alike.
        // With no last rate, or one of 0, nothing is asked.
        const isJump = last && Math.abs(rate.ratePerGramPaise - last) > last * LARGEST_MOVE
        if (isJump && !sent.confirmBigChange) {
          refuse(
            409,
            'RATE_JUMP',
            `${rate.metal} ${rate.purity} was ${formatPaise(last)} a gram. Check the new rate.`,
          )
        }
        rates(shop).add({ ...rate, rateDay, previousRatePerGramPaise: last ?? null })
      }
      return boardOn(shop, rateDay)
    }),

    'GET /metal-rates/history': may('catalog.read', ({ shop, query }) => rateHistory(shop, query)),

    'GET /jewellery/stock-by-metal': may('catalog.read', ({ shop, can }) =>
      stockByMetal(shop, can('reports.read')),
    ),
  },

  deeds: {
    'changed the metal rates': ['PUT /metal-rates'],
  },
})
