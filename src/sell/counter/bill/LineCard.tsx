import { memo, type ReactNode } from 'react'
import {
  Image,
  type LayoutChangeEvent,
  type LayoutRectangle,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { SLABS_UNREAD } from '#/billing/taxInput'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { fonts, posTileColour, themed, useTheme } from '#/ui/theme/theme'
import type { ItemProblem } from '#/sell/till/rules/cartTotals'
import { tileColour, tileInitials } from '#/sell/till/rules/tiles'
import { LineSteps, type LineStepsProps } from './LineSteps'

interface LineCardProps extends LineStepsProps {
  /** Null for an item that is not on this phone. */
  name: string | null
  /** The price of one, with what it is counted in. */
  price: string
  thumb: string | undefined
  totalPaise: number | undefined
  problem: ItemProblem | null
  onPlace: (key: string, place: LayoutRectangle) => void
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
  problem,
  disabled,
  onPatch,
  onRemove,
  onPlace,
  onTyping,
  pieces,
}: LineCardProps) {
  const { styles } = useLook()
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => onPlace(line.key, nativeEvent.layout)}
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
        <Text style={styles.total}>{totalPaise === undefined ? '—' : formatPaise(totalPaise)}</Text>
      </View>
      <LineSteps
        line={line}
        disabled={disabled}
        onPatch={onPatch}
        onRemove={onRemove}
        onTyping={onTyping}
      />
      {pieces}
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

const useLook = themed((t) => ({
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
    problem: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18, color: t.danger },
  }),
}))
