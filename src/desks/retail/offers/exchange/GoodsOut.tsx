import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import type { Product } from '#/store/records/Product'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/doc/Section'
import type { TypedGoods } from './fields'

interface GoodsOutProps {
  value: readonly TypedGoods[]
  onChange: (rows: readonly TypedGoods[]) => void
  disabled: boolean
}

/** What the customer takes instead. */
export function GoodsOut({ value, onChange, disabled }: GoodsOutProps) {
  const [isPicking, setPicking] = useState(false)
  const pick = ({ id, name, variantLabel }: Product) => {
    setPicking(false)
    onChange([...value, { id, name: dotted([name, variantLabel]), quantity: '1' }])
  }
  return (
    <>
      <Section>{trc('exchange', 'Going out')}</Section>
      <Card gap={10}>
        {value.map((row, at) => (
          <View key={at} style={styles.row}>
            <View style={styles.words}>
              <Body strong>{row.name}</Body>
            </View>
            <Input
              placeholder="0"
              name=""
              aria-label={trf('Quantity of {0}', row.name)}
              keyboardType="decimal-pad"
              editable={!disabled}
              value={row.quantity}
              onChangeText={(quantity) =>
                onChange(value.map((one) => (one === row ? { ...row, quantity } : one)))
              }
              style={styles.box}
            />
            <Btn
              kind="ghost"
              label={tr('Remove')}
              disabled={disabled}
              onPress={() => onChange(value.filter((_, other) => other !== at))}
            />
          </View>
        ))}
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('+ Add item')}
            disabled={disabled}
            onPress={() => setPicking(true)}
          />
        </BtnRow>
      </Card>
      <ProductPicker visible={isPicking} onClose={() => setPicking(false)} onPick={pick} />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  box: { width: 84 },
})
