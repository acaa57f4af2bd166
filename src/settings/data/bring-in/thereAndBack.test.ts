/*
 * Checks the round trip: a shop is written to a backup or to sheets, the database is emptied, and
 * the text is read, planned and saved again. fillShop makes the goods, bringBack does the way home
 * through the same readers, planners and writers that it imports, and shopAsSold gives a picture
 * of the shop that can be compared before and after. That picture has to be taken before the
 * reset. Preferences and seller are set apart from the products, so a test can bring goods into a
 * shop with other rules.
 */
import { beforeEach, expect, test } from 'vitest'
import { preferences } from '#/billing/preferences'
import { sellerCopy } from '#/billing/seller'
import { NO_SELLER } from '#/billing/sellerProfile'
import { customers, database, products } from '#/store/database'
import { sortBy } from '#/store/clauses'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { backupOf, deviceCopy } from '../backup/deviceCopy'
import { customersToCsv, forSpreadsheet, itemsToCsv } from '../rules/sheets'
import { bringInCustomers, bringInItems } from './bringIn'
import { readShopFile } from './readShopFile'
import { planCustomers } from './rules/planCustomers'
import { planItems } from './rules/planItems'
import { taxInPrice } from './rules/withTax'

/**
 * Names that are hard on a CSV file: a comma, both kinds of quotes, other scripts, and a leading
 * =, - or + that a spreadsheet could take for a formula.
 */
const NAMES = ['ગોળ, 1 kg', 'Pipe 1/2"', '=1+1', "'Best' tea", '-5kg bag', 'चाय "लाल"', '+91 mix']
const PHONES = ['9825010011', '(02692) 250-111', '+44 20 7946 0958', null]
const TYPES = ['CUSTOMER', 'VENDOR', 'BOTH']

/** The same shop each time: a failure has to come back. */
function pseudoRandom(seed: number) {
  // Each pick depends on all picks before it, so an added or moved call changes the rest of the
  // shop. From seed 7 the first state is 7 × 48271 = 337897, and modulo 3 that is index 1, so the
  // first item gets false. The seed must not be 0, which would stay 0 for good.
  let state = seed
  return <Value>(values: readonly Value[]): Value => {
    state = (state * 48_271) % 2_147_483_647
    return values[state % values.length]!
  }
}

const pricesWithTax = (priceIncludesTaxDefault: boolean) =>
  preferences.take(async () => ({ priceIncludesTaxDefault }))

async function fillShop(): Promise<void> {
  const pick = pseudoRandom(7)
  // With seven names for 40 rounds, the number at the end is what keeps each name unique.
  for (let at = 0; at < 40; at++) {
    // null leaves the pricing out altogether, which makes an item that follows the usual rule of
    // the shop.
    const priceIncludesTax = pick([true, false, null])
    const main = await addProduct({
      name: `${pick(NAMES)} ${at}`,
      hsnCode: pick(['0405', '3917', '62052000']),
      unit: 'PCS',
      sellingPricePaise: pick([1, 590_00, 1249_75]),
      gstRateBps: pick([0, 25, 500, 1800]),
      tracksBatches: pick([true, false]),
      ...(priceIncludesTax !== null && { pricing: { priceIncludesTax } }),
    })
    // About half of the items get a size, so the link to a main item has to come back as well.
    if (pick([true, false])) {
      await addProduct({
        name: `${main.name} · M`,
        hsnCode: '6205',
        unit: 'PCS',
        sellingPricePaise: 899_00,
        gstRateBps: 500,
        parentProductId: main.id,
        variantSize: 'M',
      })
    }
    await addCustomer({ name: `${pick(NAMES)} ${at}`, phone: pick(PHONES), type: pick(TYPES) })
  }
}

/** What one piece of each item costs a customer, and who everybody is. */
async function shopAsSold() {
  // An item with no rule of its own is compared by the rule it falls back on, so the picture holds
  // what is charged and not how it was stored.
  const usual = (await preferences.kept())?.priceIncludesTaxDefault === true
  const items = await products.query().fetch()
  // Ids are new after an import, so a parent is compared by its name.
  const names = new Map(items.map(({ id, name }) => [id, name]))
  return {
    items: items
      .map((item) => [
        item.name,
        item.hsnCode,
        item.sellingPricePaise,
        item.gstRateBps,
        item.priceIncludesTax ?? usual,
        item.tracksBatches,
        names.get(item.parentProductId ?? ''),
      ])
      .sort(byName),
    parties: (await customers.query().fetch())
      .map(({ name, phone, type }) => [name, phone, type])
      .sort(byName),
  }
}

/**
 * The names of one list are unique in this data, so a result for equal names is not needed.
 */
const byName = ([a]: readonly unknown[], [b]: readonly unknown[]): number =>
  String(a) < String(b) ? -1 : 1

beforeEach(() => database.reset())

/**
 * Stands in for the screen: no chips and no questions, just the columns as the file was read.
 * hasGst says whether the receiving shop charges GST.
 */
async function bringBack(
  name: string,
  text: string,
  list: 'both' | 'items' | 'customers',
  hasGst = true,
) {
  const file = readShopFile(name, text)
  const { priceIncludesTax = [], tracksBatches = [] } = file.backup ?? {}
  const { isLiquor = [], tradeFields = [] } = file.backup ?? {}
  if (list !== 'customers') {
    const { ready } = planItems(file.items.slice(1), file.itemColumns, {
      hasGst,
      // Rows are numbered as in a sheet, with the heading as row 1. The first row of data is row 2
      // and belongs to index 0 of the arrays of the backup, hence row - 2 here and below.
      isLiquor: (row) => isLiquor[row - 2] === true,
      isJewel: (row) => isJewelItem(tradeFields[row - 2]),
    })
    await bringInItems(
      ready,
      new Map(),
      ({ row }) => ({
        priceIncludesTax: taxInPrice(priceIncludesTax[row - 2] ?? null, {
          usual: false,
          isTaxed: hasGst,
        }),
        tracksBatches: tracksBatches[row - 2] ?? false,
        isLiquor: isLiquor[row - 2] ?? false,
        tradeFields: tradeFields[row - 2] ?? null,
      }),
      () => {},
    )
  }
  if (list !== 'items') {
    const { ready } = planCustomers(file.customers.slice(1), file.customerColumns, {})
    await bringInCustomers(
      ready,
      (row) => file.partyTypes[row - 2] ?? null,
      () => {},
    )
  }
}

// The old shop includes GST by default and the new one does not. An item without its own rule
// counts as true before, so it only compares equal if that true was stored on it during the way
// back.
test('a shop comes back from its backup at the same prices, into one with another rule for tax', async () => {
  await pricesWithTax(true)
  await fillShop()
  const before = await shopAsSold()
  const { name, body } = await backupOf('City Kirana')
  await database.reset()
  await pricesWithTax(false)
  await bringBack(name, body, 'both')
  expect(await shopAsSold()).toEqual(before)
})

test('its sheets come back too, one list each', async () => {
  await fillShop()
  const before = await shopAsSold()
  const { items, customers: parties } = await deviceCopy()
  await database.reset()
  // A sheet holds one list, so two files are read, and the third argument keeps each from being
  // planned as the other.
  await bringBack('items.csv', forSpreadsheet(itemsToCsv(items)), 'items')
  await bringBack('customers.csv', forSpreadsheet(customersToCsv(parties)), 'customers')
  const after = await shopAsSold()
  expect(after.items.map(([name]) => name)).toEqual(before.items.map(([name]) => name))
  expect(after.parties.map(([name, phone]) => [name, phone])).toEqual(
    before.parties.map(([name, phone]) => [name, phone]),
  )
})

// Neither product has an HSN code or a rate. The same backup is brought into a shop without GST
// and into a regular one.
test('what needs no code comes back too: liquor, and the goods of a shop without GST', async () => {
  await sellerCopy.take(async () => ({ ...NO_SELLER, registrationType: 'unregistered' }))
  const usual = { hsnCode: '', unit: 'PCS', sellingPricePaise: 50_00 }
  await addProduct({ ...usual, name: 'Rum', isLiquor: true })
  await addProduct({ ...usual, name: 'Rice' })
  const { name, body } = await backupOf('City Kirana')
  // The seller is set again after the reset and before the import.
  const back = async (registrationType: string) => {
    await database.reset()
    await sellerCopy.take(async () => ({ ...NO_SELLER, registrationType }))
    await bringBack(name, body, 'items', registrationType !== 'unregistered')
    const items = await products.query(sortBy('name')).fetch()
    // Nobody has said yet that GST comes on top once it begins.
    expect(items[0]?.priceIncludesTax).toBe(registrationType === 'unregistered' ? null : false)
    return items.map((item) => [item.name, item.hsnCode, item.gstRateBps, item.isLiquor])
  }
  // Without GST both come in: Rice with no rate at all, Rum with 0 as liquor.
  expect(await back('unregistered')).toEqual([
    ['Rice', '', null, false],
    ['Rum', '', 0, true],
  ])
  // In a regular shop Rice is left out, as it has no code, while Rum needs none.
  expect(await back('regular')).toEqual([['Rum', '', 0, true]])
})

// A price of 0 has to pass here because the trade fields mark the row as a jewel; bringBack tells
// the planner so through isJewel. The fields themselves have to come back unchanged.
test('ornaments come back, which have no price of their own', async () => {
  const tradeFields = { metal: 'GOLD', purity: '22K', netWt: '4.2' }
  await addProduct({
    name: 'Ring',
    hsnCode: '7113',
    unit: 'PCS',
    sellingPricePaise: 0,
    gstRateBps: 300,
    tradeFields,
  })
  const { name, body } = await backupOf('Soni Jewellers')
  await database.reset()
  await bringBack(name, body, 'items')
  expect(await products.query().fetch()).toMatchObject([{ name: 'Ring', tradeFields }])
})
