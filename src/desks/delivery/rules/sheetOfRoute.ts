import { sumOf } from '#/billing/sumOf'
import type { CollectionSheet } from '../types/money'

/** What is to be collected on one route. Whoever may not see sums has none here either. */
export function sheetOfRoute(whole: CollectionSheet, route: string): CollectionSheet {
  const areas = whole.areas.filter(({ area }) => area === route)
  return {
    ...whole,
    total: sumOf(areas, ({ count }) => count),
    unpaid: sumOf(areas, ({ unpaid }) => unpaid),
    ...(whole.dueTotalPaise !== undefined && {
      dueTotalPaise: sumOf(areas, ({ dueTotalPaise = 0 }) => dueTotalPaise),
    }),
    areas,
  }
}
