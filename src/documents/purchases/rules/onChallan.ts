/** Goods of a bill that may have come before it, with the supplier's challan. Amounts are in thousandths. */
export interface OnChallan {
  challanId: string
  challanNumber: string
  day: string
  productId: string
  name: string
  /** What the bill brings of the item. */
  billedMillis: number
  /** What came with the challan and is on no other bill. */
  leftMillis: number
  /** Not where an earlier bill has named it: what is left then went back, or was never billed. */
  isExpected: boolean
}

export const challanKey = ({ challanId, productId }: Pick<OnChallan, 'challanId' | 'productId'>) =>
  `${challanId} ${productId}`

/** How much of the bill each of them has brought already, the oldest challan first. */
export function broughtBefore(
  goods: readonly OnChallan[],
  isChosen: (one: OnChallan) => boolean,
): number[] {
  const left = new Map(goods.map(({ productId, billedMillis }) => [productId, billedMillis]))
  return goods.map((one) => {
    const wanted = left.get(one.productId) ?? 0
    const part = isChosen(one) ? Math.min(wanted, one.leftMillis) : 0
    left.set(one.productId, wanted - part)
    return part
  })
}
