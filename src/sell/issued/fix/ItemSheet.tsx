import { tr, trf } from '#/i18n/tr'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import type { Product } from '#/store/records/Product'
import { RecordSheet, type RecordSheetInputs } from './RecordSheet'

interface ItemSheetProps extends RecordSheetInputs<Product, 'item'> {
  /** The item to change; a new one without it. */
  item?: Product | null | undefined
  initialName?: string | undefined
  initialUnit?: string | undefined
}

/** Adds or changes an item, and waits until a document on the server can name it. */
export function ItemSheet({ item, initialName, initialUnit, ...sheet }: ItemSheetProps) {
  return (
    <RecordSheet {...sheet} kind="item" title={item ? trf('Edit {0}', item.name) : tr('New item')}>
      {(onKept) => (
        <ItemForm
          editing={item ?? undefined}
          focus={sheet.focus}
          initialName={initialName}
          initialUnit={initialUnit}
          submitLabel={item ? tr('Save changes') : undefined}
          onSaved={onKept}
        />
      )}
    </RecordSheet>
  )
}
