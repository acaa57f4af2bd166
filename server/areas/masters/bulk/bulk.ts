/*
 * Takes the two requests that change many items, checks what concerns the request as a whole, and
 * hands one item after another to editItem. resultOf then counts and sorts the rows. A row that
 * fails does not stop the others.
 */
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { barcodesOf, editItem, resultOf } from './editItem'
import { bulkEditInput, priceSheetInput } from './input'

export const answers = area({
  answers: {
    'POST /products/bulk-edit': may('catalog.write', (call) => {
      const { shop, body } = call
      const { productIds, changes, confirm } = body(bulkEditInput)
      // The reorder level belongs to the stock and needs a right of its own, asked for before any
      // item is touched.
      if (changes.reorderLevel !== undefined) call.may('inventory.write')
      if (changes.huid && productIds.length > 1) {
        refuse(422, 'ONE_HUID', 'Each piece has a HUID of its own.')
      }
      if (changes.categoryId) shop.records('itemCategory', 'Category').get(changes.categoryId)
      // One maker of barcodes serves the whole request, so that two items do not get the same
      // number.
      const by = { confirm, newBarcode: barcodesOf(shop) }
      // An id sent twice would be cut twice: 10% off ₹100.00 would end at ₹81.00.
      const ids = [...new Set(productIds)]
      return resultOf(
        confirm,
        ids.map((id) => editItem(shop, id, changes, by)),
      )
    }),

    'POST /products/price-sheet': may('catalog.write', ({ shop, body }) => {
      const { rows, confirm } = body(priceSheetInput)
      const by = { confirm, newBarcode: barcodesOf(shop) }
      return resultOf(
        confirm,
        rows.map(({ productId, sellingPricePaise }) =>
          editItem(shop, productId, { sellingPricePaise }, by),
        ),
      )
    }),
  },

  deeds: {
    'changed many items at once': ['POST /products/bulk-edit', 'POST /products/price-sheet'],
  },
})
