export type PriceGap = readonly ['same' | 'cheaper' | 'dearer', paise: number]

/** How a price stands beside another; null when it is not known. */
export function priceGapKind(gapPaise: number | null | undefined): PriceGap | null {
  if (gapPaise == null) return null
  if (gapPaise === 0) return ['same', 0]
  return gapPaise < 0 ? ['cheaper', -gapPaise] : ['dearer', gapPaise]
}

interface Priced {
  sellingPricePaise: number | null
  mrpPaise: number | null
}

/** What a brand is sold for. */
export const brandPricePaise = ({ sellingPricePaise, mrpPaise }: Priced): number | null =>
  sellingPricePaise ?? mrpPaise
