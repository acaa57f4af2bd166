import type { Fault } from '#/desks/kit/rules/form'

/** Goods that were picked, with what is typed of each. */
export interface PickedGoods {
  /** The server's id; null for one that is known by its name alone. */
  productId: string | null
  name: string
  quantity: string
  unit: string
  /** The article that it is a size of. */
  articleId?: string | null
}

interface GoodsWords {
  label: string
  /** Said where nothing was picked. */
  none: string
  /** Said of a quantity that `isRead` does not take. */
  ask: string
}

/** A list of goods as one box of a form. A quantity that cannot be read stops the save, and its item is named. */
export const goods = ({ label, none, ask }: GoodsWords, isRead: (quantity: string) => boolean) => {
  const faultIn = (rows: readonly PickedGoods[]): Fault | null => {
    const wrong = rows.find(({ quantity }) => !isRead(quantity.trim()))
    if (wrong) return { label: wrong.name, ask }
    return rows.length === 0 ? { label, ask: none } : null
  }
  return {
    kind: 'goods',
    label,
    isNeeded: true,
    empty: [] as readonly PickedGoods[],
    ask,
    read: (rows: readonly PickedGoods[]) =>
      faultIn(rows) ? undefined : rows.map((row) => ({ ...row, quantity: row.quantity.trim() })),
    write: (rows: readonly PickedGoods[]) => rows,
    faultIn,
  } as const
}
