/*
 * Draws a bordered tile with an icon, two lines of text and an arrow. The press goes through
 * `AiPressable`, which is told the kind and gets the caller's action as `onGo`, so the tile does
 * not run that action itself.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, soft, type ThemeTokens } from '#/ui/theme/theme'
import { AiPressable } from '../consent/AiPressable'
import { Forward } from './Forward'

interface FlagshipProps {
  t: ThemeTokens
  kind: 'voice' | 'scan'
  icon: ReactNode
  /**
   * Also the tile's accessible name, which replaces the texts inside it: `sub` is no part of that
   * name.
   */
  label: string
  sub: string
  onPress: () => void
}

/** A large entry for what the application does by itself. */
export function Flagship({ t, kind, icon, label, sub, onPress }: FlagshipProps) {
  // Later styles win, so the accent border comes after `soft` and holds whatever edge that sets.
  return (
    <AiPressable
      kind={kind}
      aria-label={label}
      onGo={onPress}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: t.card, opacity: pressed ? 0.88 : 1 },
        soft(t, 'edge'),
        { borderColor: t.accent },
      ]}
    >
      <View style={[styles.icon, { backgroundColor: t.surface2 }]}>{icon}</View>
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
        <Text style={[styles.sub, { color: t.textSecondary }]}>{sub}</Text>
      </View>
      <Forward c={t.textTertiary} />
    </AiPressable>
  )
}

/**
 * `words` takes the free width, so long text wraps and the arrow stays at the end.
 */
const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderWidth: 1,
    borderRadius: 14,
    padding: 13,
    marginBottom: 9,
  },
  icon: {
    width: 38,
    height: 38,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: 14 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
