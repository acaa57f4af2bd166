/*
 * Serves the routes for item categories, custom fields, a fresh product barcode and the size grid
 * of a product. Each route sits behind a rights check, and those that take a body read it through
 * a zod schema before handing the work to a core function. The deeds at the end group the routes
 * that write under a phrase and name them by the same keys as the answers, so a route that is
 * renamed has to change in both places.
 */
import { z } from 'zod'
import { localBarcode } from '#/store/rules/localBarcode'
import {
  addCategory,
  categorySummary,
  deleteCategory,
  otherCategory,
  renameCategory,
} from '../../core/items/categories'
import { addField, changeField, deleteField } from '../../core/settings/customFields'
import { daysAsked } from '../../core/figures/periods'
import { products } from '../../core/items/items'
import { makeSizes } from '../../core/items/sizeGrid'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { may, only } from '../../frame/rights'

/**
 * Creating a category extends this with a parent; renaming takes it as it is, so a rename cannot
 * move a category.
 */
const categoryName = z.object({ name: text(60) })

/**
 * All four are required when a field is added. The PATCH route drops entity and makes the others
 * optional, so a field cannot pass from ITEM to PARTY there.
 */
const fieldInput = z.object({
  entity: z.enum(['ITEM', 'PARTY']),
  label: text(40),
  fieldType: z.enum(['TEXT', 'NUMBER', 'DATE']),
  printOnBill: z.boolean(),
})

/**
 * An empty list passes, which lets an article have sizes and no colours.
 */
const axis = z.array(text(32))

export const answers = area({
  answers: {
    'POST /item-categories': may('catalog.write', ({ shop, body }) => {
      // A parentId that is left out and one that is null both reach addCategory as null.
      const { name, parentId } = body(categoryName.extend({ parentId: z.string().nullish() }))
      return addCategory(shop, name, parentId ?? null)
    }),
    'POST /item-categories/default': may('catalog.write', ({ shop }) => otherCategory(shop)),
    'PATCH /item-categories/{id}': may('catalog.write', ({ shop, params, body }) =>
      renameCategory(shop, params.id, body(categoryName).name),
    ),
    'DELETE /item-categories/{id}': may('catalog.write', ({ shop, params }) =>
      deleteCategory(shop, params.id),
    ),
    'GET /item-categories/summary': may('reports.read', ({ shop, query }) => ({
      rows: categorySummary(shop, daysAsked(query, shop.db.now())),
    })),

    'POST /custom-fields': only(['owner', 'admin'], ({ shop, body }) =>
      addField(shop, body(fieldInput)),
    ),
    'PATCH /custom-fields/{id}': only(['owner', 'admin'], ({ shop, params, body }) =>
      changeField(shop, params.id, body(fieldInput.omit({ entity: true }).partial())),
    ),
    'DELETE /custom-fields/{id}': only(['owner', 'admin'], ({ shop, params }) =>
      deleteField(shop, params.id),
    ),

    'GET /products/barcode/new': may('catalog.write', ({ shop }) => ({
      barcode: localBarcode(
        new Set(
          products(shop)
            .list()
            .flatMap(({ barcode }) => barcode ?? []),
        ),
      ),
    })),

    'POST /products/{id}/variants/grid': may('catalog.write', ({ shop, params, body }) =>
      makeSizes(shop, params.id, body(z.object({ sizes: axis, colours: axis }))),
    ),
  },

  deeds: {
    'changed the item categories': [
      'POST /item-categories',
      'POST /item-categories/default',
      'PATCH /item-categories/{id}',
      'DELETE /item-categories/{id}',
    ],
    'changed the shop’s own fields': [
      'POST /custom-fields',
      'PATCH /custom-fields/{id}',
      'DELETE /custom-fields/{id}',
    ],
    'added sizes of an item': ['POST /products/{id}/variants/grid'],
  },
})
