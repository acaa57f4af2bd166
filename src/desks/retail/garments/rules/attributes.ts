import { trk } from '#/i18n/tr'

/** What sales are told by: the field of an item, its chip, and what stands above the list. */
export const ATTRIBUTES = [
  { key: 'brand', label: trk('Brand'), heading: trk('Sales by Brand') },
  { key: 'season', label: trk('Season'), heading: trk('Sales by Season') },
  { key: 'gender', label: trk('For'), heading: trk('Sales by For') },
  { key: 'articleNo', label: trk('Article no.'), heading: trk('Sales by Article no.') },
] as const

export type Attribute = (typeof ATTRIBUTES)[number]['key']

export const ATTRIBUTE_KEYS = [
  'brand',
  'season',
  'gender',
  'articleNo',
] as const satisfies Attribute[]

/** Stands for the sales of items on which nothing is written. */
export const NO_VALUE = '—'

/** How it is counted, on the screen and in the file. */
export const ATTRIBUTE_NOTE = trk(
  'Value before GST, after discounts, less goods returned or exchanged. Metres and pieces are counted apart.',
)
