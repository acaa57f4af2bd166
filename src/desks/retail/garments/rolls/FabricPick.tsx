/*
 * Lets the user search for one cloth, then shows its name with a button that clears it and brings
 * the search back. The value belongs to the caller: nothing is kept here, and changes are told
 * through `onChange`.
 */
import { View } from 'react-native'
import type { PickedItem } from '#/desks/kit/rules/picks'
import { tr } from '#/i18n/tr'
import { ItemSearch } from '#/masters/stock/parts/ItemSearch'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/doc/Btn'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { arrivedItem } from '../parts/arrived'

interface FabricPickProps {
  value: PickedItem | null
  onChange: (item: PickedItem | null) => void
  problem?: string | undefined
}

/** The cloth that is on the rolls. */
export function FabricPick({ value, onChange, problem }: FabricPickProps) {
  const pick = async (item: Product) => {
    // The id is awaited before the pick is told. Where `arrivedItem` yields none, `onChange` is
    // not called and the value stays empty.
    const id = await arrivedItem(item)
    if (id) onChange({ id, name: item.name })
  }
  return (
    <View>
      {value ? (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 }}>
          <View style={{ flex: 1 }}>
            <Body strong>{value.name}</Body>
          </View>
          <Btn kind="ghost" label={tr('Change')} onPress={() => onChange(null)} />
        </View>
      ) : (
        <ItemSearch placeholder={tr('Search the fabric')} onPick={(item) => void pick(item)} />
      )}
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </View>
  )
}
