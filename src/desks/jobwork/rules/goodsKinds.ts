import { trk } from '#/i18n/tr'

/** How long the law lets goods stay with a job worker depends on what they are. */
export const GOODS_KINDS = [
  ['INPUTS', trk('Inputs (1 year to return)')],
  ['CAPITAL', trk('Capital goods (3 years)')],
  ['TOOLS', trk('Moulds, dies, jigs and tools (no limit)')],
] as const

export type GoodsKind = (typeof GOODS_KINDS)[number][0]
