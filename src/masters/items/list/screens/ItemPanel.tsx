/*
 * Wraps the item form in a screen for adding or editing, and adds deletion for an item that
 * exists. Whether an item is given decides the title, the button label, the notice after saving
 * and whether Delete appears. Saving and deleting both end in onDone with a notice, while going
 * back ends in onClose.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { deleteProduct } from '#/store/writes/items'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import type { NewItemStart } from '#/masters/items/routes'

export interface ItemPanelProps {
  /** The open item; without one the form adds one. */
  item?: Product | undefined
  /**
   * Values that a new item's form begins with; each may be missing.
   */
  start?: NewItemStart | undefined
  /** How many sizes and colours go with it when it is deleted. */
  sizes: number
  /** How much of the screen's foot lies under the bottom bar. */
  bottomPad: number
  onClose: () => void
  onAddSizes: (item: Product) => void
  onDone: (notice: string) => void
}

/** The item form as a screen of its own, beside the list or over it. */
export function ItemPanel(props: ItemPanelProps) {
  const { item, start, sizes, bottomPad, onClose, onAddSizes, onDone } = props
  const { online } = useConnection()
  const { words } = useTemplate()
  // Set by the form through onTyped and read by useAskedBack, which decides how going back reaches
  // onClose.
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onClose)

  // The notice comes only after the deletion has resolved. If it fails, the panel stays open and
  // an alert shows the error's own message, or a general one when there is none.
  async function remove(open: Product): Promise<void> {
    try {
      await deleteProduct(open)
      onDone(trf('{0} deleted — it is in the recycle bin.', open.name))
    } catch (error) {
      alert(
        tr('Could not delete'),
        error instanceof Error && error.message ? error.message : tr('Something went wrong'),
      )
    }
  }
  // Nothing is deleted until the destructive button is pressed. The sentence about sizes is added
  // only when there are some: with 1 it uses the singular, with 3 the plural, with 0 the message
  // stands alone.
  const askDelete = (open: Product) => {
    const withSizes =
      sizes === 1
        ? trf('It has {0} size or colour: it is deleted with it.', sizes)
        : trf('It has {0} sizes and colours: they are deleted with it.', sizes)
    const message = tr(
      'It leaves your item list and the bill picker. Old bills keep it, and you can bring it back from Menu › Recycle bin.',
    )
    alert(trf('Delete {0}?', open.name), sizes > 0 ? `${message} ${withSizes}` : message, [
      { text: tr('Keep it'), style: 'cancel' },
      { text: tr('Delete'), style: 'destructive', onPress: () => void remove(open) },
    ])
  }
  // The name in the notice comes from what the form saved, so a renamed item is announced by its
  // new name. The empty view at the end is as tall as the part under the bottom bar, so the last
  // button can be scrolled clear of it.
  return (
    <Screen
      title={item ? tr(words.editItem) : tr(words.addItem)}
      sub={item?.name}
      onBack={back}
      online={online}
    >
      <Card>
        <ItemForm
          editing={item}
          initialName={start?.name}
          initialUnit={start?.unit}
          initialHsn={start?.hsnCode}
          initialPricePaise={start?.pricePaise}
          initialPurchasePaise={start?.purchasePricePaise}
          initialMrpPaise={start?.mrpPaise}
          submitLabel={item && tr('Save changes')}
          onAddVariant={onAddSizes}
          onTyped={setTyped}
          onSaved={({ name }) =>
            onDone(
              item
                ? trf('{0} saved.', name)
                : trf('{0} added — it will sync when you are online.', name),
            )
          }
        />
      </Card>
      {item && (
        <Btn
          label={tr('Delete')}
          kind="danger"
          onPress={() => askDelete(item)}
          style={{ marginTop: 14 }}
        />
      )}
      <View style={{ height: bottomPad }} />
    </Screen>
  )
}
