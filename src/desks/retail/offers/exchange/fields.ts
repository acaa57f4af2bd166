import { qtyToMillis } from '#/billing/units'
import { needed, words } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { trk } from '#/i18n/tr'

/** What is typed of one kind of goods: how many, and their name for whoever typed something else. */
export interface TypedGoods {
  /** The bill's line, or the item on this phone. */
  id: string
  name: string
  quantity: string
}

const BOTH = trk('Pick what comes back and what goes out')
const QUANTITY = trk('Type the quantity, like 1 or 2.5.')

/**
 * Goods with a quantity each. One that cannot be read stops the exchange and is named: left out without a word,
 * it would go home with the customer unpaid.
 */
const goods = (isOff: (quantity: string) => boolean) => {
  const label = trk('Exchange')
  const picked = (rows: readonly TypedGoods[]) => rows.filter(({ quantity }) => !isOff(quantity))
  const faultIn = (rows: readonly TypedGoods[]): Fault | null => {
    const wrong = picked(rows).find(({ quantity }) => !qtyToMillis(quantity))
    if (wrong) return { label: wrong.name, ask: QUANTITY }
    return picked(rows).length === 0 ? { label, ask: BOTH } : null
  }
  return {
    kind: 'goods',
    label,
    isNeeded: true,
    empty: [] as readonly TypedGoods[],
    ask: QUANTITY,
    read: (rows: readonly TypedGoods[]) => (faultIn(rows) ? undefined : picked(rows)),
    write: (rows: readonly TypedGoods[]) => rows,
    faultIn,
  } as const
}

export const EXCHANGE = {
  /** All of the bill: what stays with the customer is blank. */
  back: goods((quantity) => /^0*$/.test(quantity.trim())),
  reason: needed(words(trk('Reason'), 120), trk('Why is it coming back?')),
  out: goods(() => false),
}
