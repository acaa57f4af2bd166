import { overNews } from '#/masters/rules/overNews'
import type { ItemDraft } from './itemDraft'

/** The draft, with what another device has changed while the form was open. */
export const withNews = (typed: ItemDraft, opened: ItemDraft, now: ItemDraft): ItemDraft => ({
  ...overNews(typed, opened, now),
  pricing: overNews(typed.pricing, opened.pricing, now.pricing),
  extras: overNews(typed.extras, opened.extras, now.extras),
  stock: typed.stock,
})
