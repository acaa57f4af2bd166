import { overNews } from '#/masters/rules/overNews'
import type { ItemDraft } from './itemDraft'

/** The draft, with what another device has changed while the form was open. */
export function withNews(typed: ItemDraft, opened: ItemDraft, now: ItemDraft): ItemDraft {
  const draft = overNews(typed, opened, now)
  const pricing = overNews(typed.pricing, opened.pricing, now.pricing)
  // A price says nothing without whether GST is in it, and a pack nothing without what it holds.
  const isPriced = draft.price !== now.price || pricing.inclusive !== now.pricing.inclusive
  const isPacked = draft.unit !== now.unit || pricing.rates !== now.pricing.rates
  const hasDiscount = pricing.disc !== now.pricing.disc
  return {
    ...draft,
    ...(isPriced && { price: typed.price }),
    ...(isPacked && { unit: typed.unit }),
    pricing: {
      ...pricing,
      ...(isPriced && { inclusive: typed.pricing.inclusive }),
      ...(isPacked && { rates: typed.pricing.rates }),
      ...(hasDiscount && { discMode: typed.pricing.discMode }),
    },
    extras: overNews(typed.extras, opened.extras, now.extras),
    stock: typed.stock,
  }
}
