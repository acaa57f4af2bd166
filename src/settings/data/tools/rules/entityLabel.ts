import { trk } from '#/i18n/tr'

/** What the server keeps after it was deleted, by its own name for the kind. */
export const ENTITY_LABEL = {
  contacts: trk('Party'),
  contact_groups: trk('Party group'),
  products: trk('Item'),
  service_items: trk('Service'),
  price_lists: trk('Price list'),
} as const

export type BinEntity = keyof typeof ENTITY_LABEL

const LABELS: Readonly<Partial<Record<string, string>>> = ENTITY_LABEL

/** A newer server may keep more kinds. */
export const labelOfEntity = (entity: string): string => LABELS[entity] ?? entity
