import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface GoodsRowProps {
  quantity: string
  /** The unit that the quantity is counted in, where it is known. */
  unit?: string | null | undefined
  price: string
  priceName: string
  /** The item's own, which counts while none is typed. */
  usualPaise?: number | null | undefined
  /** What the line comes to; left out where nobody works it out. */
  total?: string | undefined
  live: boolean
  onQuantity: (text: string) => void
  onPrice: (text: string) => void
  onRemove: () => void
  /** What the line sells. */
  children: ReactNode
}

/** One line of a bill on a card. */
export function GoodsRow({
  quantity,
  unit,
  price,
  priceName,
  usualPaise,
  total,
  live,
  onQuantity,
  onPrice,
  onRemove,
  children,
}: GoodsRowProps) {
  const t = useTheme()
  return (
    <View style={[styles.line, { borderTopColor: t.divider }]}>
      <View style={[styles.row, styles.top]}>
        <View style={styles.grow}>{children}</View>
        {live && (
          <Pressable
            role="button"
            aria-label={tr('Remove this item')}
            hitSlop={10}
            onPress={onRemove}
            style={styles.remove}
          >
            <Text style={[styles.cross, { color: t.textTertiary }]}>✕</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.row}>
        <Input
          placeholder={tr('Qty')}
          name={unit ? `${tr('Qty')} · ${unit}` : tr('Qty')}
          keyboardType="decimal-pad"
          value={quantity}
          onChangeText={onQuantity}
          editable={live}
          style={styles.quantity}
        />
        <Input
          placeholder={typeof usualPaise === 'number' ? formatPaise(usualPaise) : priceName}
          name={priceName}
          aria-label={priceName}
          keyboardType="decimal-pad"
          value={price}
          onChangeText={onPrice}
          editable={live}
          style={styles.grow}
        />
        {total !== undefined && (
          <Money style={[styles.total, { color: t.textPrimary }]}>{total}</Money>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { gap: 6, paddingTop: 8, borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Beside the middle of a list it would seem to remove what stands there.
  top: { alignItems: 'flex-start' },
  grow: { flex: 1 },
  quantity: { width: 104 },
  remove: { width: 28, height: 32, alignItems: 'center', justifyContent: 'center' },
  cross: { fontFamily: fonts.semibold, fontSize: textSize.body },
  total: { minWidth: 74, textAlign: 'right', fontFamily: fonts.semibold, fontSize: textSize.label },
})
