/*
 * Weighs trays of stock against the books and keeps the results. A check and a stored stock take
 * read the same body and go through the same weighTray, so both judge a tray alike; only the
 * second leaves a record. Weights are whole milligrams inside and become grams on the way out.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import type { StockTake as SentStockTake } from '#/desks/jewellery/pieces/client'
import {
  signedGrams,
  type StockTake,
  stockTakes,
  traysToWeigh,
  weighTray,
} from '#server/core/jewellery/stockTakes'
import { area } from '#server/frame/area'
import type { Saved } from '#server/frame/records'
import { may } from '#server/frame/rights'
import { grams, words } from '#server/frame/typedInput'

/**
 * The grams fields come out of the schema as milligrams, so they are only renamed here. An unnamed
 * tray is null and an unweighed one counts as 0.
 */
const weighed = z
  .object({
    tray: words(40).optional(),
    weighedG: grams,
    trayG: grams.optional(),
    note: words(200).optional(),
  })
  .transform(({ tray = null, weighedG: scaleMg, trayG: trayMg = 0, note: notes = null }) => ({
    tray,
    scaleMg,
    trayMg,
    notes,
  }))

/**
 * The difference is weighed less book, so a negative one means the tray is lighter than the books
 * say. It is worked out on sending and not stored.
 */
const sentTake = ({
  id,
  takenOn,
  tray,
  notes,
  verdict,
  ...one
}: Saved<StockTake>): SentStockTake => ({
  id,
  takenOn,
  tray,
  notes,
  verdict,
  bookGrams: mgToGrams(one.bookMg),
  weighedGrams: mgToGrams(one.weighedMg),
  diffGrams: signedGrams(one.weighedMg - one.bookMg),
})

export const answers = area({
  answers: {
    'GET /jewellery/stock-takes/trays': may('catalog.read', ({ shop }) => traysToWeigh(shop)),

    'GET /jewellery/stock-takes': may('catalog.read', ({ shop }) => ({
      items: stockTakes(shop).list({ newestFirst: true, limit: 200 }).map(sentTake),
    })),

    'POST /jewellery/stock-takes/check': may('catalog.read', ({ shop, body }) => {
      // Nothing is saved, so a tray can be tried as often as needed.
      const found = weighTray(shop, body(weighed))
      return {
        verdict: found.verdict,
        bookGrams: mgToGrams(found.bookMg),
        weighedGrams: mgToGrams(found.weighedMg),
        diffGrams: signedGrams(found.weighedMg - found.bookMg),
        toleranceGrams: mgToGrams(found.toleranceMg),
        noGrossWeight: found.noGrossWeight,
        onApproval: found.onApproval,
      }
    }),

    'POST /jewellery/stock-takes': may('catalog.read', ({ shop, body }) => {
      const sent = body(weighed)
      // The verdict and the book weight are stored as they stood at the weighing, so later changes
      // of stock do not alter an old take.
      const { verdict, bookMg, weighedMg } = weighTray(shop, sent)
      const { tray, notes } = sent
      const takenOn = indiaDay(shop.madeAt())
      return sentTake(stockTakes(shop).add({ takenOn, tray, notes, verdict, bookMg, weighedMg }))
    }),
  },

  deeds: {
    'weighed a tray': ['POST /jewellery/stock-takes'],
  },
})
