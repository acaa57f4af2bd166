/*
 * Gathers the goods the customer takes in exchange. A product is picked from the list; if it has
 * sizes or colours, the matrix opens to choose among them, otherwise it is added at once. Both
 * ways end in `add`, which appends rows to the list the caller holds, while the state here only
 * says which of the two pickers is open.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import type { VariantLine } from '#/sell/bill/pickers/variants/variantGrid'
import { VariantMatrix } from '#/sell/bill/pickers/variants/VariantMatrix'
import { hasVariants } from '#/sell/bill/pickers/variants/variantQuery'
import type { Product } from '#/store/records/Product'
import { nameWithSize } from '#/store/rules/variants'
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
  /** The garment whose sizes and colours are being chosen: it lies on no shelf itself. */
  const [article, setArticle] = useState<Product | null>(null)
  // Also closes the matrix, which is open as long as an article is set. Rows are appended and not
  // merged: a product picked twice stands in two rows with the same id, so the id cannot tell rows
  // apart in this list.
  const add = (lines: readonly VariantLine[]) => {
    setArticle(null)
    const rows = lines.map(({ product, qty }) => ({
      id: product.id,
      name: nameWithSize(product),
      quantity: qty,
    }))
    onChange([...value, ...rows])
  }
  // The list stays until it is known which of the two it was, so that nothing is typed meanwhile.
  const pick = async (item: Product) => {
    // An article with variants never becomes a row itself, only the sizes chosen from it do. A
    // plain product starts with a quantity of 1.
    const isArticle = await hasVariants(item)
    setPicking(false)
    if (isArticle) setArticle(item)
    else add([{ product: item, qty: '1' }])
  }
  // Rows are keyed by their place, because ids may repeat and typing replaces the row object; the
  // box stays mounted and keeps its focus. A change finds its row by identity and a removal by
  // place, so of two rows with the same product only the one meant is touched. After a removal the
  // next row moves up into the same place, and the changed key mounts a new Remove button there.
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
              // Pressed twice, it takes one row.
              key={value.length}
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
      <ProductPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={(item) => void pick(item)}
      />
      <VariantMatrix inShop parent={article} onClose={() => setArticle(null)} onDone={add} />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  box: { width: 84 },
})
