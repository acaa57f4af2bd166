import { memo, useCallback, useEffect, useMemo, useState } from 'react'
import type { ServiceItem } from '#/billing/serviceItem'
import { tr } from '#/i18n/tr'
import { beep } from '#/platform/beep'
import { itemCodeIn } from '#/devices/scan/rules/gs1'
import type { ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import { type BillVehicle, fitsFirst } from '#/desks/vehicles/rules/billVehicle'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { useReadyFinder } from '#/masters/items/useReadyFinder'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { useArriving } from '#/store/useArriving'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Link } from '#/ui/Link'
import { ItemChoices } from '../pickers/ItemChoices'
import { itemSearch } from '../pickers/itemSearch'
import { NewService } from '../pickers/NewService'
import { useItemCodes } from '../pickers/useItemCodes'

interface ProductPickerProps {
  visible: boolean
  onClose: () => void
  /**
   * Closing the sheet is the caller's business.
   * @param hasSizes whether it is sold by size and colour; left out for an item that was made just now
   */
  onPick: (item: Product, hasSizes?: boolean) => void
  /** Takes what was read from a code, and offers the camera. Labels of a weighing scale count too. */
  onScanned?: ((hit: ScaleHit<Product>, code: string, hasSizes: boolean) => void) | undefined
  /** Takes what a barcode reader types while the sheet is shut, too; told of a code that no item has. */
  onUnknownCode?: (() => void) | undefined
  /** Opens on a new item with this name and unit. */
  prefill?: { name: string; unit: string | null } | undefined
  /** Leaves out what the shop does not sell. */
  forSale?: boolean | undefined
  /** A new item is one that is bought, or put into what is made. */
  isMaterial?: boolean | undefined
  /** Null when this phone has never read them. */
  services?: readonly ServiceItem[] | null | undefined
  onPickService?: ((service: ServiceItem) => void) | undefined
  /** Lets the user make a service that the shop has not had yet. */
  onNewService?: ((service: ServiceItem) => void) | undefined
  /** What fits it stands first. */
  vehicle?: BillVehicle | null | undefined
}

const LOOKS_READ = /^(?=.*\d{4})\S+$/

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))
/** All that a row shows or that an item is found by. */
const SHOWN = [
  'name',
  'aliases',
  'salt_composition',
  'auto_part',
  'barcode',
  'sku',
  'category_id',
  'not_for_sale',
  'image_url',
  'hsn_code',
  'gst_rate_bps',
  'selling_price_paise',
  'trade_fields',
  'unit',
  'server_id',
  'parent_product_id',
] as const

/** The sheet in which the item of a new line is chosen, or a service where those are offered. */
export const ProductPicker = memo(function ProductPicker({
  visible,
  onClose,
  onPick,
  onScanned,
  onUnknownCode,
  prefill,
  forSale = true,
  isMaterial,
  services,
  onPickService,
  onNewService,
  vehicle = null,
}: ProductPickerProps) {
  const { words } = useTemplate()
  // Without the right the item would stay on this phone, and no bill with it would get its number.
  const mayAdd = canDo(useMyBoxes(), 'catalog.write')
  const [search, setSearch] = useState('')
  const [unknownCode, setUnknownCode] = useState('')
  const [isAsked, setAdding] = useState(false)
  const isAdding = isAsked && mayAdd
  const [isTyped, setTyped] = useState(false)
  const toList = useAskedBack(isAdding && isTyped, () => setAdding(false))
  const [isAddingService, setAddingService] = useState(false)
  // Read while the sheet is still shut: ten thousand items take a moment that nobody should wait for.
  const byName = useQuery(liveItems, [], SHOWN)
  const items = useMemo(() => byName && fitsFirst(byName, vehicle), [byName, vehicle])
  const parents = useMemo(
    () => new Set(items?.map(({ parentProductId }) => parentProductId)),
    [items],
  )
  useReadyFinder(itemSearch, items)
  // Told with the item: asked of the database, it would reach a bill that is saved at once too late.
  const pick = useCallback((item: Product) => onPick(item, parents.has(item.id)), [onPick, parents])
  const takeScan = useMemo(
    () =>
      onScanned &&
      ((hit: ScaleHit<Product>, code: string) => onScanned(hit, code, parents.has(hit.item.id))),
    [onScanned, parents],
  )
  useEffect(() => {
    if (visible && prefill) setAdding(true)
  }, [visible, prefill])
  const isArriving = useArriving('products')
  const hasServices =
    onNewService !== undefined || (services !== undefined && services?.length !== 0)
  // The first item of a shop is a new one.
  useEffect(() => {
    if (!visible || isArriving || hasServices) return undefined
    let isOpen = true
    void liveItems()
      .count()
      .then((count) => {
        if (isOpen && count === 0) setAdding(true)
      })
      .catch(() => {
        // The list has the same button.
      })
    return () => {
      isOpen = false
    }
  }, [visible, isArriving, hasServices])

  const missCode = (code: string) => {
    beep()
    setSearch(code)
    setUnknownCode(code)
  }
  const takeCode = useItemCodes({
    items,
    onPick: pick,
    onScanned: takeScan,
    isOn: visible ? !isAdding && !isAddingService : onUnknownCode !== undefined,
    onUnknown: (code) => {
      // The next pack has another serial number.
      missCode(itemCodeIn(code))
      onUnknownCode?.()
    },
  })
  const enter = () => {
    // A packet may be read behind words that somebody typed; words alone are no code.
    const read = /\d{8,}$/.exec(search)?.[0] ?? search
    if (takeCode(search) !== null || (read !== search && takeCode(read) !== null)) setSearch('')
    else if (LOOKS_READ.test(read)) missCode(read)
  }
  const isUnknown = unknownCode !== '' && search === unknownCode

  const close = () => {
    setAdding(false)
    if (isUnknown) setSearch('')
    onClose()
  }
  const takeNew = (item: Product) => {
    setAdding(false)
    setSearch('')
    onPick(item)
  }
  return (
    <Sheet
      visible={visible}
      title={isAdding ? tr('New item') : tr('Add item')}
      // A tap beside the sheet must not take what was typed.
      onClose={isAdding && isTyped ? toList : close}
    >
      {isAdding ? (
        <SheetScroll>
          <Link label={tr('Back to list')} onPress={toList} />
          <ItemForm
            initialName={prefill?.name ?? (isUnknown ? '' : search.trim())}
            initialBarcode={isUnknown ? unknownCode : undefined}
            initialUnit={prefill?.unit ?? undefined}
            isMaterial={isMaterial}
            // The bill under the sheet has a button to add an item of its own.
            submitLabel={tr(words.saveItem)}
            onTyped={setTyped}
            onSaved={takeNew}
          />
        </SheetScroll>
      ) : (
        <ItemChoices
          items={items}
          parents={parents}
          search={search}
          onSearch={setSearch}
          onPick={pick}
          onEnter={enter}
          takeCode={takeCode}
          hasCamera={onScanned !== undefined}
          unknownCode={unknownCode}
          forSale={forSale}
          services={services}
          onPickService={onPickService}
          onAdd={mayAdd ? () => setAdding(true) : undefined}
          onAddService={onNewService && (() => setAddingService(true))}
          vehicle={vehicle}
        />
      )}
      {isAddingService && onNewService && (
        <NewService
          name={search.trim()}
          onClose={() => setAddingService(false)}
          onDone={(service) => {
            setSearch('')
            onNewService(service)
          }}
        />
      )}
    </Sheet>
  )
})
