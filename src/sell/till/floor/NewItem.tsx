import { tr } from '#/i18n/tr'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import type { Product } from '#/store/records/Product'
import { FullView } from './FullView'

interface NewItemProps {
  /** What somebody looked for in vain. */
  name?: string | undefined
  barcode?: string | undefined
  hideCost: boolean
  onSaved: (item: Product) => void
  onBack: () => void
}

/** An item that the shop sells and nobody has entered yet. */
export const NewItem = ({ name, barcode, hideCost, onSaved, onBack }: NewItemProps) => (
  <FullView title={tr('Add item')} onBack={onBack}>
    <ItemForm initialName={name} initialBarcode={barcode} hideCost={hideCost} onSaved={onSaved} />
  </FullView>
)
