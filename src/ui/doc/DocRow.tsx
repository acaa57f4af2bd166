import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '../Money'
import { fonts, textSize, useTheme } from '../theme/theme'
import { Card } from './Card'
import { type DocTag, Tag } from './Tag'

interface DocRowProps {
  title: string
  sub?: string | undefined
  /** As it is read. */
  amount?: string | undefined
  tag?: DocTag | undefined
  onPress?: (() => void) | undefined
  right?: ReactNode
}

/** One document of a list. */
export function DocRow({ title, sub, amount, tag, onPress, right }: DocRowProps) {
  const t = useTheme()
  return (
    <Card onPress={onPress}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
            {title}
          </Text>
          {sub ? (
            <Text style={[styles.sub, { color: t.textTertiary }]} numberOfLines={1}>
              {sub}
            </Text>
          ) : null}
        </View>
        <View style={styles.figures}>
          {amount ? (
            <Money style={[styles.amount, { color: t.textPrimary }]}>{amount}</Money>
          ) : null}
          {tag && <Tag {...tag} />}
        </View>
        {right}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, gap: 3 },
  figures: { alignItems: 'flex-end', gap: 4 },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small },
  amount: { fontFamily: fonts.heading, fontSize: 14 },
})
