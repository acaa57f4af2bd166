import type { Product } from '#/store/records/Product'

type Item = Pick<Product, 'id' | 'serverId' | 'tradeFields'>

const FOOD_MARKS = ['veg', 'jain', 'nonveg', 'egg'] as const
export type FoodMark = (typeof FOOD_MARKS)[number]

export const foodMarkOf = (item: Pick<Item, 'tradeFields'> | null | undefined): FoodMark | null =>
  FOOD_MARKS.find((mark) => mark === item?.tradeFields['foodMark']) ?? null

const textsIn = (value: unknown): string[] =>
  Array.isArray(value)
    ? value.filter((text): text is string => typeof text === 'string' && text.trim() !== '')
    : []

/** What is offered with an item, such as extra cheese. */
export function addOnsOf<Offered extends Item>(
  item: Item | null | undefined,
  all: readonly Offered[],
): Offered[] {
  if (!item) return []
  const found = textsIn(item.tradeFields['addOnIds']).flatMap(
    (id) => all.find((one) => one.serverId === id || one.id === id) ?? [],
  )
  return [...new Set(found)].filter(({ id }) => id !== item.id)
}

const MOST_PRESETS = 8

/** What the kitchen is told most often about an item. */
export function notePresetsOf(
  item: Pick<Item, 'tradeFields'> | null | undefined,
  defaults: readonly string[],
): string[] {
  const own = textsIn(item?.tradeFields['notePresets'])
  return own.length > 0 ? own.slice(0, MOST_PRESETS) : [...defaults]
}

export const noteParts = (note: string): string[] =>
  note
    .split(',')
    .map((part) => part.trim())
    .filter((part) => part !== '')

/** The note with the preset added, or taken out when it was there. */
export function toggleNote(note: string, preset: string): string {
  const parts = noteParts(note)
  const at = parts.indexOf(preset)
  return (at < 0 ? [...parts, preset] : parts.filter((_, i) => i !== at)).join(', ')
}
