/*
 * Frames one way to win customers: an icon tile, a title with an optional pill and a line of text
 * on top, and any children below. With onPress the top part becomes a button; without it the same
 * content sits in a plain view.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Card } from '#/ui/doc/Card'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { GrowIcon, type GrowIconName } from './GrowIcon'
import { Pill } from './Pill'

interface GrowCardProps {
  icon: GrowIconName
  title: string
  line: string
  /**
   * Left out, no pill is drawn beside the title.
   */
  pill?: string
  /** Makes a button of the head. */
  onPress?: () => void
  children?: ReactNode
}

/** One way to win customers. */
export function GrowCard({ icon, title, line, pill, onPress, children }: GrowCardProps) {
  const t = useTheme()
  // Built once and used in both branches below, so a card looks the same whether or not its head
  // can be pressed.
  const head = (
    <>
      <View style={[styles.tile, { backgroundColor: t.chipBg }]}>
        <GrowIcon name={icon} />
      </View>
      <View style={styles.words}>
        <View style={styles.titleRow}>
          <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
          {pill && <Pill>{pill}</Pill>}
        </View>
        <Text style={[styles.line, { color: t.textSecondary }]}>{line}</Text>
      </View>
    </>
  )
  // The children stay outside the Pressable, so buttons and inputs among them get their own
  // touches and don't set off the head's onPress. The button's accessible name is the title alone.
  return (
    <Card gap={12}>
      {onPress ? (
        <Pressable
          role="button"
          aria-label={title}
          onPress={onPress}
          android_ripple={ripple(t.textSecondary)}
          style={({ pressed }) => [styles.head, pressed && styles.pressed]}
        >
          {head}
        </Pressable>
      ) : (
        <View style={styles.head}>{head}</View>
      )}
      {children}
    </Card>
  )
}

/**
 * The text column takes the width left beside the fixed 40-point tile, and minWidth 0 lets it be
 * narrower than its content, so long lines wrap instead of running out of the card.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12 },
  pressed: { opacity: 0.7 },
  tile: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minWidth: 0, gap: 3 },
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  line: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18 },
})
