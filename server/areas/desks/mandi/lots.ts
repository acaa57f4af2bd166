/*
 * Answers the web calls for produce arrivals (lots), their slips and photos, and the vehicles, all
 * under /mandi. Handlers hold little logic: each checks a right through may, evenLater or
 * evenLaterTold, parses the body with a schema and passes the work to the core functions with the
 * caller's shop. Entering, changing, cancelling or returning a lot ends in lotAnswer, which reads
 * the lot again by its id, so the caller gets the state after the write and not the values he
 * sent.
 */
import { lotLabel } from '#/desks/mandi/rules/lotRules'
import { languageOf } from '#/i18n/languageOf'
import { z } from 'zod'
import { checkSeen } from '#server/core/changes/edits'
import { cancelLot, sendLotBack } from '#server/core/mandi/endLot'
import { changeLot, enterLot, lotInput, newLotInput } from '#server/core/mandi/enterLot'
import { listLots } from '#server/core/mandi/listLots'
import { lotAnswers } from '#server/core/mandi/lotAnswers'
import { LOT_INDEXES, lots, lotsWhere, lotWithSales, withSales } from '#server/core/mandi/lots'
import { namesFor } from '#server/core/mandi/names'
import { addPhoto, PHOTO_INDEX, photoInput, photosOfLot } from '#server/core/mandi/photos'
import { saleAnswers } from '#server/core/mandi/saleAnswers'
import { SALE_INDEXES, salesOfLots } from '#server/core/mandi/sales'
import { slipFile } from '#server/core/mandi/slips'
import {
  addVehicle,
  changeVehicle,
  listVehicles,
  vehicleChanges,
  vehicleInput,
} from '#server/core/mandi/vehicles'
import { seedMandi } from '#server/demo/seedMandi'
import { area, type Call } from '#server/frame/area'
import { text } from '#server/frame/input'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

const why = z.object({ reason: text(300) })

/**
 * Builds the full view of one lot, with its sales. The names are looked up once and shared by both
 * answer builders, and billing.write, not the read right, decides what mayEnter tells them. One
 * lot goes into lotAnswers and one is taken out, which is why lot! is asserted.
 */
function lotAnswer({ shop, can }: Pick<Call, 'shop' | 'can'>, id: string) {
  const mayEnter = can('billing.write')
  const names = namesFor(shop)
  const [lot] = lotAnswers(shop, [lotWithSales(shop, id)], mayEnter, names)
  return { ...lot!, salesList: saleAnswers(shop, salesOfLots(shop, [id]), mayEnter, names) }
}

/**
 * Routes are keyed by method and path, and deeds repeats those same strings, so a renamed route
 * has to be changed in both places. Every POST and PATCH here is listed under a deed; the GET
 * routes have none.
 */
export const answers = area({
  seed: seedMandi,
  tables: LOT_INDEXES + SALE_INDEXES + PHOTO_INDEX,
  answers: {
    'GET /mandi/lots': may('billing.read', ({ shop, query, can }) => {
      const { items, pagination } = listLots(shop, query)
      return { items: lotAnswers(shop, items, can('billing.write')), pagination }
    }),
    'GET /mandi/lots/{id}': may('billing.read', (call) => lotAnswer(call, call.params.id)),

    'POST /mandi/lots': evenLater('billing.write', (call) =>
      lotAnswer(call, enterLot(call.shop, call.body(newLotInput)).id),
    ),
    'PATCH /mandi/lots/{id}': evenLater('billing.write', (call) => {
      const { shop, params, body, header } = call
      // The check must come before changeLot: afterwards the caller's base version would be
      // compared with a lot that this very call had already changed.
      checkSeen(shop, lots(shop), params.id, header('X-Base-Version'))
      return lotAnswer(call, changeLot(shop, params.id, body(lotInput)).id)
    }),
    'POST /mandi/lots/{id}/cancel': evenLaterTold('billing.write', (call) => {
      cancelLot(call.shop, call.params.id, call.body(why).reason)
      return lotAnswer(call, call.params.id)
    }),
    'POST /mandi/lots/{id}/return': may('billing.write', (call) => {
      sendLotBack(call.shop, call.params.id, call.body(why).reason)
      return lotAnswer(call, call.params.id)
    }),

    'GET /mandi/lots/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params, query }, language) => slipFile(shop, params.id, query, language),
    ),
    'GET /mandi/lots/{id}/photos': may('billing.read', ({ shop, params }) => ({
      items: photosOfLot(shop, params.id),
    })),
    'POST /mandi/lots/{id}/photos': may('billing.write', ({ shop, params, body }) =>
      addPhoto(shop, params.id, body(photoInput)),
    ),

    'GET /mandi/vehicles': may('billing.read', ({ shop, query }) => ({
      items: listVehicles(shop, query.search, query.all === 'true'),
    })),
    'POST /mandi/vehicles': may('billing.write', ({ shop, body }) =>
      addVehicle(shop, body(vehicleInput)),
    ),
    'PATCH /mandi/vehicles/{id}': may('billing.write', ({ shop, params, body }) =>
      changeVehicle(shop, params.id, body(vehicleChanges)),
    ),
  },

  deeds: {
    'entered an arrival': ['POST /mandi/lots'],
    'changed an arrival': ['PATCH /mandi/lots/{id}', 'POST /mandi/lots/{id}/photos'],
    'cancelled an arrival': ['POST /mandi/lots/{id}/cancel'],
    'sent unsold produce back to the farmer': ['POST /mandi/lots/{id}/return'],
    'changed the mandi’s vehicles': ['POST /mandi/vehicles', 'PATCH /mandi/vehicles/{id}'],
  },

  nameables: {
    // Being OPEN is not enough to be offered here: a lot with leftMilli at 0 has nothing more to
    // sell and is dropped, though it has not been ended.
    mandi_arrival: (shop) =>
      withSales(shop, lotsWhere(shop, { end: 'OPEN' }))
        .filter(({ leftMilli }) => leftMilli > 0)
        .map(({ lot: { id, lotNo, productId } }) => ({ id, label: lotLabel(lotNo), productId })),
  },
})
