import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { pushed } from '#/sell/issued/pushed'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import type { PickedItem } from './rules/picks'

interface ItemPickProps {
  label: string
  value: PickedItem | null
  onChange: (item: PickedItem | null) => void
  problem?: string | undefined
  /** What an empty one says, where "Pick an item" says too little. */
  hint?: string | undefined
  /** Why an item is none of these, as a whole sentence; null for one that may be picked. */
  refuse?: (item: Product) => string | null
  /** A new one is put into what is made. What is made, and scrap, is sold. */
  isMaterial?: boolean
}

/** One of the shop's items, materials that it does not sell among them: `<ItemPick {...form.of('productId')} />`. */
export function ItemPick({
  label,
  value,
  onChange,
  problem,
  hint = tr('Pick an item'),
  refuse = () => null,
  isMaterial = false,
}: ItemPickProps) {
  const [isOpen, setOpen] = useState(false)
  const name = useItemName(value)
  // An item may have to reach the server first, while the form is written on.
  const latest = useRef({ onChange, picks: 0 })
  useEffect(() => {
    latest.current.onChange = onChange
  })
  useEffect(() => {
    const { current } = latest
    return () => void (current.picks += 1)
  }, [])

  const take = (next: PickedItem | null) => {
    latest.current.picks += 1
    latest.current.onChange(next)
  }
  async function pick(product: Product): Promise<void> {
    const { id, serverId, name, unit, hsnCode } = product
    setOpen(false)
    const why = refuse(product)
    if (why !== null) return alert(label, why)
    latest.current.picks += 1
    const mine = latest.current.picks
    const known = serverId ?? (await pushed('item', id))
    // Another item was picked meanwhile, or the form was left.
    if (mine !== latest.current.picks) return
    if (known) return take({ id: known, name, unit: unit.trim(), hsn: hsnCode ?? '' })
    alert(
      tr('Not synced yet'),
      trf('{0} has not reached the server yet. Try again once it has synced.', name),
    )
  }
  return (
    <View style={{ marginTop: 4, marginBottom: 6, gap: 3 }}>
      <FormLabel>{label}</FormLabel>
      <BtnRow>
        <View style={{ flex: 1 }}>
          <Btn kind="ghost" label={value ? name : hint} onPress={() => setOpen(true)} />
        </View>
        {value && <Btn kind="ghost" label={tr('Remove')} onPress={() => take(null)} />}
      </BtnRow>
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <ProductPicker
        visible={isOpen}
        onClose={() => setOpen(false)}
        onPick={(item) => void pick(item)}
        forSale={false}
        isMaterial={isMaterial}
      />
    </View>
  )
}

/** A form that the server refused knows its items by their ids alone. */
function useItemName(item: PickedItem | null): string {
  const asked = item && !item.name ? item.id : null
  const load = useLoad(asked ? () => findLocalProduct(asked) : null, [asked])
  return item?.name || load.data?.name || tr('Item')
}
