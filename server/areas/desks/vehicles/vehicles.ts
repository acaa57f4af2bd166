/*
 * Serves the trade reports on vehicles and the shop's own list of makes, models, variants and
 * colours. A new entry is checked against the known vehicles, gets a slug made from its name, and
 * is stored with the slugs of its parents as a path.
 */
import { createHash } from 'node:crypto'
import { z } from 'zod'
import { type VehicleEntry, vehiclesWith } from '#/desks/vehicles/rules/vehicleList'
import * as deals from '#server/core/reports/trade/vehicleDeals'
import * as vehicles from '#server/core/reports/trade/vehicles'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'

type Entry = Omit<VehicleEntry, 'id'>

const newEntry = z.object({
  level: z.enum(['MAKE', 'MODEL', 'VARIANT', 'COLOUR']),
  name: text(60),
  kind: z.enum(['2W', '3W', '4W']).optional(),
  make: z.string().optional(),
  model: z.string().optional(),
})

/** The key by which items name the vehicle. A name in another script has one of its own, too. */
function slugOf(name: string): string {
  // Lower case comes first, so that "Hero" and "HERO" get the same key.
  const lower = name.toLowerCase()
  const latin = lower.replace(/[^a-z0-9]+/g, '-').replace(/^-|-$/g, '')
  // A plain name keeps its readable slug: "Splendor Plus" gives "splendor-plus". With a character
  // outside printable ASCII, or with nothing left over, it goes on to the hash.
  if (!/[^\x20-\x7e]/.test(lower) && latin !== '') return latin
  // Without the hash, names in another script would all shrink to an empty slug, or to the same
  // few digits, and collide.
  const own = createHash('sha256').update(lower).digest('hex').slice(0, 10)
  return latin ? `${latin}-${own}` : `v-${own}`
}

export const answers = area({
  answers: {
    ...tradeReports({ ...vehicles, ...deals }),

    'GET /auto/vehicle-list': may('catalog.read', ({ shop }) => ({ items: entries(shop).list() })),

    'POST /auto/vehicle-list': may(['billing.write', 'catalog.write'], ({ shop, body }) => {
      const { level, name, kind, make, model } = body(newEntry)
      // Stays undefined when no make was sent or it is not on the list, which the two checks below
      // rely on.
      const known = vehiclesWith(entries(shop).list()).find(({ id }) => id === make)
      if ((level === 'MODEL' || level === 'VARIANT') && !known) {
        return refuse(422, 'NO_MAKE', 'Choose the make first.')
      }
      if (level === 'VARIANT' && !known?.models.some(([slug]) => slug === model)) {
        return refuse(422, 'NO_MODEL', 'Choose the model first.')
      }
      const slug = slugOf(name)
      // A variant of splendor-plus by hero gets the parent "hero/splendor-plus". Other levels get
      // the make, or null when none was sent.
      const parent = level === 'VARIANT' ? `${make}/${model}` : (make ?? null)
      return entries(shop).add({ level, name, slug, kind: kind ?? null, parent })
    }),

    'DELETE /auto/vehicle-list/{id}': may('catalog.write', ({ shop, params }) =>
      entries(shop).remove(params.id),
    ),
  },

  deeds: {
    'changed the list of vehicles': ['POST /auto/vehicle-list', 'DELETE /auto/vehicle-list/{id}'],
  },
})

/**
 * May stand below its users, because the handlers call it only when a request comes, after the
 * module has loaded.
 */
const entries = (shop: Shop) => shop.records<Entry>('vehicleEntry', 'Vehicle')
