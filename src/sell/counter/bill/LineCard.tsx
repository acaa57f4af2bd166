import { memo, type ReactNode } from 'react'
import { selectOnFocus } from '../../../platform/selectOnFocus'
import {
  Image,
  type LayoutChangeEvent,
  type LayoutRectangle,
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  View,
} from 'react-native'
import { formatPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import { fonts, posTileColour, ripple, useTheme } from '../../../ui/theme/theme'
import { Icon } from '../look/Icon'
import { type CartLine, stepQty } from '../rules/cart'
import type { ItemProblem } from '../rules/cartTotals'
import { tileColour, tileInitials } from '../rules/tiles'

interface LineCardProps {
  line: CartLine
  /** Null for an item that is not on this phone. */
  name: string | null
  /** The price of one, with what it is counted in. */
  price: string
  thumb: string | undefined
  totalPaise: number | undefined
  problem: ItemProblem | null
  disabled: boolean
  onPatch: (key: string, patch: Partial<CartLine>) => void
  onRemove: (key: string) => void
  onPlace: (key: string, place: LayoutRectangle) => void
  onTyping: (key: string | null) => void
  /** A batch, serial numbers or a kitchen note, where the item needs them. */
  pieces?: ReactNode
}

function problemText(problem: ItemProblem): string {
  switch (problem) {
    case 'PRICE':
      return tr('This item has no price. Set it in Items first.')
    case 'GST':
      return tr('No GST rate — set it on the item')
    case 'SLABS':
      return tr("Connect once to read this item's GST rate")
  }
}

/**
 * One line of the cart, with its quantity to step or type. It is drawn again only when something of
 * its own changes, and without the soft look's shadows, so that a scan is as fast in a long bill as in a
 * short one.
 */
export const LineCard = memo(function LineCard({
  line,
  name,
  price,
  thumb,
  totalPaise,
  problem,
  disabled,
  onPatch,
  onRemove,
  onPlace,
  onTyping,
  pieces,
}: LineCardProps) {
  const t = useTheme()
  const { key, qty } = line
  const step = (by: 1 | -1) => onPatch(key, { qty: stepQty(qty, by) })
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => onPlace(key, nativeEvent.layout)}
      style={[styles.card, { backgroundColor: t.card, borderColor: t.cardBorder }]}
    >
      <View style={styles.top}>
        <Face name={name ?? '?'} id={line.productId} thumb={thumb} />
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
            {name ?? tr('Item not on this phone')}
          </Text>
          <Text style={[styles.price, { color: t.textSecondary }]}>{price}</Text>
        </View>
        <Text style={[styles.total, { color: t.textPrimary }]}>
          {totalPaise === undefined ? '—' : formatPaise(totalPaise)}
        </Text>
      </View>
      <View style={styles.steps}>
        <Step sign="−" spoken={tr('One less')} disabled={disabled} onPress={() => step(-1)} />
        <TextInput
          aria-label={tr('Quantity')}
          value={qty}
          editable={!disabled}
          keyboardType="decimal-pad"
          {...selectOnFocus(() => onTyping(key))}
          onChangeText={(typed) => onPatch(key, { qty: typed })}
          onBlur={() => onTyping(null)}
          style={[
            styles.qty,
            {
              color: t.textPrimary,
              backgroundColor: t.inputBg,
              borderColor: t.inputBorder,
              outlineColor: t.accent,
            },
          ]}
        />
        <Step sign="+" spoken={tr('One more')} disabled={disabled} onPress={() => step(1)} />
        <View style={styles.gap} />
        <Pressable
          role="button"
          aria-label={tr('Remove')}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={() => onRemove(key)}
          android_ripple={ripple(t.danger)}
          style={[styles.step, disabled && styles.off]}
        >
          <Icon name="trash" color={t.danger} />
        </Pressable>
      </View>
      {pieces}
      {problem && <Text style={[styles.problem, { color: t.danger }]}>{problemText(problem)}</Text>}
    </View>
  )
})

function Face({ name, id, thumb }: { name: string; id: string; thumb: string | undefined }) {
  const t = useTheme()
  if (thumb) return <Image source={{ uri: thumb }} style={styles.face} aria-hidden />
  const { bg, ink } = posTileColour(t.mode, tileColour(id || name))
  return (
    <View style={[styles.face, { backgroundColor: bg }]} aria-hidden>
      <Text style={[styles.initials, { color: ink }]}>{tileInitials(name)}</Text>
    </View>
  )
}

interface StepProps {
  sign: string
  spoken: string
  disabled: boolean
  onPress: () => void
}

function Step({ sign, spoken, disabled, onPress }: StepProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripple(t.accentInk)}
      style={[
        styles.step,
        { backgroundColor: t.chipBg, borderColor: t.cardBorder },
        disabled && styles.off,
      ]}
    >
      <Text style={[styles.sign, { color: t.accentInk }]}>{sign}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 14, padding: 10, gap: 8 },
  top: { flexDirection: 'row', gap: 10 },
  face: {
    width: 48,
    height: 48,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  initials: { fontFamily: fonts.semibold, fontSize: 16 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 15, lineHeight: 20 },
  price: { fontFamily: fonts.medium, fontSize: 13 },
  total: { fontFamily: fonts.semibold, fontSize: 16, fontVariant: ['tabular-nums'] },
  steps: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  step: {
    width: 48,
    height: 44,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: { fontFamily: fonts.semibold, fontSize: 22, lineHeight: 26 },
  qty: {
    width: 76,
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 12,
    textAlign: 'center',
    fontFamily: fonts.semibold,
    fontSize: 17,
    paddingVertical: 4,
  },
  gap: { flex: 1 },
  off: { opacity: 0.5 },
  problem: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
