import { type ComponentProps, memo } from 'react'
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
import { LinePieces } from '#/sell/bill/pickers/pieces/LinePieces'
import type { Product } from '#/store/records/Product'
import { useNameRoom } from '#/ui/useLeastWords'
import { fonts, posTileColour, ripple, themed, useTheme } from '#/ui/theme/theme'
import { Icon } from '#/sell/till/look/Icon'
import { lessStep } from '#/sell/till/look/lessStep'
import { Step } from '#/sell/till/look/Step'
import { type CartLine, stepQty, typedQty } from '#/sell/till/rules/cart'
import type { CartPricing, ItemProblem } from '#/sell/till/rules/cartTotals'
import { shelfPrice } from '#/sell/till/shelf/shelfPrice'
import { tileColour, tileInitials } from '#/sell/till/rules/tiles'

/** Of a line with nothing but its quantity; others are higher. */
export const LINE_HEIGHT = 56

interface LineCardProps {
  line: CartLine
  /** Missing where it is not on this phone. */
  item: Product | undefined
  ctx: CartPricing
  thumb: string | undefined
  totalPaise: number | undefined
  overMrpPaise: number
  problem: ItemProblem | null
  disabled: boolean
  /** Shows all that there is to a line, and not only how many and how much. */
  isOpen: boolean
  /** It needs a batch, serial numbers or a kitchen note. */
  hasPieces: boolean
  till: Till
  onOpen: (key: string) => void
  onPatch: (key: string, patch: Partial<CartLine>) => void
  onRemove: (key: string) => void
  onPlace: (key: string, place: LayoutRectangle) => void
  onTyping: (key: string | null) => void
}

/** As it stands on the tile, so that the row adds up to its total. */
function priceText(
  { detail, unitPricePaise }: CartLine,
  item: Product | undefined,
  ctx: CartPricing,
): string {
  const paise = unitPricePaise ?? (item && shelfPrice(item, ctx))
  const price = paise ? formatPaise(paise) : '—'
  return [detail, item?.unit ? `${price} / ${item.unit}` : price].filter(Boolean).join(' · ')
}

/** A weight such as 12.350 is read whole, or the customer is told another one. */
const widthOf = (qty: string): number => Math.max(46, 10 + qty.length * 9)

/** What the lines of one bill have in common. */
export type Till = Pick<ComponentProps<typeof LinePieces>, 'trade' | 'online' | 'all'> &
  Pick<ComponentProps<typeof LinePieces>, 'onAdd' | 'onBlocked'>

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
 * One line of the cart in one row, since a cashier looks for what was scanned twice, and a press for the rest. It is
 * drawn again only when something of its own changes, and without the soft look's shadows, so that a scan is as fast
 * in a long bill as in a short one.
 */
export const LineCard = memo(function LineCard({
  line,
  item,
  ctx,
  thumb,
  totalPaise,
  overMrpPaise,
  problem,
  disabled,
  isOpen,
  hasPieces,
  till,
  onOpen,
  onPatch,
  onRemove,
  onPlace,
  onTyping,
}: LineCardProps) {
  const { styles, ripples } = useLook()
  const { key, qty } = line
  const name = item?.name ?? null
  const room = useNameRoom(name ?? tr('Item not on this phone'))
  // Here, since a scan would work out the prices of all other lines again.
  const price = priceText(line, item, ctx)
  const openIt = () => onOpen(key)
  const step = (by: 1 | -1) => onPatch(key, { qty: stepQty(qty, by) })
  const less = lessStep(qty, { onLess: () => step(-1), onRemove: () => onRemove(key) })
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => onPlace(key, nativeEvent.layout)}
      style={styles.line}
    >
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={`${name ?? '?'}, ${price}`}
          aria-expanded={isOpen}
          disabled={disabled}
          onPress={openIt}
          android_ripple={ripples.line}
          style={[styles.words, room]}
        >
          <Text style={styles.name} numberOfLines={isOpen ? undefined : 3}>
            {name ?? tr('Item not on this phone')}
          </Text>
        </Pressable>
        <View style={styles.count}>
          <Step {...less} disabled={disabled} />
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
            style={[styles.qty, { width: widthOf(qty) }]}
          />
          <Step sign="+" spoken={tr('One more')} disabled={disabled} onPress={() => step(1)} />
          {/* For a thumb alone: it does what the name does. */}
          <Text onPress={disabled ? undefined : openIt} style={styles.total} numberOfLines={1}>
            {paiseOrDash(totalPaise)}
          </Text>
        </View>
      </View>
      {isOpen && (
        <View style={styles.more}>
          <Face name={name ?? '?'} id={line.productId} thumb={thumb} />
          <Text style={styles.price}>{price}</Text>
          <Pressable
            role="button"
            aria-label={tr('Remove')}
            onPress={() => onRemove(key)}
            android_ripple={ripples.remove}
            style={styles.remove}
          >
            <Icon name="trash" color={styles.problem.color} />
          </Pressable>
        </View>
      )}
      {item && hasPieces && (
        <LinePieces
          {...till}
          line={line}
          item={item}
          isOpen={isOpen}
          onPatch={(changes) => onPatch(key, changes)}
        />
      )}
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

const useLook = themed((t) => ({
  ripples: { line: ripple(t.textPrimary), remove: ripple(t.danger) },
  styles: StyleSheet.create({
    line: {
      paddingHorizontal: 8,
      borderBottomWidth: 1,
      backgroundColor: t.card,
      borderColor: t.divider,
    },
    // A long name, or large letters, have a row of their own.
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
    count: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: LINE_HEIGHT - 1,
      marginLeft: 'auto',
    },
    words: {
      flexGrow: 1,
      flexShrink: 1,
      minHeight: 44,
      alignSelf: 'stretch',
      justifyContent: 'center',
      paddingRight: 6,
    },
    name: { fontFamily: fonts.semibold, fontSize: 14.5, lineHeight: 20, color: t.textPrimary },
    total: {
      minWidth: 68,
      paddingLeft: 4,
      lineHeight: LINE_HEIGHT - 1,
      fontFamily: fonts.semibold,
      fontSize: 15,
      textAlign: 'right',
      fontVariant: ['tabular-nums'],
      color: t.textPrimary,
    },
    more: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingBottom: 8 },
    face: {
      width: 48,
      height: 48,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
    },
    initials: { fontFamily: fonts.semibold, fontSize: 16 },
    price: { flex: 1, fontFamily: fonts.medium, fontSize: 13.5, color: t.textSecondary },
    remove: {
      width: 48,
      height: 44,
      borderRadius: 12,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
    },
    qty: {
      minHeight: 44,
      textAlign: 'center',
      fontFamily: fonts.semibold,
      fontSize: 16,
      paddingVertical: 4,
      paddingHorizontal: 2,
      color: t.textPrimary,
      outlineColor: t.accent,
    },
    problem: {
      fontFamily: fonts.medium,
      fontSize: 13,
      lineHeight: 18,
      paddingBottom: 6,
      color: t.danger,
    },
  }),
}))
