import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ItemSearch } from '#/masters/stock/parts/ItemSearch'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { PickedGoods } from '../rules/goods'

interface GoodsFieldProps {
  label: string
  value: readonly PickedGoods[]
  onChange: (rows: readonly PickedGoods[]) => void
  problem?: string | undefined
  /** What the search asks for. */
  search: string
  /** Whole pieces, or lengths too. */
  keyboard: 'number-pad' | 'decimal-pad'
  /** How a row is called: with its unit, where that is not always the same. */
  nameOf?: (row: PickedGoods) => string
  /** Makes a row of a picked item; null where it cannot be one, after it was said why. */
  take: (item: Product, rows: () => readonly PickedGoods[]) => Promise<PickedGoods | null>
}

/** Goods with a quantity each, picked one after the other. */
export function GoodsField({
  label,
  value,
  onChange,
  problem,
  search,
  keyboard,
  nameOf = ({ name }) => name,
  take,
}: GoodsFieldProps) {
  // An item may have to reach the server first, while others are typed.
  const latest = useRef({ value, onChange })
  useEffect(() => {
    latest.current = { value, onChange }
  })
  const pick = async (item: Product) => {
    const row = await take(item, () => latest.current.value)
    if (row) latest.current.onChange([...latest.current.value, row])
  }
  const type = (at: number, quantity: string) =>
    onChange(value.map((row, other) => (other === at ? { ...row, quantity } : row)))
  return (
    <View style={styles.all}>
      <Section>{label}</Section>
      {value.map((row, at) => (
        <View key={at} style={styles.row}>
          <View style={styles.words}>
            <Body strong>{nameOf(row)}</Body>
          </View>
          <Input
            placeholder="0"
            name=""
            aria-label={nameOf(row)}
            keyboardType={keyboard}
            value={row.quantity}
            onChangeText={(quantity) => type(at, quantity)}
            style={styles.box}
          />
          <Btn
            // Pressed twice, it takes one row.
            key={value.length}
            kind="ghost"
            label={tr('Remove')}
            onPress={() => onChange(value.filter((_, other) => other !== at))}
          />
        </View>
      ))}
      <ItemSearch placeholder={search} onPick={(item) => void pick(item)} />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </View>
  )
}

const styles = StyleSheet.create({
  all: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1 },
  box: { width: 76 },
})
