/*
 * Stores service packages, which are named lists of bill lines with an optional gap to the next
 * service, and lists them in the form the client's bill lines have. On saving, each line is
 * stripped of what holds for one occasion only. On listing, the item's present name and unit are
 * filled in again, so a stored line is not complete by itself.
 */
import { z } from 'zod'
import type { ServicePackage } from '#/desks/jobs/client'
import { nextServiceGapProblem } from '#/desks/jobs/garage/rules/repairTerms'
import type { TradeValues } from '#/trade/rules/tradeField'
import { goodsInput, type LineInput } from '#server/core/bills/input'
import { atOwnPrices } from '#server/core/bills/makeDraft'
import { products, services } from '#server/core/items/items'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

const packageInput = z.object({
  name: text(80),
  lines: goodsInput,
  afterKm: z.number().nullish(),
  afterMonths: z.number().nullish(),
})

const packages = (shop: Shop) =>
  shop.records<z.output<typeof packageInput>>('servicePackage', 'Package')

/**
 * A product is looked for before a service. Callers must allow for neither being found.
 */
const itemOf = (shop: Shop, { productId, serviceItemId }: LineInput) =>
  products(shop).find(productId ?? '') ?? services(shop).find(serviceItemId ?? '')

/** Who did the work this time does not do it for ever, and an item's own price changes with the item. */
function forEveryTime(shop: Shop, { id: _id, tradeFields, ...line }: LineInput): LineInput {
  const { doneBy: _doneBy, ...fields } = tradeFields ?? {}
  const { unitPricePaise, priceIncludesTax, ...unpriced } = line
  const [own] = atOwnPrices(shop, [unpriced])
  // A price equal to the item's own is not stored. With an item at 50000 paise, a line sent at
  // 50000 loses its price and one sent at 45000 keeps it. A tax flag left out counts as the item's
  // own, but one that differs keeps the price on the line.
  const isOwn =
    unitPricePaise === itemOf(shop, line)?.sellingPricePaise &&
    (priceIncludesTax ?? own?.priceIncludesTax) === own?.priceIncludesTax
  return { ...(isOwn ? unpriced : line), tradeFields: fields }
}

function shownLine(shop: Shop, line: LineInput, at: number): ServicePackage['lines'][number] {
  // A line stored without a price shows null here, not the item's present price. The id is the
  // line's position, since the sent id was dropped on saving.
  const { unitPricePaise = null, priceIncludesTax } = line
  const item = itemOf(shop, line)
  return {
    ...line,
    id: String(at),
    sourceName: item?.name ?? line.description ?? '',
    unit: line.unit ?? item?.unit ?? null,
    unitPricePaise,
    inclusivePricePaise: priceIncludesTax ? unitPricePaise : null,
    gstRateBps: line.gstRateBps ?? 0,
    lineTotalPaise: 0,
    // As a phone has written them.
    tradeFields: line.tradeFields as TradeValues | null,
  }
}

export const answers = area({
  answers: {
    'GET /job-orders/packages': may('billing.read', ({ shop }) => ({
      items: packages(shop)
        .list()
        .map((one) => ({
          ...one,
          lines: one.lines.map((line, at) => shownLine(shop, line, at)),
        })),
    })),
    'POST /job-orders/packages': may('billing.write', ({ shop, body }) => {
      const { lines, ...sent } = body(packageInput)
      // The gap is checked before anything is stored, so a refused package leaves no record.
      const problem = nextServiceGapProblem(sent.afterKm, sent.afterMonths)
      if (problem) refuse(422, 'NEXT_SERVICE', problem)
      return packages(shop).add({ ...sent, lines: lines.map((line) => forEveryTime(shop, line)) })
    }),
    'DELETE /job-orders/packages/{id}': may('billing.write', ({ shop, params }) => {
      packages(shop).remove(params.id)
      return null
    }),
  },

  deeds: {
    'saved a service package': ['POST /job-orders/packages'],
    'removed a service package': ['DELETE /job-orders/packages/{id}'],
  },
})
