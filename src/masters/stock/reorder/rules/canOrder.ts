import type { ReorderItem } from '#/masters/stock/inventory/client'

/**
 * Without what never came in from anybody, such as a baker's own cakes: nobody can order those, and whoever reads of them
 * every day looks no more when the flour runs out.
 */
export const canOrder = ({ supplier, onHand }: Pick<ReorderItem, 'supplier' | 'onHand'>): boolean =>
  supplier !== null || !onHand.startsWith('-')
