import type { BillCharge } from '#/billing/billCharge'
import { billRoundOffPaise } from '#/billing/computeBill'
import type { LineInput } from '#/billing/computeLine'
import { NO_GST_RATE_BILL } from '#/billing/noGstRate'
import { hsnNeedsSlabs, UNTAXED, type TaxInput } from '#/billing/taxInput'
import { tr, trf } from '#/i18n/tr'
import { billLines, menuValue, priceTable, type PricedTable } from './priceTable'
import { qtyMillis } from './quantities'
import { restaurantRateBps } from './restaurantRate'
import { shareOf } from './shares'
import { splitRoundOff, type BillPick } from './split'
import { isBillable } from './statuses'
import { diningRateBps, isGoodsCode } from './tableService'

/** What an order's bills depend on, on the phone as on the server. */
export interface TableOrder {
  orderType: string
  serviceChargeBps: number
  discountBps: number
  discountPaise: number
}

export interface OrderedDish {
  id: string
  productId: string
  qty: string
  unitPricePaise: number
  status: string
}

/** An item as it is sold today. */
export interface DishItem<Product> {
  product: Product
  name: string
  hsnCode: string | null
  isLiquor: boolean
  /** Null without a GST rate. */
  tax: TaxInput | null
  priceIncludesTax: boolean
}

export interface TableShop {
  billOfSupply: boolean
  /** Whether what is served with a meal takes the rate of the meal, as the law has it. */
  tableRule: boolean
  itcScheme: string | null | undefined
  roundOff: boolean
}

export interface DishLine<Product> extends LineInput {
  product: Product
  cessRateBps: number
  /** Set on what is billed as part of the meal. */
  tableService?: { gstRateBps: number }
  priceIncludesTax: boolean
}

type ItemOf<Product> = (productId: string) => DishItem<Product> | null | undefined

/** Every dish that is charged, in full. */
export const wholeBill = (dishes: readonly OrderedDish[]): BillPick[] =>
  dishes
    .filter(({ status }) => isBillable(status))
    .map(({ id, qty }) => ({ itemId: id, qtyMillis: qtyMillis(qty) }))

/** Food that was cooked here, or sold as such. */
const isMeal = ({ hsnCode, isLiquor }: DishItem<unknown>): boolean =>
  !isLiquor && !isGoodsCode(hsnCode)

/**
 * The rate of whatever is part of the meal; null where each item keeps its own. The whole order decides it,
 * and not a guest's part: bottles that are taken along without any food are no meal.
 */
export function mealRate(
  { orderType }: Pick<TableOrder, 'orderType'>,
  items: readonly DishItem<unknown>[],
  { tableRule, itcScheme }: TableShop,
): number | null {
  if (!tableRule || (orderType !== 'DINE_IN' && !items.some(isMeal))) return null
  const told = diningRateBps(
    items.map(({ hsnCode, tax }) => ({
      hsnCode,
      gstRateBps: tax?.gstRateBps ?? null,
      exempt: tax?.gstRateBps === 0,
    })),
  )
  return told ?? restaurantRateBps(itcScheme)
}

function taxOf<Product>(
  { name, hsnCode, isLiquor, tax }: DishItem<Product>,
  meal: number | null,
  { billOfSupply }: TableShop,
): Pick<DishLine<Product>, 'gstRateBps' | 'cessRateBps' | 'tableService'> {
  // Outside GST, wherever it is drunk.
  if (isLiquor) return { gstRateBps: 0, cessRateBps: 0 }
  if (meal !== null && isGoodsCode(hsnCode)) {
    const gstRateBps = billOfSupply ? 0 : meal
    return { gstRateBps, cessRateBps: 0, tableService: { gstRateBps } }
  }
  const own = billOfSupply ? UNTAXED : tax
  if (!own) throw new Error(trf(NO_GST_RATE_BILL, name))
  return { gstRateBps: own.gstRateBps, cessRateBps: own.cessRateBps }
}

/** The dishes of one bill with their prices and GST, or a sentence that says which cannot be billed. */
export function dishLines<Product>(
  order: TableOrder,
  dishes: readonly OrderedDish[],
  itemOf: ItemOf<Product>,
  shop: TableShop,
  picks: readonly BillPick[] = wholeBill(dishes),
): DishLine<Product>[] {
  const served = dishes.filter(({ status }) => isBillable(status))
  const meal = mealRate(
    order,
    served.flatMap(({ productId }) => itemOf(productId) ?? []),
    shop,
  )
  return billLines(served, picks).map(({ productId, ...line }) => {
    const item = itemOf(productId)
    if (!item) throw new Error(tr('A dish on this order is no longer an item on this phone.'))
    if (hsnNeedsSlabs(item.hsnCode)) {
      throw new Error(trf('{0}: its GST goes by its price — bill it from New Invoice.', item.name))
    }
    const { product, priceIncludesTax } = item
    return { product, ...line, ...taxOf(item, meal, shop), priceIncludesTax }
  })
}

/** By name: the fields of a stored order are getters, which a copy of it would lose. */
const optionsOf = ({ serviceChargeBps, discountBps, discountPaise }: TableOrder) => ({
  serviceChargeBps,
  discountBps,
  discountPaise,
})

/** The table as it stands, for the screens and the guests' slip. */
export const wholeTable = (
  lines: readonly LineInput[],
  order: TableOrder,
  { roundOff }: Pick<TableShop, 'roundOff'>,
): PricedTable => priceTable(lines, { ...optionsOf(order), roundOff })

export interface TableBill<Product> {
  lines: DishLine<Product>[]
  /** Its share of the amount that is taken off the whole order. */
  discountPaise: number
  serviceCharge: BillCharge | null
  /** Null where the bill rounds by itself. */
  roundOffPaise: number | null
  totalPaise: number
}

/** The bills of an order, one or several: together they come to what the whole table comes to. */
export function tableBills<Product>(
  order: TableOrder,
  dishes: readonly OrderedDish[],
  plan: readonly (readonly BillPick[])[],
  itemOf: ItemOf<Product>,
  shop: TableShop,
): TableBill<Product>[] {
  const linesOf = (picks: readonly BillPick[]) => dishLines(order, dishes, itemOf, shop, picks)
  const bills = plan.map(linesOf)
  const discounts = shareOf(order.discountPaise, bills.map(menuValue))
  const priced = bills.map((lines, at) =>
    priceTable(lines, { ...optionsOf(order), discountPaise: discounts[at] ?? 0, roundOff: false }),
  )
  const roundOffs =
    shop.roundOff && bills.length > 1
      ? splitRoundOff(
          priced.map((bill) => bill.priced.bill.totalPaise),
          wholeTable(linesOf(plan.flat()), order, shop).priced.bill.totalPaise,
        )
      : null
  return priced.map(({ priced: { bill }, serviceCharge }, at) => {
    const roundOffPaise = roundOffs?.[at] ?? null
    const ownRoundOff = shop.roundOff ? billRoundOffPaise(bill.totalPaise) : 0
    return {
      lines: bills[at] ?? [],
      discountPaise: discounts[at] ?? 0,
      serviceCharge,
      roundOffPaise,
      totalPaise: bill.totalPaise + (roundOffPaise ?? ownRoundOff),
    }
  })
}
