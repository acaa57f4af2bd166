import type { TradeValue, TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'

/** A piece of the tag register. */
export interface OrnamentTag {
  tagNo: string
  /** The server's id of the ornament that it is one of. */
  productId: string
  status: 'IN_STOCK' | 'SOLD'
  soldOnBill?: string | null
  /** Where a piece in stock is, when it is not in its tray. */
  away?: 'ON_APPROVAL' | 'AT_CENTRE' | null
  /** Who has it on approval: only they can buy it. */
  holderName?: string | null
  holderId?: string | null
  tray?: string | null
  netWt: string
  grossWt?: string | null
  stoneWt?: string | null
  huid?: string | null
}

const FROM_TAG = ['grossWt', 'stoneWt', 'huid'] as const

/** The line's values with the piece's own: what the tag does not say, the line says no longer. */
export function tagFill(line: FieldValues, tag: OrnamentTag): TradeValues {
  const next: Record<string, TradeValue> = { ...line, tagNo: tag.tagNo, netWt: tag.netWt }
  for (const key of FROM_TAG) {
    const value = tag[key]
    if (value) next[key] = value
    else delete next[key]
  }
  return next
}
