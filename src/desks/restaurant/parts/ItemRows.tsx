import { useState } from 'react'
import { View } from 'react-native'
import { Btn } from '#/ui/page/Btn'
import { PickItem } from './PickItem'
import { QuantityRow } from './QuantityRow'
import type { KnownItem } from './useItems'

/** An item that was picked, by the server's id, and how much of it. */
export interface ItemRow {
  productId: string
  name: string
  quantity: string
}

interface ItemRowsProps {
  rows: readonly ItemRow[]
  onChange: (rows: readonly ItemRow[]) => void
  products: readonly KnownItem[]
  most: number
  words: { pick: string; title: string; quantity: string; add: string }
  /** How much a new row begins with. */
  usual?: string
  /** Begins with the picker of the first row. */
  picksFirst?: boolean
}

const PICKED_QTY = /^(?=.*[1-9])\d{1,7}(\.\d{1,3})?$/

export const isReady = ({ productId, quantity }: ItemRow): boolean =>
  productId !== '' && PICKED_QTY.test(quantity.trim())

/** Items with a quantity each. A new row begins with the picker: without an item it is none. */
export function ItemRows(props: ItemRowsProps) {
  const { rows, onChange, products, most, words, usual = '', picksFirst = false } = props
  const [picking, setPicking] = useState<number | null>(picksFirst ? 0 : null)
  const put = (at: number, changes: Partial<ItemRow>) =>
    onChange(rows.map((row, place) => (place === at ? { ...row, ...changes } : row)))
  return (
    <>
      {rows.map((row, at) => (
        <View key={at} style={{ marginTop: 10, gap: 6 }}>
          <Btn small ghost label={row.name || words.pick} onPress={() => setPicking(at)} />
          <QuantityRow
            label={words.quantity}
            count={rows.length}
            value={row.quantity}
            onChange={(quantity) => put(at, { quantity })}
            onRemove={() => onChange(rows.filter((_, place) => place !== at))}
          />
        </View>
      ))}
      <View style={{ marginTop: 10 }}>
        <Btn
          small
          ghost
          label={words.add}
          disabled={rows.length >= most}
          onPress={() => {
            onChange([...rows, { productId: '', name: '', quantity: usual }])
            setPicking(rows.length)
          }}
        />
      </View>
      <PickItem
        visible={picking !== null}
        title={words.title}
        products={products}
        onClose={() => setPicking(null)}
        onPick={({ serverId: productId, name }) => {
          if (picking !== null) put(picking, { productId, name })
          setPicking(null)
        }}
      />
    </>
  )
}
