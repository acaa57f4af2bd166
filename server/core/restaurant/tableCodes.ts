/*
 * Gives each table a secret that forms part of its menu address, and prints these addresses as a
 * sheet of QR cards. codeSheet builds the page through menuPath, and secretOf makes a secret the
 * first time it is asked for, so printing can write records. opensTable holds a scanned secret
 * against the stored one, and newCode replaces it, after which cards printed earlier no longer
 * match.
 */
import { randomBytes } from 'node:crypto'
import { sortAreas, sortTables } from '#/desks/restaurant/rules/floorOrder'
import type { PaperLanguage } from '#/i18n/languageOf'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { storeOf } from '../onlineStore/settings'
import { qrHtml } from '../papers/qrHtml'
import { areas, tables } from './floorPlan'

/** What a table's code holds. It is no part of the table, of which every phone has a copy. */
const codes = (shop: Shop) => shop.records<{ secret: string }>('restaurantTableCode')

/**
 * 18 bytes give 24 characters of base64url, without padding or slashes, so the secret fits into a
 * path as it is.
 */
const newSecret = () => ({ secret: randomBytes(18).toString('base64url') })

/** The code that is printed opens nothing any more. */
export function newCode(shop: Shop, tableId: string): void {
  const next = newSecret()
  codes(shop).put(tableId, next, next)
}

function secretOf(shop: Shop, tableId: string): string {
  return (codes(shop).find(tableId) ?? codes(shop).add(newSecret(), tableId)).secret
}

/**
 * This looks with find and not secretOf, so a mere question creates no code. A table without a
 * code, or one that is removed or unknown, gives false.
 */
export const opensTable = (shop: Shop, tableId: string, secret: string): boolean =>
  storeOf(shop)?.isLive === true &&
  codes(shop).find(tableId)?.secret === secret &&
  tables(shop).find(tableId)?.deletedAt === null

export const menuPath = (shop: Shop, tableId: string): string =>
  `/menu/${shop.id}/${tableId}/${secretOf(shop, tableId)}`

/**
 * The page leaves 190 mm for three columns and two gaps of 6 mm, about 59 mm a card. Less its
 * padding that is some 49 mm, enough for a code of 42 mm.
 */
const STYLE = `
  @page { size: A4; margin: 10mm }
  body { margin: 0; font: 12px sans-serif; color: #111 }
  main { display: grid; grid-template-columns: 1fr 1fr 1fr; gap: 6mm }
  section { padding: 5mm; border: 1px dashed #999; text-align: center; break-inside: avoid; overflow-wrap: anywhere }
  h1 { margin: 0 0 3mm; font-size: 22px }
  .qr { width: 42mm; height: 42mm }
  p { margin: 2mm 0 0 }`

/** A card for each table, to cut out. */
export function codeSheet(shop: Shop, origin: string, { tr }: PaperLanguage): string {
  if (!storeOf(shop)?.isLive) {
    refuse(409, 'STORE_OFF', 'Your online store is off. Switch it on first: guests order from it.')
  }
  const { tradeName, legalName } = businessOf(shop)
  const live = { where: { deletedAt: null } }
  const places = sortAreas(areas(shop).list(live))
  const cards = sortTables(tables(shop).list(live), places).map(({ id, name, areaId }) => {
    const area = places.find((place) => place.id === areaId)?.name
    // Names are typed by the shop and land in HTML, hence the escaping. A table in no area shows
    // its name alone.
    return `<section><h1>${escapeHtml([name, area].filter(Boolean).join(' · '))}</h1>
      ${qrHtml(`${origin}${menuPath(shop, id)}`)}
      <p>${tr('Scan to see the menu and order')}</p><p><b>${escapeHtml(tradeName || legalName)}</b></p></section>`
  })
  return `<!doctype html><html><head><meta charset="utf-8"><title>${tr('Table QR codes')}</title>
    <style>${STYLE}</style></head><body><main>${cards.join('')}</main></body></html>`
}
