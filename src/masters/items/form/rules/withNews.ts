import type { ItemDraft } from './itemDraft'

/** The fields that were changed since `before`, and all others as they are `now`. */
function merged<Fields extends object>(typed: Fields, before: Fields, now: Fields): Fields {
  const result = { ...now }
  for (const key in typed) {
    if (JSON.stringify(typed[key]) !== JSON.stringify(before[key])) result[key] = typed[key]
  }
  return result
}

/**
 * The draft over what another device has changed while the form was open: written as it was opened, it
 * would quietly bring the old price back.
 */
export const withNews = (typed: ItemDraft, before: ItemDraft, now: ItemDraft): ItemDraft => ({
  ...merged(typed, before, now),
  pricing: merged(typed.pricing, before.pricing, now.pricing),
  extras: merged(typed.extras, before.extras, now.extras),
  stock: typed.stock,
})
