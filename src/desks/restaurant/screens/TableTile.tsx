/*
 * Draws one table of the floor plan as a pressable tile. The caller works out the table's state
 * beforehand and hands it in as one object; from it come the fill and border colours, the line
 * under the name and a list of short badges. Nothing is fetched or kept here, so the tile is as
 * fresh as the props it was last given.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shortWhen } from '#/ui/page/shortWhen'
import { type Colour, fonts, soft, useTheme } from '#/ui/theme/theme'
import { NOT_IN_KITCHEN } from '../rules/kitchen'
import type { TableNow } from './useFloorPlan'

interface TableTileProps {
  name: string
  now: TableNow
  /** Undefined until it is worked out. */
  totalPaise: number | undefined
  /**
   * Must be above zero, as the tile's width is 100 divided by it: 5 gives 20%, 3 gives about
   * 33.3%.
   */
  perRow: number
  onPress: () => void
}

interface Badge {
  text: string
  colour: Colour
}

/**
 * Turns the state into badges in the order they are written, urgent ones first. Several can show
 * together.
 */
function badgesOf(now: TableNow): Badge[] {
  const { order, isUnheard, isLate, minutes, asksForBill, waiting, ready, orderCount, booking } =
    now
  // Counts are compared with 0 or 1, so that an entry is either a badge or false. A bare 0 would
  // pass the filter below.
  const shown: (Badge | false)[] = [
    isUnheard && { text: tr(NOT_IN_KITCHEN), colour: 'danger' },
    isLate && order?.status === 'OPEN' && { text: trf('Open {0} min', minutes), colour: 'danger' },
    asksForBill && { text: tr('Asked for the bill'), colour: 'danger' },
    waiting > 0 && { text: trf('{0} QR waiting', waiting), colour: 'danger' },
    ready > 0 && { text: trf('{0} ready', ready), colour: 'success' },
    orderCount > 1 && { text: trf('{0} orders', orderCount), colour: 'warning' },
    booking !== null && {
      text: trf('Reserved {0} · {1}', shortWhen(booking.reservedFor), booking.guestName),
      colour: 'warning',
    },
  ]
  return shown.filter((badge) => badge !== false)
}

/** A table, whose colour tells from afar how it stands there. */
export function TableTile({ name, now, totalPaise, perRow, onPress }: TableTileProps) {
  const t = useTheme()
  const { table, order, minutes, isLate } = now
  const isPrinted = order?.status === 'BILL_PRINTED'
  // A free table has the plain surface, a printed bill the warning fill, and another order the
  // accent.
  const fill = !order ? t.surface : isPrinted ? t.warningBg : t.accentSoft
  // Lateness counts here even after the bill is printed, while the badge for it needs an OPEN
  // order.
  const border = !order ? t.cardBorder : isLate ? t.danger : t.accent
  const small = [styles.small, { color: t.textSecondary }]
  return (
    <View style={{ width: `${100 / perRow}%`, padding: 4 }}>
      <Pressable
        role="button"
        onPress={onPress}
        style={({ pressed }) => [
          styles.tile,
          { backgroundColor: fill, borderColor: border },
          soft(t, pressed ? 'press' : 'raiseSm', order !== null),
        ]}
      >
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        {order ? (
          <>
            <Text style={[styles.total, { color: t.textPrimary }]}>
              {totalPaise === undefined ? '…' : formatPaise(totalPaise)}
            </Text>
            <Text style={small}>{isPrinted ? tr('Bill printed') : trf('{0} min', minutes)}</Text>
          </>
        ) : (
          <Text style={small}>{trf('Free · {0} seats', table.seats)}</Text>
        )}
        {badgesOf(now).map(({ text, colour }) => (
          <Text key={text} style={[styles.badge, { color: t[colour] }]}>
            {text}
          </Text>
        ))}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { flexGrow: 1, minHeight: 86, borderWidth: 1.5, borderRadius: 12, padding: 9, gap: 2 },
  name: { fontFamily: fonts.bold, fontSize: 15 },
  total: { fontFamily: fonts.semibold, fontSize: 13 },
  small: { fontFamily: fonts.medium, fontSize: 11 },
  badge: { fontFamily: fonts.bold, fontSize: 11 },
})
