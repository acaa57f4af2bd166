import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { canDo } from '#/settings/team/rules/canDo'
import type { Product } from '#/store/records/Product'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/page/Btn'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'

interface NewDishProps {
  /** What was looked for. */
  name: string
  onMade: (dish: Product) => void
}

/** Puts a dish on the menu while its order is taken. */
export function NewDish({ name, onMade }: NewDishProps) {
  const [isOpen, setOpen] = useState(false)
  const [isTyped, setTyped] = useState(false)
  const close = () => {
    setOpen(false)
    setTyped(false)
  }
  const back = useAskedBack(isTyped, close)
  // The server would take neither the dish nor the bill that it is on.
  const mayAdd = canDo(useMyBoxes(), 'catalog.write')
  if (!mayAdd) return null
  return (
    <>
      <Btn ghost label={tr('+ New item')} onPress={() => setOpen(true)} />
      <Sheet visible={isOpen} title={tr('New item')} onClose={back}>
        <SheetScroll>
          <ItemForm
            initialName={name}
            onTyped={setTyped}
            onSaved={(dish) => {
              close()
              onMade(dish)
            }}
          />
        </SheetScroll>
      </Sheet>
    </>
  )
}
