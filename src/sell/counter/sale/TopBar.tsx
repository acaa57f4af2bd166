/*
 * Draws a row with the menu button, the heading, the counter's name and the button for held bills.
 * It keeps no state of its own: what it shows comes in through the props, and both presses go
 * straight back to the parent's callbacks. Colours come from the theme while drawing, sizes from
 * the fixed styles below.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr, trf } from '#/i18n/tr'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { MenuGlyph, menuSpoken } from '#/sell/till/parts/MenuGlyph'

interface TopBarProps {
  /**
   * Goes to the glyph and to its spoken label alike, so that a screen reader tells the same state
   * as the picture.
   */
  online: boolean
  /**
   * Empty leaves out the whole chip, not just its text.
   */
  counterName: string
  /**
   * Zero is shown too, and the button can still be pressed then.
   */
  heldCount: number
  /**
   * As with `onHeld`, a new function on each render of the parent defeats `memo`, which compares
   * props by identity.
   */
  onMenu: () => void
  onHeld: () => void
}

/** Over the sale screen of a tablet. */
export const TopBar = memo(function TopBar({
  online,
  counterName,
  heldCount,
  onMenu,
  onHeld,
}: TopBarProps) {
  const t = useTheme()
  // Added to the bar's own 8 above: an inset of 24 gives a padding of 32.
  const safe = useSafeAreaInsets()
  return (
    <View
      style={[
        styles.bar,
        {
          paddingTop: safe.top + 8,
          backgroundColor: t.topbarBg,
          borderBottomColor: t.topbarBorder,
        },
      ]}
    >
      <Pressable
        role="button"
        aria-label={menuSpoken(online)}
        onPress={onMenu}
        android_ripple={ripple(t.textPrimary)}
        style={styles.menu}
      >
        <MenuGlyph online={online} />
      </Pressable>
      <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
        {tr('New sale')}
      </Text>
      {counterName !== '' && (
        <View style={[styles.chip, { backgroundColor: t.accentSoft }]}>
          <Text style={[styles.chipText, { color: t.accentInk }]}>{counterName}</Text>
        </View>
      )}
      <View style={styles.gap} />
      <Pressable
        role="button"
        onPress={onHeld}
        android_ripple={ripple(t.textPrimary)}
        style={[
          styles.held,
          { backgroundColor: t.chipBg, borderColor: t.cardBorder },
          soft(t, 'raiseSm'),
        ]}
      >
        <Text style={[styles.heldText, { color: t.textPrimary }]}>
          {trf('Held ({0})', heldCount)}
        </Text>
      </Pressable>
    </View>
  )
})

/**
 * `gap` takes the width that is left and so pushes the held button to the far end; `overflow` on
 * `held` cuts the ripple at the round corners.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingBottom: 8,
    borderBottomWidth: 1,
  },
  menu: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: fonts.heading, fontSize: 19 },
  chip: { borderRadius: 12, paddingHorizontal: 10, paddingVertical: 4 },
  chipText: { fontFamily: fonts.semibold, fontSize: 13 },
  gap: { flex: 1 },
  held: {
    minHeight: 46,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 16,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  heldText: { fontFamily: fonts.semibold, fontSize: 14.5 },
})
