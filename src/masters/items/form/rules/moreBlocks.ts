import { trk } from '#/i18n/tr'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import type { ItemDraft } from './itemDraft'

/** Blocks that a trade may offer folded, and what their chips say. */
export const MORE_BLOCKS = {
  pricing: trk('MRP & discount'),
  stockRule: trk('When stock runs out'),
  otherUnits: trk('Other units'),
  batch: trk('Batch & expiry'),
  serial: trk('Serial numbers'),
} as const

export type MoreBlock = keyof typeof MORE_BLOCKS

/** Blocks about what the item costs, and about the pieces on the shelf. */
export const PRICE_BLOCKS: readonly MoreBlock[] = ['pricing', 'stockRule', 'otherUnits']
export const PIECE_BLOCKS: readonly MoreBlock[] = ['batch', 'serial']

/** What already holds something starts open. */
export function filledBlocks({ pricing }: ItemDraft): ReadonlySet<MoreBlock> {
  const { mrp, min, disc, stock, rates } = pricing
  return new Set([
    ...(`${mrp}${min}${disc}` ? (['pricing'] as const) : []),
    ...(stock ? (['stockRule'] as const) : []),
    ...(rates.length > 0 ? (['otherUnits'] as const) : []),
  ])
}

export const isShown = (
  plan: ItemPlan,
  block: MoreBlock,
  opened: ReadonlySet<MoreBlock>,
): boolean => plan[block] === 'on' || opened.has(block)

/** The blocks that a chip still offers. */
export const foldedBlocks = (
  blocks: readonly MoreBlock[],
  plan: ItemPlan,
  opened: ReadonlySet<MoreBlock>,
): MoreBlock[] => blocks.filter((block) => plan[block] === 'more' && !opened.has(block))
