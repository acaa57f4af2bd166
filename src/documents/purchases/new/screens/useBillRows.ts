import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import { weighedFor } from '#/devices/scan/rules/weighedFor'
import { findLocalProduct } from '#/sell/bill/localFinders'
import type { VariantLine } from '#/sell/bill/pickers/variants/variantGrid'
import { hasVariants } from '#/sell/bill/pickers/variants/variantQuery'
import { onlyNamed } from '#/masters/rules/onlyNamed'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import { useTemplate } from '#/trade/useTemplate'
import {
  cachedBrandDiscounts,
  readBrandDiscounts,
} from '#/documents/purchases/suppliers/brandDiscounts'
import type { DistributorTerms } from '#/documents/purchases/suppliers/client'
import type { BillForm, BillStart } from '../rules/billForm'
import { cachedLastPacks, readLastPacks } from '../lastPacks'
import { type Customs, withItem, withScanned, withTerms, withVariants } from '../rules/pickItem'
import {
  changedRow,
  isBlankRow,
  newRow,
  type PurchaseRow,
  type RowChange,
} from '../rules/purchaseRow'
import { namedPack, startPack } from '../rules/startPack'
import { useShopItems } from './useShopItems'

/** What lies over the form. A row goes by its key; null stands for none in particular. */
export type OpenSheet =
  | { is: 'items'; key: number | null }
  | { is: 'newItem' | 'unit' | 'serials'; key: number }
  | { is: 'variants'; parent: Product; key: number | null }

/** The row that the keyboard goes to; each turn once. */
interface RowFocus {
  key: number | null
  turn: number
}

type Update = (change: (form: BillForm) => BillForm) => void

function useCustoms(): Customs {
  const isDealer = useTemplate().key === 'automobile'
  const [discounts, setDiscounts] = useState(cachedBrandDiscounts)
  const [packs, setPacks] = useState(cachedLastPacks)
  useEffect(() => {
    // Without them the unit is chosen by hand, and the discount typed.
    readLastPacks().then(setPacks, () => undefined)
    if (isDealer) readBrandDiscounts().then(setDiscounts, () => undefined)
  }, [isDealer])
  return useMemo(() => ({ discounts, packs }), [discounts, packs])
}

/** A line of an order, of the assistant or of a scan. */
interface NamedLine {
  key: number
  productId: string | null
  /** What stands there, of an order that names no item. */
  name: string
  /** Null where it is to be the one of the last bill. */
  unit: string | null
}

function namedLines({ rows }: BillForm, { fromOrder, guide, scan }: BillStart): NamedLine[] {
  return rows.flatMap(({ key, item }, at) => {
    const read = scan?.draft.lines[at]
    const ordered = fromOrder?.lines[at]
    const productId = read?.matchedProductId ?? (ordered ?? guide?.lines[at])?.productId ?? null
    const name = ordered ? item : ''
    const unit = read ? read.unit?.trim() || null : (ordered?.unit ?? '')
    return productId || name ? [{ key, productId, name, unit }] : []
  })
}

/** Finds them on this phone. */
function useNamedItems(form: BillForm, start: BillStart, update: Update) {
  const [named] = useState(() => namedLines(form, start))
  useEffect(() => {
    const link = async () => {
      const isNameless = named.some(({ productId }) => !productId)
      const items = isNameless ? await products.query(eq('deleted_at', null)).fetch() : []
      const isUnsaid = named.some(({ unit }) => unit === null)
      const packs = isUnsaid ? await readLastPacks().catch(cachedLastPacks) : new Map()
      for (const { key, productId, name, unit } of named) {
        const product = productId
          ? await findLocalProduct(productId)
          : onlyNamed(items, name, (item) => item.name)
        if (!product) continue
        const units = unit === null ? startPack(product, packs) : namedPack(product, unit)
        update((now) => ({
          ...now,
          rows: now.rows.map((row) =>
            row.key === key && !row.product
              ? { ...row, ...(row.packUnit === '' && units), product }
              : row,
          ),
        }))
      }
    }
    link().catch(() => undefined)
  }, [named, update])
}

/** A row that nobody has typed into is taken first. */
function withRow(rows: readonly PurchaseRow[], added: PurchaseRow): readonly PurchaseRow[] {
  const free = rows.find(isBlankRow)
  return free ? rows.map((row) => (row === free ? added : row)) : [...rows, added]
}

/** The rows of the bill, and all that fills them: typing, picking, scanning, sizes and new items. */
export function useBillRows(form: BillForm, start: BillStart, update: Update) {
  const items = useShopItems()
  const customs = useCustoms()
  const [sheet, setSheet] = useState<OpenSheet | null>(null)
  const [focus, setFocus] = useState<RowFocus>({ key: null, turn: 0 })
  /** Rows that were left for another one, and take a single line once nothing is missing on them. */
  const [left, setLeft] = useState<ReadonlySet<number>>(new Set())
  const latest = useRef(form.rows)
  useEffect(() => {
    latest.current = form.rows
  })
  const goTo = useCallback((key: number) => {
    setFocus(({ turn }) => ({ key, turn: turn + 1 }))
    setLeft(new Set(latest.current.map((row) => row.key).filter((one) => one !== key)))
  }, [])
  useNamedItems(form, start, update)

  // What was changed on an item, such as the server's id of a new one, counts for the rows that have it.
  const [seen, setSeen] = useState(items)
  if (items !== seen) {
    setSeen(items)
    const byId = new Map(items?.map((item) => [item.id, item]))
    const isNew = ({ product }: PurchaseRow) =>
      product !== null && byId.has(product.id) && byId.get(product.id) !== product
    if (form.rows.some(isNew)) {
      update((now) => ({
        ...now,
        rows: now.rows.map((row) =>
          isNew(row) ? { ...row, product: byId.get(row.product?.id ?? '') ?? row.product } : row,
        ),
      }))
    }
  }

  const setRows = useCallback(
    (change: (rows: readonly PurchaseRow[]) => readonly PurchaseRow[]) =>
      update((now) => ({ ...now, rows: change(now.rows) })),
    [update],
  )
  const setLine = useCallback(
    (key: number, changes: RowChange) =>
      setRows((rows) => rows.map((row) => (row.key === key ? changedRow(row, changes) : row))),
    [setRows],
  )

  const take = useCallback(
    async (key: number | null, item: Product, isSearched = false) => {
      setSheet(null)
      if (!item.serverId) void syncNow()
      if (await hasVariants(item)) {
        setSheet({ is: 'variants', parent: item, key })
        return
      }
      if (key !== null) {
        update((now) => {
          // What found the item was the beginning of its name. An order knows its lines by their words.
          const isName = isSearched && !now.order
          const rows = now.rows.map((row) =>
            row.key === key ? withItem(isName ? { ...row, item: '' } : row, item, customs) : row,
          )
          return { ...now, rows }
        })
        goTo(key)
        return
      }
      const added = withItem(newRow(), item, customs)
      setRows((rows) => withRow(rows, added))
      goTo(added.key)
    },
    [customs, setRows, update, goTo],
  )

  const scanned = ({ pricePaise, ...read }: ScaleHit<Product>, code: string, hasSizes: boolean) => {
    // A scale prints what the goods are sold for: that tells how much there is, not what it costs the shop.
    const { item } = read
    const hit =
      pricePaise === undefined
        ? read
        : { item, qty: weighedFor(pricePaise, item, item.sellingPricePaise).qty }
    if (hasSizes) {
      setSheet({ is: 'variants', parent: hit.item, key: null })
      return
    }
    setRows((rows) => withScanned(rows, hit, code, customs))
    if (!hit.item.serverId) void syncNow()
  }

  const addRow = useCallback(() => {
    const added = newRow()
    setRows((rows) => [...rows, added])
    goTo(added.key)
  }, [setRows, goTo])

  const addService = (name: string) => {
    const added = newRow({ item: name, qty: '1' })
    setRows((rows) => withRow(rows, added))
    goTo(added.key)
  }

  const next = useCallback(
    (key: number) => {
      const at = latest.current.findIndex((row) => row.key === key)
      const after = latest.current[at + 1]
      if (after) goTo(after.key)
      else addRow()
    },
    [goTo, addRow],
  )

  const rowActions = useMemo(
    () => ({
      change: setLine,
      pick: (key: number, item: Product) => void take(key, item, true),
      takeTerms: (key: number, terms: DistributorTerms) =>
        update((now) => withTerms(now, key, terms)),
      remove: (key: number) =>
        setRows((rows) => {
          const left = rows.filter((row) => row.key !== key)
          return left.length > 0 ? left : [newRow()]
        }),
      choose: (key: number) => setSheet({ is: 'items', key }),
      addItem: (key: number) => setSheet({ is: 'newItem', key }),
      addUnit: (key: number) => setSheet({ is: 'unit', key }),
      typeSerials: (key: number) => setSheet({ is: 'serials', key }),
      next,
      open: goTo,
    }),
    [setLine, setRows, take, next, goTo, update],
  )

  return {
    items,
    sheet,
    setSheet,
    focus,
    left,
    rowActions,
    setLine,
    addRow,
    addService,
    take,
    scanned,
    takeVariants: (lines: readonly VariantLine[], key: number | null) => {
      setSheet(null)
      setRows((rows) => withVariants(rows, lines, key))
    },
  }
}
