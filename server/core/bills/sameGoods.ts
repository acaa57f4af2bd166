export interface Goods {
  productId?: string | null | undefined
  serviceItemId?: string | null | undefined
}

const idOf = ({ productId, serviceItemId }: Goods) => productId ?? serviceItemId ?? null

/** Whether some of the goods on one document are on the other, too. */
export const haveSameGoods = (some: readonly Goods[], others: readonly Goods[]): boolean => {
  const wanted = new Set(others.map(idOf))
  return some.some((line) => idOf(line) !== null && wanted.has(idOf(line)))
}
