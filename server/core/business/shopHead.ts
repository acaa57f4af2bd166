import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { businessOf } from './business'

/** By what a customer knows the shop, and where to find it: every paper of a desk begins with it. */
export interface ShopHead {
  name: string
  /** Each on a line of its own. */
  lines: readonly string[]
}

export function shopHead(shop: Shop): ShopHead {
  const { tradeName, legalName, address, phone, gstin } = businessOf(shop)
  const lines = [address, phone, gstin && `GSTIN ${gstin}`]
  return { name: tradeName || legalName, lines: lines.flatMap((line) => line || []) }
}

/** The shop's number for a page that a customer reads on the phone: pressed, it calls. Nothing without one. */
export function phoneHtml(shop: Shop): string {
  const { phone } = businessOf(shop)
  if (!phone) return ''
  return `<a href="tel:${phone.replace(/[^+\d]/g, '')}">${escapeHtml(phone)}</a>`
}

/** Whom to call, below a sentence that sends its reader to the shop. */
export const callHtml = (shop: Shop): string =>
  `<p>${[escapeHtml(shopHead(shop).name), phoneHtml(shop)].filter(Boolean).join('<br>')}</p>`
