/*
 * Checks what a table comes to, whole, split or as a parcel, against fixed amounts in paise.
 * Dishes and a small menu go through tableBills or dishLines, and priceTable then prices the
 * resulting lines. Two rules are held throughout: the bills of a split add up to the whole table,
 * and the GST rate follows the whole order, not the single bill. Amounts are written as
 * rupees_paise, so 169_15 is 169.15.
 */
import { describe, expect, it } from 'vitest'
import { splitByWeights, splitEqually, type BillPick } from './split'
import { priceTable, totalWithExtras } from './priceTable'
import {
  dishLines,
  tableBills,
  wholeBill,
  wholeTable,
  type DishItem,
  type OrderedDish,
  type TableShop,
} from './tableBill'

type Menu = Readonly<Record<string, [code: string, bps: number, cess?: number]>>

const MENU: Menu = {
  kolhapuri: ['996331', 500],
  naan: ['996331', 500],
  soup: ['996331', 500],
  soda: ['2202', 4000, 1200],
  water: ['2201', 1800],
  beer: ['', 0],
}

const itemOf =
  (menu: Menu) =>
  (name: string): DishItem<string> | null => {
    // A name that is not on the menu leaves the rate undefined and gives null; beer's rate of 0 is
    // defined and passes.
    const [hsnCode, gstRateBps, cessRateBps = 0] = menu[name] ?? ['']
    if (gstRateBps === undefined) return null
    const tax = { gstRateBps, cessRateBps, slabs: null }
    return { product: name, name, hsnCode, isLiquor: name === 'beer', tax, priceIncludesTax: false }
  }

/**
 * The id is the product's name, which is how the plans refer to a dish, so one table cannot hold a
 * product twice.
 */
const dish = (productId: string, qty: string, unitPricePaise: number): OrderedDish => ({
  id: productId,
  productId,
  qty,
  unitPricePaise,
  status: 'SENT',
})

const SHOP: TableShop = { billOfSupply: false, tableRule: true, itcScheme: null, roundOff: true }
const PLAIN = { orderType: 'DINE_IN', serviceChargeBps: 0, discountBps: 0, discountPaise: 0 }

/** What each bill comes to, as its writer prices it. */
function totals(
  order: typeof PLAIN,
  dishes: OrderedDish[],
  plan: BillPick[][],
  shop = SHOP,
  menu = MENU,
): number[] {
  // A split passes on the round-off that tableBills worked out, even one of 0; null lets
  // priceTable round by the shop's setting.
  return tableBills(order, dishes, plan, itemOf(menu), shop).map(
    ({ lines, discountPaise, roundOffPaise }) =>
      priceTable(lines, { ...order, discountPaise, roundOff: roundOffPaise ?? shop.roundOff })
        .priced.bill.totalPaise,
  )
}

describe('a table with a happy hour, drinks, a discount and a service charge', () => {
  const table = [
    dish('kolhapuri', '2', 210_00),
    dish('naan', '4', 45_00),
    dish('soup', '1', 169_15),
    dish('soda', '2', 30_00),
    dish('beer', '1', 320_00),
  ]
  const order = { ...PLAIN, serviceChargeBps: 750, discountPaise: 100_00 }
  const all = wholeBill(table)
  const halves = [
    [
      { itemId: 'kolhapuri', qtyMillis: 1000 },
      { itemId: 'naan', qtyMillis: 2000 },
      { itemId: 'beer', qtyMillis: 1000 },
    ],
    [
      { itemId: 'kolhapuri', qtyMillis: 1000 },
      { itemId: 'naan', qtyMillis: 2000 },
      { itemId: 'soup', qtyMillis: 1000 },
      { itemId: 'soda', qtyMillis: 2000 },
    ],
  ]

  // 1149.15 of dishes less 100.00 is 1049.15, and 7.5 per cent of that is 78.69. With 41.76 of tax
  // it makes 1169.60, so 0.40 is added. The soda takes the meal's 5 per cent, not its own 40 and
  // cess.
  it('comes to what it does by hand', () => {
    const [bill] = tableBills(order, table, [all], itemOf(MENU), SHOP)
    const { priced, serviceCharge } = priceTable(bill?.lines ?? [], { ...order, roundOff: true })
    expect(serviceCharge?.amountPaise).toBe(78_69)
    expect(priced.bill).toMatchObject({ taxPaise: 41_76, roundOffPaise: 40, totalPaise: 1170_00 })
  })

  // Each row adds up to 1170.00. In three equal parts, 2 kolhapuri become 667, 667 and 666
  // thousandths; by amount they become 1000, 667 and 333.
  it.each([
    ['by dishes', halves, [625_00, 545_00]],
    ['equally', splitEqually(all.map(asLine), 3), [390_00, 390_00, 390_00]],
    [
      'by amount',
      splitByWeights(all.map(asLine), [600_00, 400_00, 200_00]),
      [585_00, 390_00, 195_00],
    ],
  ])('is split %s', (_, plan, expected) => {
    expect(totals(order, table, plan)).toEqual(expected)
  })
})

/**
 * Can stand below the describe that uses it, because Vitest runs describe callbacks after the
 * module has been evaluated.
 */
const asLine = ({ itemId, qtyMillis }: BillPick) => ({ id: itemId, qtyMillis })

// The dishes make 539.89, or 566.88 with tax, rounded to 567.00. Each is cut into 334, 333 and 333
// thousandths, and the round-offs bring every bill to 189.00.
it('cuts a dish of any price, so that equal parts are equal', () => {
  const table = [dish('a', '1', 287_88), dish('b', '1', 165_38), dish('c', '1', 86_63)]
  const menu: Menu = { a: ['996331', 500], b: ['996331', 500], c: ['996331', 500] }
  const plan = splitEqually(wholeBill(table).map(asLine), 3)
  expect(totals(PLAIN, table, plan, SHOP, menu)).toEqual([189_00, 189_00, 189_00])
})

describe('the rate of what is served with a meal', () => {
  const thaliAndWater = [dish('thali', '1', 800_00), dish('water', '2', 50_00)]
  // At the thali's 18 per cent, 900.00 comes to 1062.00; with the water at the shop's 5 it would
  // be 1049.00.
  const hotel: Menu = { ...MENU, thali: ['996331', 1800] }
  const apart = [[{ itemId: 'thali', qtyMillis: 1000 }], [{ itemId: 'water', qtyMillis: 2000 }]]
  const bottles = [dish('water', '2', 50_00)]
  const sum = (all: number[]) => all.reduce((one, other) => one + other, 0)

  it.each<[string, number, () => number[]]>([
    [
      'is the table’s on one bill',
      1062_00,
      () => totals(PLAIN, thaliAndWater, [wholeBill(thaliAndWater)], SHOP, hotel),
    ],
    [
      'is the table’s on the bill without the meal',
      1062_00,
      () => totals(PLAIN, thaliAndWater, apart, SHOP, hotel),
    ],
    [
      'is the shop’s where no dish tells',
      105_00,
      () => totals(PLAIN, bottles, [wholeBill(bottles)]),
    ],
    [
      'is that of a hotel there',
      118_00,
      () => totals(PLAIN, bottles, [wholeBill(bottles)], { ...SHOP, itcScheme: 'WITH_ITC' }),
    ],
    [
      'is its own on bottles taken along',
      118_00,
      () => totals({ ...PLAIN, orderType: 'TAKEAWAY' }, bottles, [wholeBill(bottles)]),
    ],
    [
      'is its own where the shop says so',
      118_00,
      () => totals(PLAIN, bottles, [wholeBill(bottles)], { ...SHOP, tableRule: false }),
    ],
    [
      'is none on a bill of supply',
      100_00,
      () => totals(PLAIN, bottles, [wholeBill(bottles)], { ...SHOP, billOfSupply: true }),
    ],
  ])('%s', (_, expected, bills) => {
    // The bills are priced in here and not while the table of cases is built, so an error fails
    // its own case.
    expect(sum(bills())).toBe(expected)
  })
})

// With food in the parcel the soda is part of the meal: 405.00 at 5 per cent is 425.25, rounded to
// 425.00. Extras are taxed alike: 460.50 becomes 483.53, then 484.00.
it.each([
  [[], 425_00],
  [[0, 15_00], 441_00],
  [[40_00, 15_50], 484_00],
])(
  'a parcel comes to what its bill will say, with delivery and packing of %j paise',
  (extras, total) => {
    const order = { ...PLAIN, orderType: 'TAKEAWAY' }
    const dishes = [dish('kolhapuri', '1', 285_00), dish('soda', '2', 60_00)]
    const priced = wholeTable(dishLines(order, dishes, itemOf(MENU), SHOP), order, SHOP)
    expect(totalWithExtras(priced, extras, true)).toBe(total)
  },
)
