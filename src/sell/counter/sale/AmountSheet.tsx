import { StyleSheet, Text, View } from 'react-native'
import { trf, tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { typedQty } from '#/sell/till/rules/cart'
import { looseQtyOk } from '../rules/looseGoods'

interface AmountSheetProps {
  item: Product
  qty: string
  onType: (qty: string) => void
  onAdd: () => void
  onClose: () => void
}

/** Asks how much of something that is weighed or poured. */
export function AmountSheet({ item, qty, onType, onAdd, onClose }: AmountSheetProps) {
  const t = useTheme()
  const words = trf('How much ({0})?', item.unit)
  const isOk = looseQtyOk(qty)
  return (
    <Sheet visible title={item.name} onClose={onClose}>
      <Text style={[styles.words, { color: t.textSecondary }]}>{words}</Text>
      <TextField
        t={t}
        autoFocus
        keyboardType="decimal-pad"
        aria-label={words}
        value={qty}
        onChangeText={(text) => onType(typedQty(text))}
        onSubmitEditing={() => {
          if (isOk) onAdd()
        }}
        style={styles.field}
      />
      <View style={styles.foot}>
        <Btn kind="ghost" label={tr('Cancel')} onPress={onClose} style={styles.button} />
        <Btn
          label={tr('Add')}
          onPress={onAdd}
          disabled={!isOk}
          style={[styles.button, styles.main]}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  words: { fontFamily: fonts.medium, fontSize: 15, marginBottom: 8 },
  field: { fontSize: 26, minHeight: 56 },
  foot: { flexDirection: 'row', gap: 10 },
  button: { minHeight: 54, minWidth: 96 },
  main: { flex: 1 },
})
