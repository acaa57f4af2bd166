/*
 * Finds units by serial number, reports what became of them and changes the few facts kept about a
 * unit. Lookup and report both read the whole shop: the first joins each unit with its sale and
 * adds replacements, the second counts units and lists them without their events. A search under
 * three characters finds nothing.
 */
import { z } from 'zod'
import { findReplacements } from '../../core/autoParts/replacements'
import { stockedItems } from '../../core/items/items'
import { serials } from '../../core/stock/pieces'
import { withSale } from '../../core/stock/serialSales'
import { findSerials, knownPieces, serialCounts, serialUnits } from '../../core/stock/serialUnits'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

const fact = z.string().trim().max(40)

export const answers = area({
  answers: {
    'GET /inventory/serials/lookup': may('inventory.read', ({ shop, query: { q = '' } }) => ({
      items:
        q.trim().length < 3
          ? []
          : [
              ...findSerials(shop.whole, q).map((unit) => withSale(shop.whole, unit)),
              ...findReplacements(shop.whole, q),
            ],
    })),

    'GET /inventory/serials/report': may('inventory.read', ({ shop, query }) => {
      const { productId, status } = query
      const units = serialUnits(shop.whole, knownPieces(shop.whole, productId))
      // For one product the counts come from its units alone. Otherwise tracked items are added,
      // so that those without units show as well.
      const tracked = productId
        ? []
        : stockedItems(shop.whole).filter(({ tracksSerials }) => tracksSerials)
      // Counted before the status filter.
      return {
        products: serialCounts(units, tracked),
        // What happened to a unit is told when somebody looks for it.
        items: units
          .filter((unit) => !status || unit.status === status)
          .map(({ events: _events, ...unit }) => unit),
      }
    }),

    'PATCH /inventory/serials/{id}': may('inventory.write', ({ shop, params, body }) =>
      serials(shop.whole).change(
        params.id,
        body(z.object({ imei2: fact, engineNo: fact, colour: fact, keyNo: fact }).partial()),
      ),
    ),
  },

  deeds: {
    'changed the stock': ['PATCH /inventory/serials/{id}'],
  },
})
