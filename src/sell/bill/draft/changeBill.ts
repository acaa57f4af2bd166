import type { BillOptions } from '#/billing/billOptions'
import { sameValues } from '#/billing/sameValues'
import { mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import type { StockSerial } from '#/masters/stock/client'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { type BillDraft, type BillRow, isReverseCharged } from './BillDraft'
import { type ItemTax, withItemTaxes } from './itemTaxes'
import { offMrp } from './offMrp'
import { onOtherDay } from './onOtherDay'
import { isPaidBy } from './paidByWalkIn'
import { prefillPatient } from './prefillPatient'
import { withChassis, withVehicle } from './vehicles'

/** The fields that are typed as they stand; the others have changes of their own. */
type TypedFields = Omit<
  BillDraft,
  | 'bill'
  | 'customer'
  | 'rows'
  | 'options'
  | 'descriptions'
  | 'batches'
  | 'packMrps'
  | 'itemTaxes'
  | 'billDay'
  | 'patient'
>

interface RememberedPrice {
  rowId: string
  price: string
  /** Null where it is as the line's own price is. */
  inclusive: boolean | null
}

/** Everything that can happen to a bill while it is written. */
export type BillChange =
  | { do: 'begin'; draft: BillDraft }
  /** A list is changed as it is by now: a box may hand on its text after the next one was touched. */
  | { do: 'set'; values: Partial<TypedFields> | ((now: BillDraft) => Partial<TypedFields>) }
  | { do: 'options'; values: Partial<BillOptions> }
  /** The price list that the customer's bills have, unless somebody chooses another. */
  | { do: 'list'; customerId: string; priceListId: string | undefined }
  /** Another day for the bill, today or before. */
  | { do: 'day'; from: string; to: string; today: string }
  | { do: 'customer'; customer: Customer | null }
  | { do: 'add'; rows: readonly BillRow[] }
  | { do: 'row'; rowId: string; values: Partial<Omit<BillRow, 'rowId' | 'stored'>> }
  | { do: 'chassis'; rowId: string; serials: readonly string[] }
  /** A line's vehicle as the stock knows it, which may be said after its number. */
  | { do: 'vehicle'; rowId: string; vehicle: StockSerial }
  | { do: 'replace'; rowId: string; row: BillRow }
  | { do: 'remove'; rowId: string }
  /** An item or the customer was changed outside the bill, which shows them as they are now. */
  | { do: 'item'; product: Product }
  | { do: 'party'; customer: Customer }
  /** Said of an item for this bill alone. */
  | { do: 'tax'; productId: string; tax: ItemTax }
  /** What the customer paid last, where it is still wanted when it has been read. */
  | { do: 'remember'; customerId: string; prices: readonly RememberedPrice[] }
  | { do: 'describe'; key: string; text: string | null }
  | { do: 'batch'; productId: string; batchId: string | null }
  /** The packs that the lines are sold from, which are read after the lines were written. */
  | { do: 'packs'; packMrps: BillDraft['packMrps'] }
  /** Null takes out what an earlier customer filled in. */
  | { do: 'prefill'; customer: Customer | null }

export type ChangeBill = (change: BillChange) => void

/** What a line's price and its offer depend on. */
const PRICING = [
  'product',
  'qty',
  'price',
  'discount',
  'pct',
  'inclusive',
  'free',
  'unit',
  'tradeFields',
] as const satisfies (keyof BillRow)[]

/** Whether somebody sets the price himself by this change: fewer pieces make more of a discount in rupees. */
const isPricing = ({ discount }: BillRow, values: Partial<BillRow>): boolean =>
  (['price', 'discount', 'pct', 'inclusive', 'free', 'unit'] as const).some(
    (field) => values[field] !== undefined,
  ) ||
  (values.qty !== undefined && discount !== '')

const forget = (row: BillRow): BillRow => (row.stored ? { ...row, stored: null } : row)

/** An offer counts the lines of its item together, so a change of one is a change of all. */
function withoutTerms(rows: readonly BillRow[], of: BillRow): readonly BillRow[] {
  const scheme = of.stored?.schemeId
  const sameItem = (row: BillRow) => row.product !== null && row.product.id === of.product?.id
  return rows.map((row) => {
    const { stored } = row
    if (row.rowId === of.rowId) return forget(row)
    return stored?.schemeId && (stored.schemeId === scheme || sameItem(row)) ? forget(row) : row
  })
}

function changeRow(
  rows: readonly BillRow[],
  rowId: string,
  values: Partial<BillRow>,
): readonly BillRow[] {
  const old = rows.find((row) => row.rowId === rowId)
  if (!old) return rows
  const changed: BillRow = {
    ...old,
    // A typed quantity is no longer "so much for fifty rupees", a typed price nobody's memory.
    ...(values.qty !== undefined && { byAmount: '' }),
    ...(values.price !== undefined && { remembered: null }),
    // The catalogue's price counts again, and whether it includes GST with it.
    ...(values.price === '' && old.remembered),
    ...(values.unit !== undefined && { unitFactor: null }),
    isSettled: old.isSettled && !isPricing(old, values),
    ...values,
  }
  const next = rows.map((row) => (row === old ? changed : row))
  return PRICING.some((field) => old[field] !== changed[field]) ? withoutTerms(next, changed) : next
}

function changeVehicles(
  draft: BillDraft,
  rowId: string,
  changed: (row: BillRow) => Pick<BillRow, 'serials' | 'tradeFields' | 'vehicles'>,
): BillDraft {
  const row = draft.rows.find((one) => one.rowId === rowId)
  if (!row) return draft
  const next = changed(row)
  if (next === row) return draft
  const { serials, tradeFields, vehicles } = next
  return { ...draft, rows: changeRow(draft.rows, rowId, { serials, tradeFields, vehicles }) }
}

function withRemembered(
  rows: readonly BillRow[],
  { rowId, price, inclusive }: RememberedPrice,
): readonly BillRow[] {
  const row = rows.find((one) => one.rowId === rowId)
  // It is the price of the item's own unit.
  if (row?.price !== '' || row.unit !== null) return rows
  const remembered = { inclusive: row.inclusive }
  return changeRow(rows, rowId, { price, inclusive: inclusive ?? row.inclusive, remembered })
}

/** Another customer starts with the shop's prices, not with what the one before used to pay. */
const forgetRemembered = (row: BillRow): BillRow =>
  row.remembered ? { ...row, ...row.remembered, price: '', remembered: null } : row

/** It costs what its pack makes of it, and neither what was typed nor what the customer paid last. */
const isOffMrp = (draft: BillDraft, row: BillRow): boolean =>
  offMrp(draft)(forgetRemembered(row)).price === row.price

/** What is printed on a pack is everybody's price, and gives way to one that a customer has. */
function withoutPackPrice(draft: BillDraft, row: BillRow): BillRow {
  const isAgreed = mrpDiscountPct(draft.customer?.tradeFields) > 0
  if (isAgreed || !row.remembered || row.unit !== null) return row
  const unpriced = forgetRemembered(row)
  return offMrp(draft)(unpriced).price === row.price ? unpriced : row
}

/**
 * What the customer paid last month would beat the prices of this month's list, and so would the price
 * that a line was saved with.
 */
function forList(row: BillRow): BillRow {
  const fresh = forgetRemembered(row)
  return fresh.price === '' ? forget(fresh) : fresh
}

const only = (
  rows: readonly BillRow[],
  rowId: string,
  change: (row: BillRow) => BillRow,
): readonly BillRow[] => rows.map((row) => (row.rowId === rowId ? change(row) : row))

function without<V>(record: Readonly<Record<string, V>>, key: string): Record<string, V> {
  const { [key]: _gone, ...others } = record
  return others
}

function withoutIdProof({ tradeFields, ...options }: BillOptions): BillOptions {
  const others = without(tradeFields ?? {}, 'buyerIdProof')
  return Object.keys(others).length > 0 ? { ...options, tradeFields: others } : options
}

export const changeBill = (draft: BillDraft, change: BillChange): BillDraft =>
  withItemTaxes(afterChange(draft, change))

function afterChange(draft: BillDraft, change: BillChange): BillDraft {
  const { rows } = draft
  switch (change.do) {
    case 'begin':
      return change.draft
    case 'set': {
      const { values } = change
      return { ...draft, ...(typeof values === 'function' ? values(draft) : values) }
    }
    case 'options': {
      const options = { ...draft.options, ...change.values }
      if (!('priceListId' in change.values)) return { ...draft, options }
      const next = { ...draft, options, isListChosen: true }
      return { ...next, rows: rows.map(forList).map(offMrp(next)) }
    }
    case 'list': {
      const { customerId, priceListId } = change
      const isWanted = draft.bill === null && draft.customer?.id === customerId
      if (!isWanted || draft.isListChosen || draft.options.priceListId === priceListId) return draft
      const next = { ...draft, options: { ...draft.options, priceListId } }
      return { ...next, rows: rows.map(forList).map(offMrp(next)) }
    }
    case 'day':
      return onOtherDay(draft, change)
    case 'customer': {
      const { customer } = change
      if (customer?.id === draft.customer?.id) return { ...draft, customer }
      // One customer's points and price list, and the owner's leave to give more credit, are nobody else's.
      const { creditOverrideReason: _leave, priceListId, ...options } = draft.options
      const isOthers = draft.customer !== null
      const isKept = priceListId && (draft.isListChosen || draft.bill)
      const next = {
        customer,
        options: {
          ...(isOthers ? withoutIdProof(options) : options),
          ...(isKept && { priceListId }),
        },
      }
      return {
        ...draft,
        ...next,
        // Typed before anybody was chosen they are the customer's who is chosen now.
        ...(isOthers && { shipTo: null }),
        reverseCharge: isReverseCharged({ ...draft, customer }),
        points: '',
        isPaidNow: isPaidBy(customer, draft),
        rows: rows.map(forgetRemembered).map(offMrp({ ...draft, ...next })),
      }
    }
    case 'add':
      return {
        ...draft,
        rows: change.rows
          .map(offMrp(draft))
          .reduce((all, row) => [...withoutTerms(all, row), row], rows),
      }
    case 'row': {
      const { rowId, values } = change
      const changed = changeRow(rows, rowId, values)
      // Another unit has another price, and so have tablets from a whole strip on.
      if (values.unit !== undefined) return { ...draft, rows: only(changed, rowId, offMrp(draft)) }
      const old = values.qty === undefined ? null : rows.find((row) => row.rowId === rowId)
      if (!old || !isOffMrp(draft, forget(old))) return { ...draft, rows: changed }
      const priced = (row: BillRow) => offMrp(draft)(forgetRemembered(row))
      return { ...draft, rows: only(changed, rowId, priced) }
    }
    case 'chassis':
      return changeVehicles(draft, change.rowId, (row) => withChassis(row, change.serials))
    case 'vehicle':
      return changeVehicles(draft, change.rowId, (row) => withVehicle(row, change.vehicle))
    case 'replace': {
      const { rowId, row } = change
      return { ...draft, rows: only(rows, rowId, () => offMrp(draft)(row)) }
    }
    case 'remove': {
      const gone = rows.find(({ rowId }) => rowId === change.rowId)
      if (!gone) return draft
      return {
        ...draft,
        // What coupon and points took off was worked out with this line.
        options: { ...draft.options, offersPaise: undefined },
        rows: withoutTerms(rows, gone).filter(({ rowId }) => rowId !== gone.rowId),
        // A code that was typed wrong goes with its line.
        itemTaxes: without(draft.itemTaxes, gone.product?.id ?? ''),
      }
    }
    case 'item': {
      const { product } = change
      return {
        ...draft,
        rows: rows.map((row) => (row.product?.id === product.id ? { ...row, product } : row)),
      }
    }
    case 'tax':
      return { ...draft, itemTaxes: { ...draft.itemTaxes, [change.productId]: change.tax } }
    case 'remember': {
      const { customerId, prices } = change
      if (draft.customer?.id !== customerId || draft.options.priceListId) return draft
      const asked = new Set(prices.map(({ rowId }) => rowId))
      const open = rows.map((row) => (asked.has(row.rowId) ? withoutPackPrice(draft, row) : row))
      return { ...draft, rows: prices.reduce(withRemembered, open) }
    }
    case 'party':
      return draft.customer?.id === change.customer.id
        ? { ...draft, customer: change.customer }
        : draft
    case 'describe': {
      const { key, text } = change
      const descriptions =
        text === null ? without(draft.descriptions, key) : { ...draft.descriptions, [key]: text }
      return { ...draft, descriptions }
    }
    case 'batch': {
      const { productId, batchId } = change
      const batches =
        batchId === null
          ? without(draft.batches, productId)
          : { ...draft.batches, [productId]: { batchId } }
      return { ...draft, batches }
    }
    case 'packs': {
      const { packMrps } = change
      if (sameValues(packMrps, draft.packMrps)) return draft
      const next = { ...draft, packMrps }
      return {
        ...next,
        rows: rows.map((row) => (isOffMrp(draft, row) ? offMrp(next)(forgetRemembered(row)) : row)),
      }
    }
    case 'prefill':
      return prefillPatient(draft, change.customer)
  }
}
