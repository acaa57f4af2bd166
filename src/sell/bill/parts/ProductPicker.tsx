import { memo, useEffect, useMemo, useState } from 'react'
import type { ServiceItem } from '../../../billing/serviceItem'
import { tr } from '../../../i18n/tr'
import type { ScaleHit } from '../../../devices/scan/rules/scaleBarcode'
import { type BillVehicle, fitsFirst } from '../../../desks/vehicles/rules/billVehicle'
import { ItemForm } from '../../../masters/items/parts/ItemForm'
import { useReadyFinder } from '../../../masters/items/useReadyFinder'
import { eq, sortBy } from '../../../store/clauses'
import { products } from '../../../store/database'
import type { Product } from '../../../store/records/Product'
import { useQuery } from '../../../store/useQuery'
import { useTemplate } from '../../../trade/useTemplate'
import { useAskedBack } from '../../../ui/page/useAskedBack'
import { Sheet } from '../../../ui/surfaces/Sheet'
import { SheetScroll } from '../../../ui/surfaces/SheetScroll'
import { Link } from '../line/Link'
import { ItemChoices } from '../pickers/ItemChoices'
import { itemSearch } from '../pickers/itemSearch'
import { NewService } from '../pickers/NewService'
import { loadScaleLayout } from '../scaleLayout'

interface ProductPickerProps {
  visible: boolean
  onClose: () => void
  /** Closing the sheet is the caller's business. */
  onPick: (item: Product) => void
  /** Takes what was read from a code, and offers the camera. Labels of a weighing scale count too. */
  onScanned?: ((hit: ScaleHit<Product>, code: string) => void) | undefined
  /** Opens on a new item with this name and unit. */
  prefill?: { name: string; unit: string | null } | undefined
  /** Leaves out what the shop does not sell. */
  forSale?: boolean | undefined
  /** Null when this phone has never read them. */
  services?: readonly ServiceItem[] | null | undefined
  onPickService?: ((service: ServiceItem) => void) | undefined
  /** Lets the user make a service that the shop has not had yet. */
  onNewService?: ((service: ServiceItem) => void) | undefined
  /** What fits it stands first. */
  vehicle?: BillVehicle | null | undefined
}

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
  prefill,
  forSale = true,
  services,
  onPickService,
  onNewService,
  vehicle = null,
}: ProductPickerProps) {
  const { words } = useTemplate()
  const [search, setSearch] = useState('')
  const [isAdding, setAdding] = useState(false)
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
  useEffect(() => {
    if (visible && prefill) setAdding(true)
  }, [visible, prefill])
  useEffect(() => {
    if (visible) void loadScaleLayout()
  }, [visible])

  const close = () => {
    setAdding(false)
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
            initialName={prefill?.name ?? search.trim()}
            initialUnit={prefill?.unit ?? undefined}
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
          onPick={onPick}
          onScanned={onScanned}
          forSale={forSale}
          services={services}
          onPickService={onPickService}
          onAdd={() => setAdding(true)}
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
