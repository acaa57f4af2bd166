import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Money } from '../Money'
import { fonts, ripple, textSize, useTheme } from '../theme/theme'
import { useLeastWords } from '../useLeastWords'
import { Card } from './Card'
import { type DocTag, Tag } from './Tag'

interface DocRowProps {
  title: string
  sub?: string | undefined
  /** The most lines that it may take. */
  subLines?: number | undefined
  /** As it is read. */
  amount?: string | undefined
  tag?: DocTag | undefined
  onPress?: (() => void) | undefined
  right?: ReactNode
  /** Under the row, inside its card. */
  children?: ReactNode
  /** Buttons under all that, which are pressed for themselves. */
  buttons?: ReactNode
}

/** One document of a list. */
export function DocRow({
  title,
  sub,
  subLines = 2,
  amount,
  tag,
  onPress,
  right,
  children,
  buttons,
}: DocRowProps) {
  const t = useTheme()
  const minWidth = useLeastWords()
  const under = buttons ? <View style={styles.buttons}>{buttons}</View> : null
  // A button that fills its place would take it from the words.
  const beside = right ? <View>{right}</View> : null
  const about = (
    <>
      <View style={[styles.words, { minWidth }]}>
        <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={2}>
          {title}
        </Text>
        {sub ? (
          <Text style={[styles.sub, { color: t.textTertiary }]} numberOfLines={subLines}>
            {sub}
          </Text>
        ) : null}
      </View>
      <View style={styles.figures}>
        {amount ? <Money style={[styles.amount, { color: t.textPrimary }]}>{amount}</Money> : null}
        {tag && <Tag {...tag} />}
      </View>
    </>
  )
  if ((!right && !buttons) || !onPress) {
    return (
      <Card onPress={onPress}>
        <View style={styles.row}>
          {about}
          {beside}
        </View>
        {children}
        {under}
      </Card>
    )
  }
  // What has a button of its own cannot be one as a whole: none lies in another.
  return (
    <Card>
      <View style={styles.row}>
        <Pressable
          role="button"
          onPress={onPress}
          android_ripple={ripple(t.textPrimary)}
          style={styles.pressed}
        >
          {about}
        </Pressable>
        {beside}
      </View>
      {children}
      {under}
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  pressed: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
  },
  words: { flex: 1, gap: 3 },
  buttons: { marginTop: 10 },
  figures: { alignItems: 'flex-end', gap: 4, marginLeft: 'auto' },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small },
  amount: { fontFamily: fonts.heading, fontSize: 14 },
})
