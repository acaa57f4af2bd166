/*
 * Answers the requests that set up a restaurant's floor: its areas, its tables with their QR
 * codes, and its kitchen stations. A write reads the body by a schema, checks it against what the
 * shop already has, and only then adds or changes the row. Routes with an id look the row up first
 * and go on with the id of what was found. The last part gives tables a label and search words
 * built from their own names and those of their areas.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { tableNames } from '#/desks/restaurant/rules/floorOrder'
import { originOf } from '#server/core/documents/originOf'
import { pdfOf } from '#server/core/papers/pdfOf'
import { areas, stations, tables } from '#server/core/restaurant/floorPlan'
import {
  checkName,
  checkTable,
  onlyDefault,
  removeArea,
  removeStation,
  removeTable,
  there,
} from '#server/core/restaurant/setUp'
import { codeSheet, newCode } from '#server/core/restaurant/tableCodes'
import { seedRestaurant } from '#server/demo/seedRestaurant'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'

const MOST_SEATS = 99

/**
 * A new area without a sort order gets 0. That default also applies when the whole schema reads a
 * change, which matters to the PATCH below.
 */
const areaInput = z.object({ name: text(60), sortOrder: z.int().min(0).default(0) })
/**
 * `areaId` may be null but not left out when a table is added. In a PATCH the two differ: left out
 * keeps the area, null takes the table out of it.
 */
const tableInput = z.object({
  name: text(40),
  seats: z.int().min(1).max(MOST_SEATS),
  areaId: text(60).nullable(),
})
const stationInput = z.object({
  name: text(60),
  categoryIds: z.array(text(60)).max(500),
  isDefault: z.boolean(),
})

/** Areas, tables and kitchen stations. */
export const answers = area({
  seed: seedRestaurant,

  answers: {
    'POST /restaurant/areas': may('catalog.write', ({ shop, body }) => {
      const place = body(areaInput)
      checkName(areas(shop), place.name)
      return areas(shop).add({ ...place, deletedAt: null })
    }),
    'PATCH /restaurant/areas/{id}': may('catalog.write', ({ shop, params, body }) => {
      const { id } = there(areas(shop), params.id)
      // Only the name is picked. Read by the whole schema, a rename without a sort order would
      // carry the default 0 and move the area.
      const { name } = body(areaInput.pick({ name: true }))
      checkName(areas(shop), name, { id })
      return areas(shop).change(id, { name })
    }),
    'DELETE /restaurant/areas/{id}': may('catalog.write', ({ shop, params }) =>
      removeArea(shop, params.id),
    ),

    'POST /restaurant/tables': may('catalog.write', ({ shop, body }) => {
      const table = body(tableInput)
      checkTable(shop, table)
      return tables(shop).add({ ...table, sortOrder: 0, deletedAt: null })
    }),
    'PATCH /restaurant/tables/{id}': may('catalog.write', ({ shop, params, body }) => {
      const before = there(tables(shop), params.id)
      const changes = body(tableInput.partial())
      // The changes are laid over the stored table, so the check sees it as it will be: a new name
      // alone is checked with the old seats and area. Only the changes are written.
      checkTable(shop, { ...before, ...changes }, before.id)
      return tables(shop).change(before.id, changes)
    }),
    'DELETE /restaurant/tables/{id}': may('catalog.write', ({ shop, params }) =>
      removeTable(shop, params.id),
    ),
    'POST /restaurant/tables/{id}/new-qr': may('catalog.write', ({ shop, params }) =>
      newCode(shop, there(tables(shop), params.id).id),
    ),
    'GET /restaurant/tables/qr.pdf': may(
      'catalog.read',
      ({ query }) => languageOf(query.lang),
      (call, language) => pdfOf(call.shop, codeSheet(call.shop, originOf(call), language)),
    ),

    'POST /restaurant/stations': may('catalog.write', ({ shop, body }) => {
      const station = body(stationInput)
      checkName(stations(shop), station.name)
      // The station is stored first, because `onlyDefault` works on the saved row, and its result
      // is the answer.
      return onlyDefault(shop, stations(shop).add({ ...station, deletedAt: null }))
    }),
    'PATCH /restaurant/stations/{id}': may('catalog.write', ({ shop, params, body }) => {
      const { id } = there(stations(shop), params.id)
      // Unlike tables, a station is sent whole: without `categoryIds` or `isDefault` the change is
      // refused.
      const station = body(stationInput)
      checkName(stations(shop), station.name, { id })
      return onlyDefault(shop, stations(shop).change(id, station))
    }),
    'DELETE /restaurant/stations/{id}': may('catalog.write', ({ shop, params }) =>
      removeStation(shop, params.id),
    ),
  },

  deeds: {
    'changed the areas': [
      'POST /restaurant/areas',
      'PATCH /restaurant/areas/{id}',
      'DELETE /restaurant/areas/{id}',
    ],
    'changed the tables': [
      'POST /restaurant/tables',
      'PATCH /restaurant/tables/{id}',
      'DELETE /restaurant/tables/{id}',
    ],
    'gave a table a new QR code': ['POST /restaurant/tables/{id}/new-qr'],
    'changed the kitchen stations': [
      'POST /restaurant/stations',
      'PATCH /restaurant/stations/{id}',
      'DELETE /restaurant/stations/{id}',
    ],
  },

  nameables: {
    table_order: (shop) => {
      const there = tables(shop).list({ where: { deletedAt: null } })
      const places = areas(shop).list()
      const names = tableNames(there, places)
      return there.map(({ id, name, areaId }) => {
        // A table without an area, or whose area is not in the list, gets no area word and is
        // found by its own name alone.
        const area = places.find((place) => place.id === areaId)?.name
        return { id, label: names.get(id) ?? name, words: area ? [name, area] : [name] }
      })
    },
  },
})
