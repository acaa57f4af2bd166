/*
 * Lets the user choose a product and reports it under the id that the server knows, not the
 * phone's own. A pick closes the picker, looks for that id, and reaches onChange only if there is
 * one.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { pushed } from '#/sell/issued/pushed'
import type { Product } from '#/store/records/Product'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'

/** An item that the server knows. */
export interface PickedItem {
  id: string
  name: string
  unit: string
}

interface ItemPickProps {
  value: PickedItem | null
  onChange: (item: PickedItem) => void
  disabled?: boolean
}

/**
 * The id on the product is used first, and `pushed` is asked only without it. If neither has one
 * the user is told here, so the caller can drop a null silently.
 */
async function known({ id, serverId, name, unit }: Product): Promise<PickedItem | null> {
  const known = serverId ?? (await pushed('item', id))
  if (known) return { id: known, name, unit: unit.trim() }
  alert(
    tr('Not synced yet'),
    trf('{0} has not reached the server yet. Try again once it has synced.', name),
  )
  return null
}

/** What is delivered. */
export function ItemPick({ value, onChange, disabled = false }: ItemPickProps) {
  const [isOpen, setOpen] = useState(false)
  const pick = async (product: Product) => {
    setOpen(false)
    const item = await known(product)
    // On null the earlier choice stays as it was.
    if (item) onChange(item)
  }
  return (
    <>
      <ChoiceBox
        text={value?.name}
        hint={tr('Pick an item')}
        disabled={disabled}
        onPress={() => setOpen(true)}
      />
      <ProductPicker
        visible={isOpen}
        onClose={() => setOpen(false)}
        onPick={(product) => void pick(product)}
      />
    </>
  )
}
