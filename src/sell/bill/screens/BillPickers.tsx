/*
 * Shows the sheets for choosing a customer, an item or its sizes, and turns each choice into
 * changes of the draft, sent through `change`. The handlers given to the two big sheets keep their
 * identity and read the current props from a ref when they are called. A new product row first
 * gets the fields of its trade for the bill's day. Prices remembered for a customer and batches
 * come later, as changes of their own, so the row is there before them.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import type { ServiceItem } from '#/billing/serviceItem'
import type { ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { withItemFields } from '../addons/line/withItemFields'
import type { BillRow } from '../draft/BillDraft'
import { newRow, newServiceRow } from '../draft/billRow'
import { rememberPrices } from '../draft/rememberPrices'
import type { BillEditor } from '../hooks/useBillEditor'
import { useBillVehicle } from '../hooks/useBillVehicle'
import { CustomerPicker } from '../parts/CustomerPicker'
import { ProductPicker } from '../parts/ProductPicker'
import { loadBatches } from '#/masters/stock/batchCache'
import { scanChange } from '../pickers/scanChange'
import { batchNamed, packPrinted } from '../rules/packPrinted'
import type { VariantLine } from '../pickers/variants/variantGrid'
import { VariantMatrix } from '../pickers/variants/VariantMatrix'
import { hasVariants } from '../pickers/variants/variantQuery'
import type { Picking, SectionProps } from '../sections/SectionProps'

interface BillPickersProps extends SectionProps {
  editor: BillEditor
  picking: Picking | null
  onClose: () => void
}

/** The two sheets over the bill, and what a choice does to it. */
export function BillPickers(props: BillPickersProps) {
  const { draft, shop, picking } = props
  // The sheets hold lists of thousands: functions that stay the same spare them every key.
  const latest = useRef(props)
  // Without a dependency list this runs after every render, so a handler sees the props of the
  // last one that was drawn.
  useEffect(() => {
    latest.current = props
  })

  const close = useCallback(() => latest.current.onClose(), [])
  const openItems = useCallback(() => latest.current.pick({ what: 'item' }), [])
  // Takes the day from the bill and not from the clock, since a bill may be dated back.
  const startAll = useCallback((rows: readonly BillRow[]) => {
    const { shop: by, bill } = latest.current
    return rows.map((row) => withItemFields(row, by.trade, bill.day))
  }, [])

  const pickCustomer = useCallback((customer: Customer) => {
    const { draft: now, shop: by } = latest.current
    latest.current.change({ do: 'customer', customer })
    latest.current.onClose()
    // Just an explicit `false` turns the memory off; preferences that are missing leave it on.
    if (by.prefs?.partyPriceMemoryEnabled === false) return
    // A price that somebody typed stays. Empty ones are looked up, and so are those marked as
    // remembered, which may stem from the customer before.
    const priceless = now.rows.filter(({ price, remembered }) => price === '' || remembered)
    void rememberPrices(customer, priceless, latest.current.change)
  }, [])

  const addItem = useCallback((item: Product) => {
    const { draft: now, shop: by, picking: open } = latest.current
    const spoken = open?.what === 'item' ? open.spoken : undefined
    const inclusive = by.prefs?.priceIncludesTaxDefault ?? false
    // A spoken quantity that is empty or just spaces becomes 1.
    const blank = newRow(item, spoken?.qty.trim() || '1', inclusive)
    const row = withItemFields(blank, by.trade, latest.current.bill.day)
    latest.current.change({ do: 'add', rows: [row] })
    if (by.prefs?.partyPriceMemoryEnabled !== false) {
      void rememberPrices(now.customer, [row], latest.current.change)
    }
    if (spoken) {
      // Compared by identity: of two leftovers that read alike, the one that was picked goes and
      // the other stays.
      const leftovers = now.leftovers.filter((one) => one !== spoken)
      latest.current.change({ do: 'set', values: { leftovers } })
    }
  }, [])

  /** The article whose sizes and colours are being chosen. */
  const [article, setArticle] = useState<Product | null>(null)
  // Puts the chosen sizes in as one change, with a row for each. Unlike an item from the list,
  // they are not looked up among remembered prices.
  const pickVariants = (lines: readonly VariantLine[]) => {
    const inclusive = shop.prefs?.priceIncludesTaxDefault ?? false
    props.change({
      do: 'add',
      rows: startAll(lines.map(({ product, qty }) => newRow(product, qty, inclusive))),
    })
    setArticle(null)
  }

  const pickItem = useCallback(
    (item: Product, hasSizes?: boolean) => {
      const { picking: open } = latest.current
      const isSpoken = open?.what === 'item' && open.spoken !== undefined
      const look = async () => {
        // At once, since a second press would add it twice, and never again: another sheet may be open by then.
        latest.current.onClose()
        // `hasVariants` is asked just when the sheet did not say; a plain `false` from it is an
        // answer.
        if (hasSizes ?? (await hasVariants(item))) setArticle(item)
        else addItem(item)
      }
      // `addItem` reads the spoken words from the open picking, so it has to run before the sheet
      // closes. Such an item is added as it is, without asking for sizes.
      if (isSpoken) {
        addItem(item)
        latest.current.onClose()
      } else void look()
    },
    [addItem],
  )

  const takeScan = useCallback(
    (hit: ScaleHit<Product>, code: string, hasSizes: boolean) => {
      const { shop: by, editor: bill, bill: priced, change } = latest.current
      const { item } = hit
      const take = async () => {
        // Sizes need a choice, so the sheet gives way to them. For other hits it is left open,
        // ready for the next code.
        if (hasSizes) {
          latest.current.onClose()
          setArticle(item)
          return
        }
        // The next code may come before the screen has drawn this one.
        const how = {
          includesTax: by.prefs?.priceIncludesTaxDefault ?? false,
          withoutGst: priced.modes.billOfSupply,
          day: priced.day,
          isPharmacy: priced.modes.pharmacy,
        }
        const { batchNo, serial } = packPrinted(item, code)
        // Works on the editor's latest rows, so a second scan of a pack meets the row that the
        // first one made, drawn or not.
        const scanned = scanChange(bill.latest().rows, hit, how, serial)
        // An `add` brings rows that still lack the fields of the trade; another kind of change
        // passes through untouched.
        change(scanned.do === 'add' ? { ...scanned, rows: startAll(scanned.rows) } : scanned)
        // Batches are loaded by the server's id, so an item without one keeps the line as scanned.
        if (!batchNo || !item.serverId) return
        const batch = batchNamed(await loadBatches(item.serverId), batchNo)
        // Comes after the line, which does not wait for the batches. Where none bears the printed
        // number, the line stays as it is.
        if (batch) change({ do: 'batch', productId: item.id, batchId: batch.batchId })
      }
      void take()
    },
    [startAll],
  )

  // Services get neither trade fields nor remembered prices.
  const pickService = useCallback((service: ServiceItem) => {
    const inclusive = latest.current.shop.prefs?.priceIncludesTaxDefault ?? false
    latest.current.change({ do: 'add', rows: [newServiceRow(service, '1', inclusive)] })
    latest.current.onClose()
  }, [])

  const vehicle = useBillVehicle(draft)
  // While a spoken item is being matched, its words fill the search and services are not offered.
  const spoken = picking?.what === 'item' ? picking.spoken : undefined
  return (
    <>
      <CustomerPicker
        visible={picking?.what === 'customer'}
        onClose={close}
        onPick={pickCustomer}
        prefillName={draft.customer ? undefined : draft.spokenName || undefined}
      />
      <ProductPicker
        visible={picking?.what === 'item'}
        onClose={close}
        onPick={pickItem}
        onScanned={takeScan}
        onUnknownCode={openItems}
        prefill={spoken}
        vehicle={vehicle}
        {...(!spoken && { services: shop.services, onPickService: pickService })}
      />
      <VariantMatrix parent={article} onClose={() => setArticle(null)} onDone={pickVariants} />
    </>
  )
}
