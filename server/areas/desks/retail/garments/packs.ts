/*
 * Lists, saves, removes and expands bundles of garments, checking each body or query before it
 * reaches the bundle functions. Creating and replacing share one save function: a null id makes a
 * new bundle, and the id from the path replaces one with the whole body sent.
 */
import { z } from 'zod'
import { expandBundle, listBundles, removeBundle, saveBundle } from '#server/core/garments/bundles'
import { area } from '#server/frame/area'
import { readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * An item may not be listed twice: two lines with one productId give a set of size 1 against a
 * length of 2, and are refused. More pieces belong in the quantity of its line.
 */
const bundleInput = z.object({
  kind: z.enum(['PACK', 'SET']),
  name: text(140),
  lines: z
    .array(z.object({ productId: z.string(), quantity: z.int().min(1).max(999) }))
    .min(1)
    .max(200)
    .refine((lines) => new Set(lines.map(({ productId }) => productId)).size === lines.length, {
      error: 'Each item stands in it once.',
    }),
})

/**
 * A query value arrives as text, so "3" is turned into 3 first. An empty one becomes 0 and falls
 * below the minimum.
 */
const packsInput = z.coerce.number().int().min(1).max(9999)

/** Packs of sizes and sets of parts, which are bought and sold as one. */
export const answers = area({
  answers: {
    'GET /garments/wholesale/bundles': may('catalog.read', ({ shop }) => ({
      items: listBundles(shop),
    })),
    'POST /garments/wholesale/bundles': may('catalog.write', ({ shop, body }) =>
      saveBundle(shop, null, body(bundleInput)),
    ),
    'PUT /garments/wholesale/bundles/{id}': may('catalog.write', ({ shop, params, body }) =>
      saveBundle(shop, params.id, body(bundleInput)),
    ),
    'DELETE /garments/wholesale/bundles/{id}': may('catalog.write', ({ shop, params }) =>
      removeBundle(shop, params.id),
    ),
    'GET /garments/wholesale/bundles/{id}/expand': may(
      'catalog.read',
      ({ shop, params, query }) => ({
        lines: expandBundle(shop, params.id, readInput(packsInput, query.packs)),
      }),
    ),
  },

  deeds: {
    'changed the packs and sets': [
      'POST /garments/wholesale/bundles',
      'PUT /garments/wholesale/bundles/{id}',
      'DELETE /garments/wholesale/bundles/{id}',
    ],
  },
})
