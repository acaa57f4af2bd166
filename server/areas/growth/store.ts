/*
 * Serves the online store on two sides. Members set it up, publish goods, and answer and bill
 * orders through the API, each call under its own right; strangers get whole pages under /shop
 * without signing in. Those pages pass through visited, which finds the reader's language and the
 * open store before any page is built. The seed follows the order the store depends on: settings,
 * then published goods, then orders for them.
 */
import { z } from 'zod'
import { rupeesToPaise } from '#/billing/units'
import { STORE_ORDER_STATUSES, type StoreDecision } from '#/growth/store/rules/orderSteps'
import { cleanSlug } from '#/growth/store/rules/storeLink'
import { businessOf } from '../../core/business/business'
import { stockedItems } from '../../core/items/items'
import { catalogueInput, publishEntries, storeEntries } from '../../core/onlineStore/catalogue'
import {
  billStoreOrder,
  decideOrder,
  orderFromStore,
  quoted,
  sentStoreOrder,
  storeOrders,
} from '../../core/onlineStore/orders'
import {
  openedStore,
  saveStore,
  STORE_LINKS,
  storeInput,
  storeOf,
} from '../../core/onlineStore/settings'
import { closedStore, sentPage, storePage, type Visit } from '../../core/onlineStore/storePage'
import { takeVisit, visitInput } from '../../core/onlineStore/takeVisit'
import { readerOf } from '../../core/parties/reader'
import { leftOnShelf } from '../../core/stock/leftOnShelf'
import { area, type Call, type OpenCall } from '../../frame/area'
import { readInput } from '../../frame/input'
import { newestPage, type Page, pageAt } from '../../frame/pages'
import { may, only } from '../../frame/rights'

/** These lists are asked for, and answered, in words of their own. */
const sizeOf = ({ page, pageSize }: Record<string, string | undefined>) => ({
  page,
  limit: pageSize,
})
/**
 * The total counts the whole list, not the rows of this page.
 */
const told = <Row>({ items, pagination }: Page<Row>) => ({ data: items, total: pagination.total })

/**
 * One customer wants delivery and leaves a note, the other gives no address.
 */
const DEMO_CUSTOMERS = [
  {
    customerName: 'Kiran Patel',
    customerPhone: '9825010011',
    deliveryAddress: '4 Nehru Bag, near the library, Anand',
    customerNote: 'Please bring it after six',
  },
  { customerName: 'Meghna Barot', customerPhone: '9825019944' },
]

/**
 * Makes the handler for one decision, so the four routes differ in a single word and the steps an
 * order may take stay in decideOrder.
 */
const decide =
  (decision: StoreDecision) =>
  ({ shop, params }: Call<'/{id}'>) =>
    decideOrder(shop, params.id, decision)

/** A page of the store, in the language of whoever opens it. */
const visited = <Route extends string>(
  answer: (visit: Visit, call: OpenCall<Route>) => Response,
) => ({
  // Whatever has to be awaited happens here. The function returned runs without a pause, so the
  // store is looked up at the moment of answering and cannot change between that and the page.
  async begin(call: OpenCall<Route> & OpenCall<'{slug}'>): Promise<() => Response> {
    const reader = await readerOf(call)
    return () => {
      const open = openedStore(call.house, call.params.slug)
      // A link that leads to no open store still gets a page, in the reader's language.
      return open ? answer({ ...open, reader }, call) : closedStore(reader)
    }
  },
})

export const answers = area({
  tables: STORE_LINKS,
  answers: {
    'GET /store/settings': may('catalog.read', ({ shop }) => storeOf(shop)),
    'PUT /store/settings': only(['owner', 'admin'], ({ shop, body }) =>
      saveStore(shop, body(storeInput)),
    ),
    'GET /store/catalogue': may('catalog.read', ({ shop, query }) => {
      const entries = storeEntries(shop)
      return told(
        pageAt(sizeOf(query), (place) => ({
          total: entries.count(),
          items: entries.list(place).map(({ productId, isVisible, onlinePricePaise }) => ({
            productId,
            isVisible,
            onlinePricePaise,
          })),
        })),
      )
    }),
    'PUT /store/catalogue': may('catalog.write', ({ shop, body }) =>
      publishEntries(shop, body(catalogueInput)),
    ),
    'GET /store/orders': may('billing.read', ({ shop, query }) => {
      // The status may be left out, but a word that is not a known status does not pass.
      const status = readInput(z.enum(STORE_ORDER_STATUSES).optional(), query.status)
      const page = newestPage(sizeOf(query), storeOrders(shop), { status })
      // Made once and shared by the orders of the page, rather than anew for each.
      const leftOf = leftOnShelf(shop)
      return told({
        ...page,
        items: page.items.map((order) => sentStoreOrder(shop, order, leftOf)),
      })
    }),
    'POST /store/orders/{id}/confirm': may('billing.write', decide('confirm')),
    'POST /store/orders/{id}/reject': may('billing.write', decide('reject')),
    'POST /store/orders/{id}/fulfil': may('billing.write', decide('fulfil')),
    'POST /store/orders/{id}/cancel': may('billing.write', decide('cancel')),
    'POST /sales-orders/store/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) =>
      billStoreOrder(shop, params.id),
    ),
  },

  deeds: {
    'changed the online store': ['PUT /store/settings', 'PUT /store/catalogue'],
    'answered an online order': [
      'POST /store/orders/{id}/confirm',
      'POST /store/orders/{id}/reject',
      'POST /store/orders/{id}/fulfil',
      'POST /store/orders/{id}/cancel',
    ],
    'made a bill from an online order': ['POST /sales-orders/store/{id}/convert-to-invoice'],
  },

  pages: {
    'GET /shop/{slug}': visited((visit) => storePage(visit)),
    'POST /shop/{slug}': visited((visit, { body }) => takeVisit(visit, body(visitInput))),
    'GET /shop/{slug}/{order}': visited<'{order}'>((visit, { params }) => {
      // Looked up among the orders of the visited shop, so an id from another shop finds nothing;
      // the visitor then gets the store's front page instead of an error.
      const order = storeOrders(visit.shop).find(params.order)
      return order ? sentPage(visit, order) : storePage(visit)
    }),
  },

  seed(shop) {
    // The legal name serves twice, as the title and, with hyphens for spaces, as the link.
    const { legalName } = businessOf(shop)
    saveStore(shop, {
      slug: cleanSlug(legalName.replace(/ /g, '-')),
      displayName: legalName,
      isLive: true,
      acceptsOrders: true,
      minOrderPaise: rupeesToPaise('50') ?? 0,
    })
    // Leaves out goods with no price or a price of zero, and those not for sale, which publishing
    // refuses.
    const priced = stockedItems(shop).filter(
      (item) => item.sellingPricePaise && item['notForSale'] !== true,
    )
    // The first twelve goods and all sizes of articles. A size that is among the twelve is the
    // same object in both lists, so the set holds it once.
    const shown = new Set([
      ...priced.slice(0, 12),
      ...priced.filter(({ parentProductId }) => parentProductId),
    ])
    publishEntries(shop, {
      items: [...shown].map(({ id }) => ({ productId: id, isVisible: true })),
    })
    const [first, second] = priced
    // With fewer than two priced goods the demo ends here, with a store but no orders.
    if (!first || !second) return
    // Both order two of the first item; of the second item the first customer takes one and the
    // other two. The key differs by customer, because a repeated one would count as the same order
    // sent again.
    const [asked, accepted] = DEMO_CUSTOMERS.map((customer, at) =>
      orderFromStore(
        shop,
        `demo-order-${at}`,
        customer,
        quoted(
          shop,
          new Map([
            [first.id, '2'],
            [second.id, String(at + 1)],
          ]),
        ),
      ),
    )
    // One order is accepted and the other left waiting, so the demo shows both.
    if (asked && accepted) decideOrder(shop, accepted.id, 'confirm')
  },
})
