import { z } from 'zod'
import type { StoreSettings } from '#/growth/store/client'
import { isStoreLink } from '#/growth/store/rules/storeLink'
import { paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { House } from '../../frame/area'
import type { Shop } from '../../frame/shop'

export const storeInput = z.object({
  slug: z.string().refine(isStoreLink, 'A link has letters, numbers and hyphens: sharma-stores.'),
  displayName: text(120),
  isLive: z.boolean(),
  acceptsOrders: z.boolean(),
  /** Phones do not send it: what was set stays. */
  minOrderPaise: paise.optional(),
})

const START: StoreSettings = {
  slug: '',
  displayName: '',
  isLive: false,
  acceptsOrders: false,
  minOrderPaise: 0,
}

/** Customers of all shops look for theirs here. */
export const STORE_LINKS = `
  CREATE INDEX IF NOT EXISTS store_links ON records (json_extract(data, '$.slug'))
    WHERE kind = 'onlineStore';
`

const stores = (shop: Shop) => shop.records<StoreSettings>('onlineStore')

export function storeOf(shop: Shop): StoreSettings | null {
  const store = stores(shop).find(shop.id)
  if (!store) return null
  const { slug, displayName, isLive, acceptsOrders, minOrderPaise } = store
  return { slug, displayName, isLive, acceptsOrders, minOrderPaise }
}

/** Whether another shop has this link. */
export const isTaken = (shop: Shop, slug: string): boolean =>
  shop.row(
    `SELECT 1 FROM records WHERE kind = 'onlineStore' AND json_extract(data, '$.slug') = :slug
       AND business_id <> :business`,
    { slug },
  ) !== undefined

export function saveStore(shop: Shop, changes: z.output<typeof storeInput>): StoreSettings | null {
  if (isTaken(shop, changes.slug)) {
    refuse(409, 'LINK_TAKEN', 'Another shop has this link. Choose another one.')
  }
  const { minOrderPaise, ...always } = changes
  const given = minOrderPaise === undefined ? always : changes
  stores(shop).put(shop.id, given, START)
  return storeOf(shop)
}

/** The shop whose store customers open by this link; null for a link of nobody, and while it is switched off. */
export function openedStore(
  house: House,
  slug: string,
): { shop: Shop; store: StoreSettings } | null {
  const found = house.db.row<{ business_id: string }>(
    `SELECT business_id FROM records
     WHERE kind = 'onlineStore' AND json_extract(data, '$.slug') = :slug
     ORDER BY created_at`,
    // Links have small letters, and a board over the door may not.
    { slug: slug.toLowerCase() },
  )
  const shop = found && house.shop(found.business_id)
  const store = shop && storeOf(shop)
  return shop && store?.isLive ? { shop, store } : null
}
