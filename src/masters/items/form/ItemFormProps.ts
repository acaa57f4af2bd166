import type { Product } from '#/store/records/Product'

interface Pack {
  unit: string
  factor: string
}

export interface ItemFormProps {
  /** The item to change; without one the form adds one. */
  editing?: Product | undefined
  /** The main item, when the form adds a size or colour of it. */
  variantOf?: Product | undefined
  /** Asks for the form of a new size or colour of the edited item. */
  onAddVariant?: ((item: Product) => void) | undefined
  initialName?: string | undefined
  initialUnit?: string | undefined
  initialHsn?: string | undefined
  /** A code that was scanned and that no item has yet. */
  initialBarcode?: string | undefined
  initialPricePaise?: number | undefined
  initialPurchasePaise?: number | undefined
  initialMrpPaise?: number | undefined
  initialUnitRates?: readonly Pack[] | undefined
  /** It is bought, or put into what is made: a kitchen and a factory don't sell it, unless somebody says so. */
  isMaterial?: boolean | undefined
  /** A pack to add to those of the edited item. */
  addUnit?: Pack | undefined
  /** What has to be mended on the item. */
  focus?: 'hsn' | 'gstRate' | 'unit' | undefined
  submitLabel?: string | undefined
  /** Whoever holds the phone may not see what the goods cost. */
  hideCost?: boolean | undefined
  onSaved: (item: Product) => void
  /** Whether anything typed would be lost with the form. */
  onTyped?: ((isTyped: boolean) => void) | undefined
}
