import { sumOf } from '#/billing/sumOf'
import { qtyToMillis } from '#/billing/units'
import type { ProjectCosts } from '#/desks/projects/types/project'
import { CHALLAN_RETURNABLE } from '#/trade/data/reasons'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { type Challan, sentChallan } from '../challans/challans'
import { creditsOf } from '../expenses/credit'
import type { Expense } from '../expenses/entries'
import { firstAverage, worthOf } from '../figures/averages'
import { type CostOf, costsOf } from '../figures/costs'
import { products } from '../items/items'
import type { PurchaseBill } from '../purchases/bills'
import { claimsOf } from '../purchases/credit'
import { type SupplierReturn, supplierReturns } from '../purchases/returns'
import { signedQuantity } from '../stock/stock'
import type { StockEntry } from '../stock/stockEntries'

/** Each kind of document that can name a project asks for its own. */
export const CHARGED_INDEX = ['purchaseBill', 'expense', 'stockEntry', 'deliveryChallan']
  .map(
    (kind) => `
  CREATE INDEX IF NOT EXISTS ${kind}_by_project
    ON records (business_id, json_extract(data, '$.contractProjectId')) WHERE kind = '${kind}';`,
  )
  .join('')

/** Whoever sees the project sees all that was charged to it, whoever wrote it. */
function charged<Data>({ whole }: Shop, kind: Kind, projectId: string): Saved<Data>[] {
  return whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = :kind
         AND json_extract(data, '$.contractProjectId') = :projectId ORDER BY +created_at`,
      { kind, projectId },
    )
    .map((row) => saved<Data>(row))
}

/** The purchases that were charged to a project, without what went back to its supplier. */
export function purchasesFor(shop: Shop, projectId: string): Saved<PurchaseBill>[] {
  const bought = charged<PurchaseBill>(shop, 'purchaseBill', projectId).filter(
    ({ status }) => status === 'OPEN',
  )
  if (bought.length === 0) return []
  const returns = Map.groupBy(
    supplierReturns(shop.whole).list({ where: { status: 'ISSUED' } }),
    ({ originalPurchaseBillId }) => originalPurchaseBillId,
  )
  return bought.map((bill) => without(bill, returns.get(bill.id) ?? []))
}

const millisOf = (quantity: string): number => qtyToMillis(quantity) ?? 0

const without = (
  bill: Saved<PurchaseBill>,
  notes: readonly SupplierReturn[],
): Saved<PurchaseBill> => ({
  ...bill,
  subtotalPaise: bill.subtotalPaise - sumOf(notes, (note) => note.taxableAmountPaise),
  inputGstPaise: bill.inputGstPaise - sumOf(notes, (note) => note.totalTaxPaise),
  totalPaise: bill.totalPaise - sumOf(notes, (note) => note.totalPaise),
  lines: bill.lines.map((line) => {
    const own = notes.filter((note) => note.purchaseBillLineId === line.id)
    const backMillis = sumOf(own, ({ quantity }) => millisOf(quantity))
    return {
      ...line,
      quantity: signedQuantity(millisOf(line.quantity) - backMillis),
      taxablePaise: line.taxablePaise - sumOf(own, (note) => note.taxableAmountPaise),
    }
  }),
})

export const expensesFor = (shop: Shop, projectId: string): Saved<Expense>[] =>
  charged<Expense>(shop, 'expense', projectId).filter(({ voidedAt }) => voidedAt === null)

/** The GST on what was charged to a project that nobody gives back: a small contractor pays it on every bag. */
export function lostGst(
  { whole }: Shop,
  purchases: readonly Saved<PurchaseBill>[],
  expenses: readonly Saved<Expense>[],
): number {
  const [claimOf, creditOf] = [claimsOf(whole), creditsOf(whole)]
  return (
    sumOf(purchases, (bill) =>
      claimOf(bill) === null ? 0 : bill.inputGstPaise + bill.reverseChargeGstPaise,
    ) + sumOf(expenses, (one) => (creditOf(one).unclaimed === null ? 0 : one.gstPaise))
  )
}

/**
 * What goods have cost is worked out of all that ever came in: once, and only when somebody asks. Material that was
 * on the site before its first bill costs what that says.
 */
export function laterCosts(shop: Shop): CostOf {
  let costOf: CostOf | null = null
  return (productId, day, millis) => {
    costOf ??= costsOf(shop)
    return costOf(productId, day, millis) ?? worthOf(firstAverage(shop, productId), millis)
  }
}

export interface IssuedItem {
  productId: string
  name: string
  unit: string | null
  /** Without what came back. */
  millis: number
  /** At cost on the days when it went; null where nobody knows what it had cost. */
  valuePaise: number | null
  back: { millis: number; paise: number }
}

/** What a challan brought to the site to be used there: it is not to come back, and no bill asks for it. */
const staysOnSite = (shop: Shop, challan: Saved<Challan>): boolean =>
  challan.status === 'DISPATCHED' &&
  !CHALLAN_RETURNABLE.includes(challan.reason) &&
  sentChallan(shop, challan).invoice === null

/** What went from the stock to the site, by item. */
export function issuedFor(
  { whole }: Shop,
  projectId: string,
  costOf: CostOf = laterCosts(whole),
): IssuedItem[] {
  const gone = [
    ...charged<StockEntry>(whole, 'stockEntry', projectId),
    ...charged<Challan>(whole, 'deliveryChallan', projectId).filter((challan) =>
      staysOnSite(whole, challan),
    ),
  ]
  if (gone.length === 0) return []
  const moves = whole.rows<{ productId: string; day: string; millis: number }>(
    // CROSS JOIN: the few documents of the site come first, not every move of the stock.
    `SELECT product_id AS productId, moved_on AS day, -sum(millis) AS millis
     FROM json_each(:ids) CROSS JOIN stock_moves ON business_id = :business AND document_id = value
     GROUP BY product_id, moved_on, millis > 0`,
    { ids: JSON.stringify(gone.map(({ id }) => id)) },
  )
  return [...Map.groupBy(moves, ({ productId }) => productId)].map(([productId, own]) => {
    const item = products(whole).find(productId)
    const worthOfAll = (moved: typeof own) =>
      moved.reduce<number | null>((sum, { day, millis }) => {
        const cost = costOf(productId, day, Math.abs(millis))
        return sum === null || cost === null ? null : sum + cost
      }, 0)
    const came = own.filter(({ millis }) => millis < 0)
    const back = { millis: -sumOf(came, ({ millis }) => millis), paise: worthOfAll(came) ?? 0 }
    const wentPaise = worthOfAll(own.filter(({ millis }) => millis > 0))
    return {
      productId,
      name: item?.name ?? '—',
      unit: item?.unit ?? null,
      millis: sumOf(own, ({ millis }) => millis),
      valuePaise: wentPaise === null ? null : wentPaise - back.paise,
      back,
    }
  })
}

/** What documents have charged to a project: how many there are for everybody, what they cost not. */
export function projectCosts(shop: Shop, projectId: string): ProjectCosts {
  const seesCosts = shop.can('reports.read')
  const purchases = purchasesFor(shop, projectId)
  const expenses = expensesFor(shop, projectId)
  const issued = issuedFor(shop, projectId)
  const challans = charged<{ status: string }>(shop, 'deliveryChallan', projectId)
  const told = (paise: number | null): number | null => (seesCosts ? paise : null)
  return {
    purchases: {
      count: purchases.length,
      taxablePaise: told(sumOf(purchases, ({ subtotalPaise }) => subtotalPaise)),
      totalPaise: told(sumOf(purchases, ({ totalPaise }) => totalPaise)),
    },
    expenses: {
      count: expenses.length,
      taxablePaise: told(sumOf(expenses, ({ taxablePaise }) => taxablePaise)),
      totalPaise: told(sumOf(expenses, ({ totalPaise }) => totalPaise)),
    },
    materials: {
      count: issued.length,
      valuePaise: told(sumOf(issued, ({ valuePaise }) => valuePaise ?? 0)),
      items: issued.map(({ millis, valuePaise, back: _back, ...item }) => ({
        ...item,
        quantity: signedQuantity(millis),
        valuePaise: told(valuePaise),
      })),
    },
    challans: { count: challans.filter(({ status }) => status !== 'CANCELLED').length },
  }
}
