/*
 * Answers questions about goods: what was sold and earned, who bought, what runs low or expires,
 * and what stock cost or is worth. Items named in the sentence are matched against the sold lines
 * by soldOf, while the stock figures ask the stock and purchase desks. Sums stay in paise and
 * thousandths of a unit until the last step, where they become text. The map at the end ties these
 * answers to their keys, and two of them share one list of buyers.
 */
import { dayPlus } from '#/billing/lawDays'
import { baseUnitOf } from '#/billing/packUnits'
import { canOrder } from '#/masters/stock/reorder/rules/canOrder'
import { sizesToOrder } from '#/masters/stock/reorder/rules/reorderView'
import { mmYy } from '#/sell/till/rules/batches'
import { soldLines } from '../../books/books'
import type { Days, Sold } from '../../books/voucher'
import { expiringGoods, unexpired } from '../../stock/expiryDesk'
import { profitOf } from '../../figures/profit'
import { batchesOf } from '../../stock/pieces'
import { lastBought, reorderSuggestions } from '../../purchases/reorder'
import { madeHere } from '../../stock/ownSweets'
import { findSerials } from '../../stock/serialUnits'
import { signedQuantity } from '../../stock/stock'
import { lowStock } from '../../stock/stockLevels'
import { canRunOut } from '../../stock/stockList'
import { gstInPrice } from '../../items/gstInPrice'
import { stockedItems } from '../../items/items'
import { movementReport } from '../../stock/stockReports'
import { earnedByOne, stockWorth } from '../../stock/stockWorth'
import { answer, type Asked, say } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { theParty, whoIn } from '../read/party'
import { type Dealings, shortDay } from './periods'
import { itemsIn } from './said'
import { type Figure, figure, ofDays, ofDealings, ofItems, rupees, sums, type Told } from './told'

const namesOf = (items: readonly KnownItem[]): string => items.map(({ name }) => name).join(', ')

/**
 * A line counts once even if several named items match it. Both ids are compared, because a named
 * item may be a product or a service.
 */
const soldOf = ({ shop }: Asked, items: readonly KnownItem[], days: Dealings): Sold[] =>
  [...soldLines(shop, days)].filter((line) =>
    items.some(({ id }) => id === line.productId || id === line.serviceItemId),
  )

/**
 * Wide enough to take in every sale, for questions that name no days.
 */
const ALWAYS: Days = { from: '2000-01-01', to: '2999-12-31' }
/** What sold nothing for as many days is slow. */
const LONG = 60
/** As home warns of them: a shop can still do something about it. */
const SOON = 90

/** How many of the items that are named were sold, and for how much. */
export function itemSales(asked: Asked, days: Dealings): Told {
  const items = itemsIn(asked)
  // Without this, a sentence that names no item would be answered with a sale of nothing.
  if (items.length === 0) return answer(asked, say(asked, 'sayWhat'))
  const sold = soldOf(asked, items, days)
  // Returned goods have a negative quantity and so lower the count: 3000 sold and 1000 returned
  // leave 2.
  const sum = (of: (line: Sold) => number) => sold.reduce((all, line) => all + of(line), 0)
  const count = signedQuantity(sum(({ millis }) => millis))
  const value = `${count}, ${rupees(sum(({ netPaise }) => netPaise))}`
  return { key: 'sales', value, of: namesOf(items) }
}

const buyers = ofItems('reports.read', (asked, items) => {
  // Counted by the name on the line and not by contact, so two customers of the same name are
  // added together.
  const counts = new Map<string, number>()
  for (const { partyName, millis } of soldOf(asked, items, ALWAYS)) {
    counts.set(partyName, (counts.get(partyName) ?? 0) + millis)
  }
  // The largest quantity comes first, which lets one list answer both who bought a batch item and
  // who buys most.
  const rows = [...counts]
    .toSorted(([, a], [, b]) => b - a)
    .map(([name, millis]) => `${name}: ${signedQuantity(millis)}`)
  return { rows, of: namesOf(items) }
})

/** A strip says its month alone, a loaf its day. */
const expiryText = (asked: Asked, day: string): string =>
  dayPlus(day, 1).endsWith('-01') ? mmYy(day) : shortDay(asked, day)

/**
 * One reading of the goods serves both figures; the expired flag splits it, so no batch stands in
 * both lists.
 */
const dated = (isOver: boolean) =>
  figure('inventory.read', (asked) =>
    expiringGoods(asked.shop, SOON)
      .filter(({ expired }) => expired === isOver)
      .map(({ item, batchNo, expDate, quantityInStock }) =>
        [item.name, batchNo, expiryText(asked, expDate), quantityInStock]
          .filter(Boolean)
          .join(' · '),
      ),
  )

export const GOODS_FIGURES = {
  itemSales: ofDealings('reports.read', itemSales),
  itemProfit: ofItems('reports.read', ({ shop }, items) => {
    // Null means that the profit cannot be told, and it is shown as a dash so that it is not taken
    // for zero.
    const earnedBy = earnedByOne(shop)
    const rows = items.map(({ name, item }) => {
      const paise = earnedBy(item)
      return `${name}: ${paise === null ? '—' : rupees(paise)}`
    })
    return sums(rows)
  }),
  /** "Fast" and "slow" are told by what was sold of each. */
  bestItems: ofDays('reports.read', ({ shop }, days) =>
    profitOf(shop, days, 'item')
      .rows.filter(({ millis }) => millis > 0)
      .toSorted((a, b) => b.salesPaise - a.salesPaise)
      .map(({ label, millis }) => `${label}: ${signedQuantity(millis)}`),
  ),
  slowItems: figure('inventory.read', ({ shop }) =>
    movementReport(shop, LONG).dead.map(({ name, onHand: left, unit }) =>
      `${name}: ${left} ${unit ?? ''}`.trim(),
    ),
  ),
  lowStock: figure('inventory.read', ({ shop }) => {
    // Expired goods are left out of the stock, so an item with nothing but expired batches counts
    // as having none. An item missing from the map counts as zero.
    const stock = unexpired(shop)
    const [isLow, runsOut] = [lowStock(shop, stock), canRunOut(shop)]
    // What home counts: few type a level, and most goods run low by how they sell.
    const { items, articles } = reorderSuggestions(shop, { leadDays: 7, salesDays: 30 })
    const low = [...items.filter(canOrder), ...articles.flatMap(sizesToOrder)]
    // Items and the sizes of articles come from two lists; the set brings them together by product
    // id for a quick test.
    const toOrder = new Set(low.map(({ productId }) => productId))
    const isMadeHere = madeHere(shop)
    // One of three reasons is enough: below its level, worth ordering by how it sells, or nothing
    // left. Only the last is waived for what is made in the shop.
    return stockedItems(shop)
      .filter(
        (item) =>
          isLow(item) ||
          toOrder.has(item.id) ||
          ((stock.get(item.id) ?? 0) <= 0 && runsOut(item) && !isMadeHere(item)),
      )
      .map((item) => `${item.name}: ${signedQuantity(stock.get(item.id) ?? 0)} ${baseUnitOf(item)}`)
  }),
  expiring: dated(false),
  expired: dated(true),
  batch: ofItems('inventory.read', (asked, items) => {
    const rows = items
      .flatMap(({ id }) => batchesOf(asked.shop, id))
      .map(({ batchNo, expDate, quantityInStock }) =>
        [batchNo, expDate && expiryText(asked, expDate), quantityInStock]
          .filter(Boolean)
          .join(' · '),
      )
    return { rows, of: namesOf(items) }
  }),
  batchBuyers: buyers,
  topBuyer: buyers,
  stockValue: figure('reports.read', (asked) => {
    const worth = (basis: 'purchase' | 'sale') =>
      stockWorth(asked.shop, { basis, withGst: false }).stockValuePaise
    const [costPaise, salePaise] = [worth('purchase'), worth('sale')]
    // The sale value stands in only if the cost is zero and the sale value is not, and a row then
    // says so. With both at zero, the cost is told.
    return costPaise || !salePaise
      ? rupees(costPaise)
      : { value: rupees(salePaise), rows: [say(asked, 'worthAsSold')] }
  }),
  lastCost: ofItems('purchases.read', ({ shop }, items) => {
    const last = lastBought(shop)
    const rows = items.flatMap(({ id, name, item }) => {
      // The item's own purchase price is used only if no purchase is known. A price of zero or
      // none gives no row.
      const paise = last.get(id)?.unitCostPaise ?? item.purchasePricePaise
      return paise ? `${name}: ${rupees(paise)}` : []
    })
    // The names are passed on only if no row is left to carry them.
    return sums(rows, rows.length === 0 ? namesOf(items) : undefined)
  }),
  lastSold: ofItems('billing.read', (asked, items) => {
    // With a customer named, only that customer's lines are searched. The sort keeps the order of
    // equal days, so the last line of the latest day is taken.
    const party = theParty(whoIn(asked, 'customer'))
    // What came back had the price of its own bill, which may be an old one.
    const line = soldOf(asked, items, { ...ALWAYS, contactId: party?.id })
      .filter(({ millis }) => millis > 0)
      .toSorted((one, other) => one.day.localeCompare(other.day))
      .at(-1)
    if (!line) return answer(asked, say(asked, 'nothingThere'))
    const isInPrice = gstInPrice(asked.shop)
    // As it stands on the bill: with GST where that is in the item's price.
    const taxPaise = items.some(({ item }) => item.id === line.productId && isInPrice(item))
      ? Object.values(line.taxes).reduce((sum, tax) => sum + tax, 0)
      : 0
    const of = [line.name, party?.party.displayName, shortDay(asked, line.day)]
    // The amount is divided by the quantity in thousandths: 20000 paise and 3600 tax for 2000 make
    // 11800 a piece. Returns were filtered out above, so the quantity is never zero.
    return {
      value: rupees(Math.round(((line.netPaise + taxPaise) * 1000) / line.millis)),
      of: of.filter(Boolean).join(', '),
    }
  }),
  tax: ofItems('catalog.read', (_, items) =>
    sums(
      items.map(({ name, item: { defaultGstRateBps: rate } }) =>
        rate === undefined || rate === null ? `${name}: —` : `${name}: ${rate / 100}%`,
      ),
    ),
  ),
  serial: figure('inventory.read', (asked) => {
    // "IMEI 3569 3803 …": the word is no part of it.
    const text = asked.said.text.replaceAll(/(?<=\d)\s(?=\d)/g, '')
    // Takes the first run with a digit and at least five more letters or digits after it, so "IMEI
    // 3569 3803" gives 35693803 and short numbers are passed over.
    const number = /[a-z0-9]*\d[a-z0-9]{5,}/i.exec(text)?.[0]
    const found = number ? findSerials(asked.shop, number) : []
    const rows = found.map(({ serialNo, product, customerName, status }) =>
      [serialNo, product.name, customerName ?? status].join(' · '),
    )
    return { rows, of: number ?? namesOf(itemsIn(asked)) }
  }),
} as const satisfies Record<string, Figure>
