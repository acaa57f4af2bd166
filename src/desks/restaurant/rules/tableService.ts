/** Food that is cooked and served is a service, with a code of 99…; all else is goods. */
export const isGoodsCode = (code: string | null | undefined): boolean => !code?.startsWith('99')

export interface TaxedDish {
  hsnCode: string | null
  gstRateBps: number | null
  exempt: boolean
}

/** The rate of the meal, which a bottle of water beside it takes too. Null where no dish tells it. */
export function diningRateBps(lines: readonly TaxedDish[]): number | null {
  const rates = lines.flatMap(({ hsnCode, gstRateBps, exempt }) =>
    isGoodsCode(hsnCode) || exempt || !gstRateBps ? [] : gstRateBps,
  )
  return rates.length > 0 ? Math.max(...rates) : null
}
