/*
 * Lists the ways to win customers that are not open yet, each in a dashed box with its title, a
 * pill and the reason for the wait.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { GROW_COMING_SOON, GROW_WORDS } from '../rules/growWords'
import { GrowCard } from './GrowCard'
import { Pill } from './Pill'

export function ComingSoon() {
  const t = useTheme()
  // GrowCard gets no onPress, so its head is plain and not a button. The entries come from
  // GROW_COMING_SOON as untranslated text and pass through tr here; id is the key, so it has to
  // differ between entries.
  return (
    <GrowCard
      icon="lock"
      title={tr(GROW_WORDS.soonTitle)}
      line={tr(
        'These need an approval from Meta or Google. We will say so here the day they are ready.',
      )}
    >
      {GROW_COMING_SOON.map(({ id, title, why }) => (
        <View key={id} style={[styles.box, { borderColor: t.inputBorder }]}>
          <View style={styles.head}>
            <Text style={[styles.title, { color: t.textPrimary }]}>{tr(title)}</Text>
            <Pill>{tr(GROW_WORDS.soonPill)}</Pill>
          </View>
          <Words>{tr(why)}</Words>
        </View>
      ))}
    </GrowCard>
  )
}

/**
 * The head row wraps, so a long translated title pushes the pill onto the next line instead of
 * squeezing it.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderStyle: 'dashed', borderRadius: 10, padding: 12, gap: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
