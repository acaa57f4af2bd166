/*
 * Draws one folding group of the menu: a head that is always there and, while isOpen is true, a
 * row for each entry. The card keeps no state. A touch on the head calls onTurn, and the parent
 * answers with a new isOpen; a touch on a row passes its key to onSelect. Before that, a row may
 * be stopped because it is for the owner only, or led through the AI gate.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useAiGate } from '#/shell/consent/useAiGate'
import { Chevron } from '#/ui/icons/Chevron'
import { Card } from '#/ui/page/Card'
import { EmptySpot } from '#/ui/surfaces/EmptySpot'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import type { MenuGroup, MenuRow } from '../rules/manageMenu'

/**
 * isOpen and onTurn belong together: a parent that ignores onTurn leaves the card as it is.
 */
interface MenuCardProps {
  group: MenuGroup
  isOpen: boolean
  onTurn: () => void
  onSelect: (key: MenuRow['key']) => void
}

/** One group of the menu, which folds. */
export function MenuCard({ group, isOpen, onTurn, onSelect }: MenuCardProps) {
  const t = useTheme()
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={tr(group.title)}
        onPress={onTurn}
        style={styles.head}
      >
        <EmptySpot of={group.picture} width={44} />
        <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
          {tr(group.title)}
        </Text>
        <View
          style={[
            styles.turn,
            { backgroundColor: t.chipBg, borderColor: t.cardBorder },
            soft(t, 'raiseSm'),
          ]}
        >
          <View style={isOpen && styles.turned}>
            <Chevron c={t.textSecondary} />
          </View>
        </View>
      </Pressable>
      {isOpen &&
        group.rows.map((row) => <Row key={row.key} row={row} onPress={() => onSelect(row.key)} />)}
    </Card>
  )
}

/**
 * The hook runs for each row because hooks must not be called conditionally, but only 'docScan'
 * uses its result: its touch goes through guard, and it looks faded while the gate is off. An
 * ownerOnly row stays visible but cannot be pressed. It gets no aria-label, so that a screen
 * reader takes the texts inside and 'Owner only' is heard too.
 */
function Row({ row, onPress }: { row: MenuRow; onPress: () => void }) {
  const t = useTheme()
  const { off, guard } = useAiGate()
  const isAi = row.key === 'docScan'
  return (
    <Pressable
      role="button"
      // The arrow at its end is not read out.
      aria-label={row.ownerOnly ? undefined : tr(row.label)}
      aria-disabled={row.ownerOnly}
      disabled={row.ownerOnly}
      onPress={isAi ? guard(onPress) : onPress}
      style={({ pressed }) => [
        styles.row,
        { borderTopColor: t.divider },
        (pressed || (isAi && off)) && styles.faded,
      ]}
    >
      <Text style={[styles.label, { color: row.ownerOnly ? t.textTertiary : t.textPrimary }]}>
        {tr(row.label)}
      </Text>
      <Text style={[styles.end, { color: t.textTertiary }]}>
        {row.ownerOnly ? tr('Owner only') : '›'}
      </Text>
    </Pressable>
  )
}

/**
 * Made once at load, so theme colours are added at render, where they follow a change of mode.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52 },
  title: { flex: 1, fontFamily: fonts.heading, fontSize: 15, lineHeight: 22 },
  turn: {
    width: 26,
    height: 26,
    borderRadius: 13,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  turned: { transform: [{ rotate: '180deg' }] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  faded: { opacity: 0.55 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 14, lineHeight: 20 },
  end: { fontFamily: fonts.medium, fontSize: 12.5 },
})
