import { memo, type ReactNode } from 'react'
import { selectOnFocus } from '#/platform/selectOnFocus'
import {
  Image,
  type LayoutChangeEvent,
  type LayoutRectangle,
  Pressable,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { SLABS_UNREAD } from '#/billing/taxInput'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useCodeAware } from '#/ui/reader/useCodeAware'
import { fonts, posTileColour, ripple, themed, useTheme } from '#/ui/theme/theme'
import { Icon } from '#/sell/till/look/Icon'
import { type CartLine, stepQty, typedQty } from '#/sell/till/rules/cart'
import type { ItemProblem } from '#/sell/till/rules/cartTotals'
import { tileColour, tileInitials } from '#/sell/till/rules/tiles'

interface LineCardProps {
  line: CartLine
  /** Null for an item that is not on this phone. */
  name: string | null
  /** The price of one, with what it is counted in. */
  price: string
  thumb: string | undefined
  totalPaise: number | undefined
  overMrpPaise: number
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
      return tr(SLABS_UNREAD)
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
  overMrpPaise,
  problem,
  disabled,
  onPatch,
  onRemove,
  onPlace,
  onTyping,
  pieces,
}: LineCardProps) {
  const { styles, ripples } = useLook()
  const { key, qty } = line
  const step = (by: 1 | -1) => onPatch(key, { qty: stepQty(qty, by) })
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => onPlace(key, nativeEvent.layout)}
      style={styles.card}
    >
      <View style={styles.top}>
        <Face name={name ?? '?'} id={line.productId} thumb={thumb} />
        <View style={styles.words}>
          <Text style={styles.name} numberOfLines={2}>
            {name ?? tr('Item not on this phone')}
          </Text>
          <Text style={styles.price}>{price}</Text>
        </View>
        <Text style={styles.total}>{paiseOrDash(totalPaise)}</Text>
      </View>
      <View style={styles.steps}>
        <Step sign="−" spoken={tr('One less')} disabled={disabled} onPress={() => step(-1)} />
        <TextInput
          aria-label={tr('Quantity')}
          value={qty}
          editable={!disabled}
          keyboardType="decimal-pad"
          {...selectOnFocus(() => onTyping(key))}
          {...useCodeAware({
            value: qty,
            onChangeText: (typed) => onPatch(key, { qty: typedQty(typed) }),
          })}
          onBlur={() => onTyping(null)}
          style={styles.qty}
        />
        <Step sign="+" spoken={tr('One more')} disabled={disabled} onPress={() => step(1)} />
        <Pressable
          role="button"
          aria-label={tr('Remove')}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={() => onRemove(key)}
          android_ripple={ripples.remove}
          style={[styles.remove, disabled && styles.off]}
        >
          <Icon name="trash" color={styles.problem.color} />
        </Pressable>
      </View>
      {pieces}
      {overMrpPaise > 0 && (
        <Text style={styles.problem}>
          {trf('{0} over the MRP - check the price', formatPaise(overMrpPaise))}
        </Text>
      )}
      {problem && <Text style={styles.problem}>{problemText(problem)}</Text>}
    </View>
  )
})

function Face({ name, id, thumb }: { name: string; id: string; thumb: string | undefined }) {
  const t = useTheme()
  const { styles } = useLook()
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
  const { styles, ripples } = useLook()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripples.step}
      style={[styles.step, disabled && styles.off]}
    >
      <Text style={styles.sign}>{sign}</Text>
    </Pressable>
  )
}

const BUTTON = {
  width: 48,
  height: 44,
  borderRadius: 12,
  overflow: 'hidden',
  alignItems: 'center',
  justifyContent: 'center',
} as const

const useLook = themed((t) => ({
  ripples: { step: ripple(t.accentInk), remove: ripple(t.danger) },
  styles: StyleSheet.create({
    card: {
      borderWidth: 1,
      borderRadius: 14,
      padding: 10,
      gap: 8,
      backgroundColor: t.card,
      borderColor: t.cardBorder,
    },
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
    name: { fontFamily: fonts.semibold, fontSize: 15, lineHeight: 20, color: t.textPrimary },
    price: { fontFamily: fonts.medium, fontSize: 13, color: t.textSecondary },
    total: {
      fontFamily: fonts.semibold,
      fontSize: 16,
      fontVariant: ['tabular-nums'],
      color: t.textPrimary,
    },
    steps: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    step: { ...BUTTON, borderWidth: 1, backgroundColor: t.chipBg, borderColor: t.cardBorder },
    remove: { ...BUTTON, marginLeft: 'auto' },
    sign: { fontFamily: fonts.semibold, fontSize: 22, lineHeight: 26, color: t.accentInk },
    qty: {
      width: 76,
      minHeight: 44,
      borderWidth: 1,
      borderRadius: 12,
      textAlign: 'center',
      fontFamily: fonts.semibold,
      fontSize: 17,
      paddingVertical: 4,
      color: t.textPrimary,
      backgroundColor: t.inputBg,
      borderColor: t.inputBorder,
      outlineColor: t.accent,
    },
    off: { opacity: 0.5 },
    problem: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18, color: t.danger },
  }),
}))
