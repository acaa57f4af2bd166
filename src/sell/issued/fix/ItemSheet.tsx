import { tr, trf } from '../../../i18n/tr'
import { ItemForm } from '../../../masters/items/parts/ItemForm'
import type { Product } from '../../../store/records/Product'
import { updateProduct } from '../../../store/writes/items'
import { itemChanges, itemFields } from './itemFields'
import { RecordFields } from './RecordFields'
import { RecordSheet, type RecordSheetInputs } from './RecordSheet'

interface ItemSheetProps extends RecordSheetInputs<Product> {
  /** The item to change; a new one without it. */
  item?: Product | null | undefined
  initialName?: string | undefined
  initialUnit?: string | undefined
}

/** Adds or changes an item, and waits until a document on the server can name it. */
export function ItemSheet({ item, initialName, initialUnit, ...sheet }: ItemSheetProps) {
  return (
    <RecordSheet {...sheet} kind="item" title={item ? trf('Edit {0}', item.name) : tr('New item')}>
      {(onKept) =>
        item ? (
          <RecordFields
            fields={itemFields(item, sheet.focus)}
            onSave={async (typed) => {
              await updateProduct(item, itemChanges(typed))
              onKept(item)
            }}
          />
        ) : (
          <ItemForm initialName={initialName} initialUnit={initialUnit} onSaved={onKept} />
        )
      }
    </RecordSheet>
  )
}
