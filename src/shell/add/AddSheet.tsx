/*
 * Lists what can be added in a sheet and reports the choice as a key. `AddSheet` handles opening
 * and closing, `Choices` works out what this shop and person are offered, and `Row` draws one
 * document. Nothing is opened from here: the caller turns the key into a route or a screen, and
 * must be ready for `onClose` to come first.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Mic } from '#/ui/icons/Mic'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import type { Shell } from '../areaRoutes'
import { ADD_GROUPS, type AddRow } from './addRows'
import { Camera } from './Camera'
import { Flagship } from './Flagship'
import { Forward } from './Forward'

interface AddSheetProps {
  visible: boolean
  onClose: () => void
  /** Called after `onClose`. */
  onPick: (key: string) => void
  /**
   * Asked about both the scan tile and the rows, so a module that is switched off appears in
   * neither.
   */
  mayShow: Shell['mayShow']
  /**
   * Governs the voice tile alone; the rows do not depend on it.
   */
  maySpeak: boolean
}

/** Everything that a shop can add: two tiles that do the typing, and the documents by hand. */
export function AddSheet({ visible, onClose, onPick, ...offered }: AddSheetProps) {
  return (
    <Sheet visible={visible} title={tr('Add transaction')} onClose={onClose}>
      <Choices
        {...offered}
        onPick={(key) => {
          // Closing comes first because the caller may keep the sheet and what follows it in one
          // state. The other way round, closing would wipe out the choice just made.
          onClose()
          onPick(key)
        }}
      />
    </Sheet>
  )
}

/**
 * Split from the sheet so that it is handed an `onPick` that has the closing built in; a tile or
 * row need not think of it.
 */
function Choices({ onPick, mayShow, maySpeak }: Omit<AddSheetProps, 'visible' | 'onClose'>) {
  const t = useTheme()
  const { docs } = useTradeView().profile
  // A row stays if the trade uses its document and its route may be shown; a row without `doc`
  // needs only the second. A group whose rows all drop out goes too, so no heading stands over an
  // empty card. With two rows, one for a document the trade lacks and one switched off, the whole
  // group disappears.
  const groups = ADD_GROUPS.map(({ title, rows }) => ({
    title,
    rows: rows.filter(({ doc, opens }) => (!doc || docs.includes(doc)) && mayShow(opens)),
  })).filter(({ rows }) => rows.length > 0)
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.column}>
      {maySpeak && (
        <Flagship
          t={t}
          kind="voice"
          icon={<Mic c={t.accentInk} s={22} />}
          label={tr('Speak an invoice')}
          sub={tr('Dictate items, customer and GST — you check it before it saves')}
          onPress={() => onPick('voice')}
        />
      )}
      {mayShow({ name: 'docScan' }) && (
        <Flagship
          t={t}
          kind="scan"
          icon={<Camera c={t.accentInk} />}
          label={tr('Scan a document')}
          sub={tr('The reader fills the form in — you check it before it saves')}
          onPress={() => onPick('docScan')}
        />
      )}
      {groups.map(({ title, rows }) => (
        <View key={title}>
          <Text role="heading" style={[styles.group, { color: t.textTertiary }]}>
            {tr(title)}
          </Text>
          <View
            style={[
              styles.card,
              { backgroundColor: t.card, borderColor: t.cardBorder },
              soft(t, 'edge'),
            ]}
          >
            {rows.map((row, at) => (
              <Row key={row.key} row={row} first={at === 0} onPress={() => onPick(row.key)} />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  )
}

/**
 * `first` leaves out the line above the top row, where the card's own border already runs: three
 * rows have two lines between them.
 */
function Row({ row, first, onPress }: { row: AddRow; first: boolean; onPress: () => void }) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.row,
        !first && { borderTopWidth: 1, borderTopColor: t.divider },
        pressed && { opacity: 0.8 },
      ]}
    >
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{tr(row.label)}</Text>
        <Text style={[styles.sub, { color: t.textTertiary }]}>{tr(row.sub)}</Text>
      </View>
      <Forward c={t.textTertiary} />
    </Pressable>
  )
}

/**
 * The scroll view's margin of -8 and the column's padding of 8 cancel out, so change them together
 * or the tiles shift. The card's `overflow` keeps a pressed row within the rounded corners.
 */
const styles = StyleSheet.create({
  // Room for the tiles' shadows, which the scroll view would cut off.
  scroll: { marginHorizontal: -8 },
  column: { paddingHorizontal: 8, paddingTop: 4, paddingBottom: 12 },
  group: { fontFamily: fonts.bold, fontSize: 12, marginTop: 16, marginBottom: 8 },
  card: { borderWidth: 1, borderRadius: 14, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  words: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: 14 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
