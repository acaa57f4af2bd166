/*
 * Lays a bar over the foot of the screen, with the menu, the held bills and a wide button that
 * shows the line count and total and opens the bill. Where scanning is possible, a round camera
 * button floats over a gap left in the bar. Everything shown comes from the props, and presses go
 * back through the callbacks. The component is memoised, so it is drawn again only when a prop,
 * the theme or the safe area changes.
 */
import { memo, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Fade } from '#/ui/surfaces/Fade'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { BAR_ROOM } from '#/sell/till/look/barRoom'
import { Icon } from '#/sell/till/look/Icon'
import { MenuGlyph, menuSpoken } from '#/sell/till/parts/MenuGlyph'
import { Fitted } from '#/ui/Fitted'

interface BottomBarProps {
  online: boolean
  heldCount: number
  lineCount: number
  /**
   * Null shows as an ellipsis in place of the sum, while 0 is formatted like any other total.
   */
  totalPaise: number | null
  /** The desk row below keeps clear of the phone's edge by itself. */
  overDesks: boolean
  /**
   * The memo compares props by identity, so a callback made anew on each render of the parent
   * would have the bar drawn again each time.
   */
  onMenu: () => void
  onHeld: () => void
  onBill: () => void
  /** Where the camera can scan. */
  onScan?: (() => void) | undefined
}

/** Floats over the items of a phone: the way to the bill, always under the thumb. */
export const BottomBar = memo(function BottomBar(bar: BottomBarProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // With a safe area of 34 the bar stands 46 above the edge, or 12 when the desk row lies below
  // it. The scan button is placed 22 higher than this value, so the two move together.
  const bottom = 12 + (bar.overDesks ? 0 : safe.bottom)
  // The layer and the scan button's row are box-none: they take no touches themselves, so a press
  // beside the controls reaches the items underneath. The scan button comes after the bar so that
  // it is painted over it. The gap in the bar and the button hang on the same onScan, for either
  // alone would leave a hole or cover other buttons.
  return (
    <View style={styles.layer}>
      <Fade height={BAR_ROOM - 20} solid={0.45} />
      <View
        style={[
          styles.bar,
          { marginBottom: bottom, backgroundColor: t.surface, borderColor: t.cardBorder },
          soft(t, 'raise'),
        ]}
      >
        <Small label={tr('Menu')} spoken={menuSpoken(bar.online)} onPress={bar.onMenu}>
          <MenuGlyph online={bar.online} />
        </Small>
        <Small
          label={tr('Held bills')}
          spoken={trf('Held ({0})', bar.heldCount)}
          onPress={bar.onHeld}
        >
          <View>
            <Icon name="pause" size={24} color={t.textPrimary} />
            {bar.heldCount > 0 && (
              <View style={[styles.badge, { backgroundColor: t.danger }]}>
                <Text style={[styles.badgeText, { color: t.surface }]}>{bar.heldCount}</Text>
              </View>
            )}
          </View>
        </Small>
        {bar.onScan && <View style={styles.place} />}
        <Pressable
          role="button"
          onPress={bar.onBill}
          android_ripple={ripple(t.accentText)}
          style={[styles.bill, { backgroundColor: t.accent }]}
        >
          <Text style={[styles.billWord, { color: t.accentText }]} numberOfLines={1}>
            {`${bar.lineCount} · ${tr('View bill')}`}
          </Text>
          <Fitted style={[styles.total, { color: t.accentText }]} least={0.6}>
            {bar.totalPaise === null ? '…' : formatPaise(bar.totalPaise)}
          </Fitted>
        </Pressable>
      </View>
      {bar.onScan && (
        <View style={[styles.scanPlace, { bottom: bottom + 22 }]}>
          <Pressable
            role="button"
            aria-label={tr('Scan barcode')}
            onPress={bar.onScan}
            android_ripple={ripple(t.accentText)}
            style={[
              styles.scan,
              { backgroundColor: t.accent, borderColor: t.surface },
              soft(t, 'raise', true),
            ]}
          >
            <Icon name="camera" size={32} color={t.accentText} />
          </Pressable>
        </View>
      )}
    </View>
  )
})

interface SmallProps {
  label: string
  /**
   * Read out in place of the visible caption, so it has to carry what the picture shows, such as
   * the number of held bills.
   */
  spoken: string
  onPress: () => void
  children: ReactNode
}

/**
 * One of the narrow buttons: the picture given as children, with a caption that Fitted draws below
 * it. It takes one share of the bar's free width against two for the bill button.
 */
function Small({ label, spoken, onPress, children }: SmallProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={styles.small}
    >
      {children}
      <Fitted style={[styles.caption, { color: t.textSecondary }]}>{label}</Fitted>
    </Pressable>
  )
}

/**
 * The shares of small and bill keep the gap near the middle, where the scan button is centred, so
 * changing one flex moves the gap away from under it. The button is 72 wide over a place of 84,
 * which leaves 12 to spare. The badge has a least width only, so longer counts can widen it.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 12,
    borderWidth: 1,
    borderRadius: 22,
    padding: 6,
    gap: 4,
  },
  small: { flex: 1, minHeight: 56, alignItems: 'center', justifyContent: 'center', gap: 3 },
  place: { width: 84 },
  caption: { fontFamily: fonts.medium, fontSize: 11.5 },
  badge: {
    position: 'absolute',
    top: -7,
    right: -10,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: { fontFamily: fonts.semibold, fontSize: 11 },
  bill: {
    flex: 2,
    minHeight: 60,
    borderRadius: 16,
    paddingHorizontal: 10,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  billWord: { fontFamily: fonts.medium, fontSize: 13 },
  total: { fontFamily: fonts.semibold, fontSize: 20, fontVariant: ['tabular-nums'] },
  // Over the empty place, which is the middle: what is left of it is as wide as the bill's button.
  scanPlace: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  scan: {
    width: 72,
    height: 72,
    borderRadius: 36,
    borderWidth: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
})
