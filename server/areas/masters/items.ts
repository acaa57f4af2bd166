import { z } from 'zod'
import { takeEdit } from '../../core/edits'
import { productInput, products, sentProduct, services } from '../../core/items'
import { onHand } from '../../core/stock'
import { area } from '../../frame/area'
import { found, pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const LONGEST_PICTURE = 5_000_000

export const answers = area({
  answers: {
    'GET /products': ({ shop, query }) => {
      const stock = query.stockView ? onHand(shop) : null
      return pageOf(
        query,
        products(shop)
          .list()
          .filter((item) => {
            const left = stock?.get(item.id) ?? 0
            return (
              (!query.isActive || String(item.isActive) === query.isActive) &&
              (query.stockView !== 'out' || left === 0) &&
              (query.stockView !== 'negative' || left < 0) &&
              found(query.search, item.name, item.sku, item.barcode, item.hsnCode)
            )
          })
          .map(sentProduct),
      )
    },

    'GET /products/{id}': ({ shop, params }) => sentProduct(products(shop).get(params.id)),

    'POST /products': ({ shop, body }) => {
      const sent = body(productInput)
      if (sent.parentProductId) products(shop).get(sent.parentProductId)
      return sentProduct(products(shop).add({ unit: 'PCS', ...sent, isActive: true }))
    },

    'PATCH /products/{id}': ({ shop, params, body, header }) =>
      sentProduct(
        takeEdit(shop, products(shop), (item) => item.name, {
          kind: 'product',
          id: params.id,
          changes: body(productInput.partial()),
          base: header('X-Base-Version'),
        }),
      ),

    // Deleted items stay for the bills that name them, so that both of these can be repeated.
    'DELETE /products/{id}': ({ shop, params }) =>
      sentProduct(products(shop).change(params.id, { isActive: false })),
    'POST /products/{id}/restore': ({ shop, params }) =>
      sentProduct(products(shop).change(params.id, { isActive: true })),

    'PUT /products/{id}/image': ({ shop, params, body }) => {
      products(shop).get(params.id)
      const { imageDataUrl } = body(z.object({ imageDataUrl: z.string() }))
      if (!/^data:image\/(png|jpeg|webp);base64,[A-Za-z0-9+/=]+$/.test(imageDataUrl)) {
        refuse(422, 'NOT_A_PICTURE', 'That file is not a picture the shop can use.')
      }
      if (imageDataUrl.length > LONGEST_PICTURE) {
        refuse(413, 'TOO_LARGE', 'That picture is too large. Choose a smaller one.')
      }
      // Beside the item, not in it: pictures would make every pull of the items slow.
      shop
        .records<{ imageDataUrl: string }>('productImage')
        .put(params.id, { imageDataUrl }, { imageDataUrl })
    },

    'GET /service-items': ({ shop, query }) =>
      pageOf(
        query,
        services(shop)
          .list()
          .filter((service) => !query.isActive || String(service.isActive) === query.isActive),
      ),

    'GET /price-lists': ({ shop, query }) => pageOf(query, priceLists(shop).list()),
  },

  seed: (shop) => {
    priceLists(shop).add({ name: 'Wholesale', isActive: true })
    priceLists(shop).add({ name: 'Diwali 2025', isActive: false })
  },
})

function priceLists(shop: Shop) {
  return shop.records<{ name: string; isActive: boolean }>('priceList', 'Price list')
}
