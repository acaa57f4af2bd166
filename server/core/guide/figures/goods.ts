import { baseUnitOf } from '#/billing/packUnits'
import { soldLines } from '../../books/books'
import type { Days, Sold } from '../../books/voucher'
import { expiringGoods } from '../../stock/expiryDesk'
import { profitOf } from '../../figures/profit'
import { batchesOf } from '../../stock/pieces'
import { lastBought } from '../../purchases/reorder'
import { findSerials } from '../../stock/serialUnits'
import { onHand, signedQuantity } from '../../stock/stock'
import { lowStock } from '../../stock/stockLevels'
import { gstInPrice } from '../../items/gstInPrice'
import { stockedItems } from '../../items/items'
import { movementReport } from '../../stock/stockReports'
import { earnedByOne, stockWorth } from '../../stock/stockWorth'
import { answer, type Asked, say } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { partyOf, theParty } from '../read/party'
import { periodIn, shortDay, spanText } from './periods'
import { itemsIn, ofItems, scopeOf } from './said'
import { type Figure, figure, listed, priced, rupees, told } from './told'

const namesOf = (items: readonly KnownItem[]): string => items.map(({ name }) => name).join(', ')

const isOf =
  (items: readonly KnownItem[]) =>
  ({ productId, serviceItemId }: Sold): boolean =>
    items.some(({ id }) => id === productId || id === serviceItemId)

const soldOf = (
  { shop }: Asked,
  items: readonly KnownItem[],
  { contactId, ...days }: Days & { contactId?: string },
): Sold[] =>
  [...soldLines(shop, days)]
    .filter(isOf(items))
    .filter((line) => !contactId || line.contactId === contactId)

const ALWAYS: Days = { from: '2000-01-01', to: '2999-12-31' }
/** As many days ahead as a shop can still do something about it. */
const SOON = 60

function buyersOf(asked: Asked, key: string) {
  return ofItems(asked, (items) => {
    const sums = new Map<string, number>()
    for (const { partyName, millis } of soldOf(asked, items, ALWAYS)) {
      sums.set(partyName, (sums.get(partyName) ?? 0) + millis)
    }
    const rows = [...sums]
      .toSorted(([, a], [, b]) => b - a)
      .map(([name, millis]) => `${name}: ${signedQuantity(millis)}`)
    return listed(asked, key, rows, namesOf(items))
  })
}

/** "Fast" and "slow" are told by what was sold of each. */
function bestOf(asked: Asked) {
  const days = periodIn(asked, 'month')
  const { rows } = profitOf(asked.shop, days, 'item')
  const best = rows
    .filter(({ millis }) => millis > 0)
    .toSorted((a, b) => b.salesPaise - a.salesPaise)
    .map(({ label, millis }) => `${label}: ${signedQuantity(millis)}`)
  return listed(asked, 'bestItems', best, spanText(asked, days))
}

export const itemSales = (asked: Asked, usual?: 'month') =>
  ofItems(asked, (items) => {
    const { days, text: of } = scopeOf(asked, usual)
    const sold = soldOf(asked, items, days)
    const sum = (of: (line: Sold) => number) => sold.reduce((all, line) => all + of(line), 0)
    const count = signedQuantity(sum(({ millis }) => millis))
    const text = `${count}, ${rupees(sum(({ netPaise }) => netPaise))}`
    return told(asked, 'sales', text, `${namesOf(items)}, ${of}`)
  })

export const GOODS_FIGURES = {
  itemSales: figure('reports.read', (asked) => itemSales(asked, 'month')),
  itemProfit: figure('reports.read', (asked) =>
    ofItems(asked, (items) => {
      const earnedBy = earnedByOne(asked.shop)
      const rows = items.map(({ name, item }) => {
        const paise = earnedBy(item)
        return `${name}: ${paise === null ? '—' : rupees(paise)}`
      })
      return priced(asked, 'itemProfit', rows)
    }),
  ),
  bestItems: { box: 'reports.read', tell: bestOf },
  slowItems: figure('inventory.read', (asked) => {
    const { dead } = movementReport(asked.shop, SOON)
    const rows = dead.map((one) => `${one.name}: ${one.onHand} ${one.unit ?? ''}`.trim())
    return listed(asked, 'slowItems', rows)
  }),
  lowStock: figure('inventory.read', (asked) => {
    const { shop } = asked
    const stock = onHand(shop)
    const isLow = lowStock(shop, stock)
    const rows = stockedItems(shop)
      .filter((item) => isLow(item) || (stock.get(item.id) ?? 0) <= 0)
      .map((item) => `${item.name}: ${signedQuantity(stock.get(item.id) ?? 0)} ${baseUnitOf(item)}`)
    return listed(asked, 'lowStock', rows)
  }),
  expiring: { box: 'inventory.read', tell: (asked) => dated(asked, 'expiring', false) },
  expired: { box: 'inventory.read', tell: (asked) => dated(asked, 'expired', true) },
  batch: figure('inventory.read', (asked) =>
    ofItems(asked, (items) => {
      const rows = items.flatMap(({ id }) =>
        batchesOf(asked.shop, id).map(({ batchNo, expDate, quantityInStock }) =>
          [batchNo, expDate && shortDay(asked, expDate), quantityInStock]
            .filter(Boolean)
            .join(' · '),
        ),
      )
      return listed(asked, 'batch', rows, namesOf(items))
    }),
  ),
  batchBuyers: { box: 'reports.read', tell: (asked) => buyersOf(asked, 'batchBuyers') },
  topBuyer: { box: 'reports.read', tell: (asked) => buyersOf(asked, 'topBuyer') },
  stockValue: figure('reports.read', (asked) => {
    const worth = (basis: 'purchase' | 'sale') =>
      stockWorth(asked.shop, { basis, withGst: false }).stockValuePaise
    return told(asked, 'stockValue', rupees(worth('purchase') || worth('sale')))
  }),
  lastCost: figure('purchases.read', (asked) =>
    ofItems(asked, (items) => {
      const last = lastBought(asked.shop)
      const rows = items.flatMap(({ id, name, item }) => {
        const paise = last.get(id)?.unitCostPaise ?? item.purchasePricePaise
        return paise ? `${name}: ${rupees(paise)}` : []
      })
      return priced(asked, 'lastCost', rows, rows.length === 0 ? namesOf(items) : undefined)
    }),
  ),
  lastSold: figure('billing.read', (asked) =>
    ofItems(asked, (items) => {
      const { said, names, shop } = asked
      const isInPrice = gstInPrice(shop)
      const party = theParty(partyOf(said, names, 'customer', undefined, true))
      const sold = soldOf(asked, items, ALWAYS)
        .filter(({ contactId }) => !party || contactId === party.id)
        .toSorted((a, b) => b.day.localeCompare(a.day))
      const [line] = sold
      if (!line?.millis) return answer(asked, say(asked, 'nothingThere'))
      // As it stands on the bill: with GST where that is in the item's price.
      const taxPaise = items.some(({ item }) => item.id === line.productId && isInPrice(item))
        ? Object.values(line.taxes).reduce((sum, tax) => sum + tax, 0)
        : 0
      const paise = Math.round(((line.netPaise + taxPaise) * 1000) / line.millis)
      const of = [line.name, party?.party.displayName, shortDay(asked, line.day)]
      return told(asked, 'lastSold', rupees(paise), of.filter(Boolean).join(', '))
    }),
  ),
  tax: figure('catalog.read', (asked) =>
    ofItems(asked, (items) => {
      const rows = items.map(({ name, item }) =>
        item.defaultGstRateBps === undefined || item.defaultGstRateBps === null
          ? `${name}: —`
          : `${name}: ${item.defaultGstRateBps / 100}%`,
      )
      return priced(asked, 'tax', rows)
    }),
  ),
  serial: figure('inventory.read', (asked) => {
    const number = /[a-z0-9]*\d[a-z0-9]{5,}/i.exec(asked.said.text.replaceAll(/\s(?=\d)/g, ''))?.[0]
    const found = number ? findSerials(asked.shop, number) : []
    const rows = found.map(({ serialNo, product, customerName, status }) =>
      [serialNo, product.name, customerName ?? status].join(' · '),
    )
    const items = itemsIn(asked)
    return listed(asked, 'serial', rows, number ?? namesOf(items))
  }),
} as const satisfies Record<string, Figure>

function dated(asked: Asked, key: string, isOver: boolean) {
  const rows = expiringGoods(asked.shop, SOON)
    .filter(({ expired }) => expired === isOver)
    .map(({ item, batchNo, expDate, quantityInStock }) =>
      [item.name, batchNo, shortDay(asked, expDate), quantityInStock].filter(Boolean).join(' · '),
    )
  return listed(asked, key, rows)
}
