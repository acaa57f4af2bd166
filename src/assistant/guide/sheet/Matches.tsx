/*
 * Lists screens as rows that can be pressed, each leading to its screen through the shared talk.
 * The row itself knows nothing of screens: it takes ready texts and a handler, so the choices in a
 * reply use it too.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { goToScreen } from '../flow/go'
import { useTalk } from '../GuideTalk'

/** Screens whose words are in the question. */
export function Matches({ screens }: { screens: readonly GuideScreen[] }) {
  const talk = useTalk()
  return (
    <View style={styles.list}>
      {screens.map(({ id, title, about }) => (
        <PlaceRow
          key={id}
          name={tr(title)}
          about={tr(about)}
          onPress={() => goToScreen(talk, id)}
        />
      ))}
    </View>
  )
}

interface PlaceRowProps {
  name: string
  /** May be empty. */
  about: string
  onPress: () => void
}

/** A place that one press leads to. */
export function PlaceRow({ name, about, onPress }: PlaceRowProps) {
  const t = useTheme()
  // The description is tested with a ternary: an empty one gives null, not a bare string, which
  // React Native does not allow outside a Text.
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: t.cardBorder, backgroundColor: pressed ? t.hover : t.chipBg },
      ]}
    >
      <Text style={[styles.name, { color: t.accentInk }]}>{name}</Text>
      {about ? <Text style={[styles.about, { color: t.textSecondary }]}>{about}</Text> : null}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { gap: 6 },
  row: {
    minHeight: 44,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 11,
    paddingHorizontal: 12,
    paddingVertical: 8,
    gap: 2,
  },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  about: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
