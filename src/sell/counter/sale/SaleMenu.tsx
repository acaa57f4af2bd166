/*
 * Draws a dimmed layer with a card that names the shop and whoever sells, shows whether the till
 * is online, and offers the menu's entries as buttons. It keeps no state of its own: whoever
 * mounts it decides that it is open, and the dim ground, an entry and the Close button each report
 * back through onClose. Names that are empty strings leave no gap, since their lines are not
 * drawn. On a window as wide as WIDE or wider the card hangs from the top; on a narrower one it
 * rests at the bottom.
 */
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { ReaderField } from '#/ui/reader/ReaderField'
import { Over } from '#/ui/surfaces/Over'
import { fonts, useTheme } from '#/ui/theme/theme'
import { OnlineDot, onlineWord } from '#/sell/till/parts/MenuGlyph'
import { WIDE } from '#/sell/till/look/wide'
import type { SellScreenInputs } from './SellScreen'

interface SaleMenuProps {
  /**
   * An empty staff draws no line, and an empty status gives way to the word for online or offline.
   */
  menu: SellScreenInputs['menu']
  shopName: string
  /**
   * Drawn on narrow windows alone, and there only when it is not empty.
   */
  counterName: string
  online: boolean
  onClose: () => void
}

/** Whose till it is, who sells here, and what else the counter can do. */
export function SaleMenu({ menu, shopName, counterName, online, onClose }: SaleMenuProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const isWide = useWindowDimensions().width >= WIDE
  return (
    <Over onClose={onClose}>
      <View
        style={[
          styles.screen,
          isWide ? styles.atTop : styles.atBottom,
          { paddingTop: safe.top + 12, paddingBottom: safe.bottom + 12 },
        ]}
      >
        <Pressable
          style={[StyleSheet.absoluteFill, styles.dim]}
          onPress={onClose}
          accessible={false}
          focusable={false}
        />
        <View style={[styles.card, { backgroundColor: t.surface, borderColor: t.cardBorder }]}>
          <ReaderField />
          {shopName !== '' && (
            <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
              {shopName}
            </Text>
          )}
          {!isWide && counterName !== '' && (
            <Text style={[styles.staff, { color: t.textPrimary }]}>{counterName}</Text>
          )}
          {menu.staff !== '' && (
            <Text style={[styles.staff, { color: t.textPrimary }]}>{menu.staff}</Text>
          )}
          <View style={styles.status}>
            <OnlineDot online={online} />
            <Text style={[styles.statusText, { color: t.textSecondary }]}>
              {menu.status || onlineWord(online)}
            </Text>
          </View>
          {menu.items.map(({ label, onPress }) => (
            <Btn
              key={label}
              kind="ghost"
              label={label}
              onPress={() => {
                // The menu is shut before the entry runs, so that whatever the entry opens is not
                // shut again by onClose.
                onClose()
                onPress()
              }}
              style={styles.item}
            />
          ))}
          <Btn label={tr('Close')} onPress={onClose} style={styles.item} />
        </View>
      </View>
    </Over>
  )
}

/**
 * The card fills the width up to 380: in a layer 360 wide it gets 336, after 12 of padding at each
 * side.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 12 },
  atTop: { justifyContent: 'flex-start' },
  atBottom: { justifyContent: 'flex-end' },
  // A browser gives it the focus when the menu opens, and would ring the whole screen.
  dim: { backgroundColor: 'rgba(0,0,0,0.45)', outlineStyle: 'solid', outlineWidth: 0 },
  card: { width: '100%', maxWidth: 380, borderWidth: 1, borderRadius: 20, padding: 16, gap: 10 },
  title: { fontFamily: fonts.heading, fontSize: 19 },
  staff: { fontFamily: fonts.semibold, fontSize: 16 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  statusText: { flex: 1, fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19 },
  item: { minHeight: 52 },
})
