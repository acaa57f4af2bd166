/*
 * Works out the amounts that the table of figures hands to `but`. Most are read from the shop's
 * screens, while those for walk-ins and for purchases also ask the server's own records. Where
 * there is no reason to differ the amount is 0, so the places must then agree exactly.
 */
import { sumOf } from '#/billing/sumOf'
import type { ChequeRecord } from '#/books/banking/client'
import type { ProfitInsight } from '#/books/reports/client'
import type { PayablesBySupplier, SupplierPayable } from '#/documents/purchases/suppliers/client'
import { overpaidBills } from '#server/core/figures/dues'
import { isStranger, owedInAllBy } from '#server/core/figures/owedInAll'
import { purchaseBills } from '#server/core/purchases/bills'
import { type Ask, but, less, screen } from './asking'
import type { Life } from './life'
import { month, over, profitLoss, stockWorth } from './screens'

// By how much places differ on purpose.

export const waitingCheques = screen<{ cheques: ChequeRecord[] }>(
  '/cheques?status=PENDING',
  (said) =>
    sumOf(said.cheques, ({ direction, amountPaise }) =>
      direction === 'INBOUND' ? amountPaise : 0,
    ),
)
/** Suppliers of whom only a name was typed. */
export const typedNames = (tell: (one: SupplierPayable) => number) =>
  screen<PayablesBySupplier>('/purchases/suppliers/payables', ({ items }) =>
    sumOf(
      items.filter(({ contactId }) => !contactId),
      tell,
    ),
  )

/**
 * Only the first such customer is looked at; `fill` makes a single one.
 */
const walkIn = ({ shop, customers }: Life) => customers.find((id) => isStranger(shop, id)) ?? ''
/** One is never asked for what another one gets. */
export const owedToWalkIns: Ask = async (life) => {
  const paise = sumOf(overpaidBills(life.shop, walkIn(life)), ({ heldPaise }) => heldPaise)
  // The books can set off no more than the smaller side. With 500 owed and 300 overpaid they show
  // 200, so 300 is missing; with 100 owed and 300 overpaid they show none, so 100 is.
  return Math.min(paise, owedInAllBy(life.shop, walkIn(life)))
}

/**
 * Cost of what was sold, plus losses, less what the books charge: 40,000 + 2,000 - 30,000 gives
 * 12,000. It is 0 when the books charge just what was sold and lost.
 */
const costOfSold = but(
  screen<ProfitInsight>(over('/insights/profit?by=item', month), (said) => said.totals.costPaise),
  {
    'what was lost': screen<{ totalValuePaise: number }>(
      over('/inventory/reports/losses', month),
      (said) => said.totalValuePaise,
    ),
    'what was bought': less(profitLoss((said) => said.costOfGoodsSold.totalPaise)),
  },
)
/** A kitchen sells nothing that it bought: there the books alone know. */
export const soldNotBought: Ask = async (life) => {
  const isKitchen = life.kind.trade === 'restaurant'
  // Counts the bills of all days, not only of this month.
  const hasBought = purchaseBills(life.shop).count({ status: 'OPEN' }) > 0
  return isKitchen && hasBought ? 0 : costOfSold(life)
}

/**
 * All or nothing: one item with a known cost makes this 0. Otherwise a guide that says 80,000 at
 * selling prices has 80,000 taken off and agrees with a stock worth 0.
 */
export const soldWithoutCost: Ask = async (life) =>
  (await stockWorth('purchase')(life)) === 0 ? stockWorth('sale')(life) : 0
