/*
 * Shows the steps of the tour one at a time, with a choice of language, a row of dots and buttons
 * to go back, go on or leave. The position lives in the card and starts at the first step each
 * time it is mounted. Choosing a language changes the card's own copy, which picks the text of the
 * step, and the language of the app, which the labels follow. Leaving early ends in onClose, while
 * the button of the last step calls onFinish.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { getLang, type Lang, LANGUAGES, setLang, tr, trf } from '#/i18n/tr'
import { fonts, slop, useTheme } from '#/ui/theme/theme'
import { phoneTourText } from './rules/phoneTourText'
import type { TourStep } from './rules/TourStep'
import { TourModal } from './TourModal'

interface TourCardProps {
  /** At least one. */
  steps: readonly TourStep[]
  /**
   * Called for Skip tour, and handed to the modal as its own way to close.
   */
  onClose: () => void
  /**
   * Called only from the last step. The card does not close itself, so the owner has to take it
   * away here too.
   */
  onFinish: () => void
}

/**
 * The position can lie past the end once the list gets shorter, so the count, the text and the
 * last button each allow for that. At position 5 with 4 steps left, the count says 4 of 4, the
 * text is that of the last step, and the button finishes. A step that has no text in the chosen
 * language shows its English one.
 */
export function TourCard({ steps, onClose, onFinish }: TourCardProps) {
  const t = useTheme()
  const [at, setAt] = useState(0)
  // getLang is passed and not called, so React reads it once, for the first drawing. After that
  // only speak changes this copy; a language chosen elsewhere while the card is open does not
  // reach it.
  const [lang, setCardLang] = useState(getLang)
  // Not a plain comparison for equality, because a shorter list can leave the position behind its
  // last index, and Next would then lead on into nothing.
  const isLast = at >= steps.length - 1
  // Another choice of sections can make the tour shorter while it is shown.
  const text = (steps[at] ?? steps.at(-1))?.text

  // The copy is set first, so text and chosen chip change without waiting for the promise of
  // setLang.
  const speak = (next: Lang) => {
    setCardLang(next)
    void setLang(next)
  }
  return (
    <TourModal low onClose={onClose}>
      <View style={styles.top}>
        <Text style={[styles.count, { color: t.textSecondary }]}>
          {trf('Step {0} of {1}', Math.min(at + 1, steps.length), steps.length)}
        </Text>
        {LANGUAGES.map(({ code, label }) => (
          <LanguageChip
            key={code}
            label={label}
            chosen={code === lang}
            onPress={() => speak(code)}
          />
        ))}
      </View>
      <ScrollView style={styles.scroll}>
        <Text style={[styles.text, { color: t.textPrimary }]}>
          {text ? phoneTourText(text[lang] || text.en, lang) : ''}
        </Text>
      </ScrollView>
      <View aria-hidden style={styles.dots}>
        {steps.map(({ id }, index) => {
          // Position 2 of four steps gives two soft dots for what was seen, one in full accent,
          // and one in the colour of dividers for what is to come.
          const colour = index === at ? t.accent : index < at ? t.accentSoft : t.divider
          return <View key={id} style={[styles.dot, { backgroundColor: colour }]} />
        })}
      </View>
      <View style={styles.foot}>
        <Pressable role="button" onPress={onClose} style={styles.skip}>
          <Text style={[styles.skipLabel, { color: t.accentInk }]}>{tr('Skip tour')}</Text>
        </Pressable>
        {at > 0 && <FootButton label={tr('← Back')} onPress={() => setAt(at - 1)} />}
        <FootButton
          main
          label={isLast ? tr('Make my first bill') : tr('Next')}
          onPress={isLast ? onFinish : () => setAt(at + 1)}
        />
      </View>
    </TourModal>
  )
}

interface LanguageChipProps {
  label: string
  chosen: boolean
  onPress: () => void
}

/**
 * The spoken name puts the translated word for language before the label, since the label alone
 * does not tell a listener what the button is for. The state goes out as aria-selected too, so it
 * does not depend on colour. hitSlop widens the area that takes a touch beyond the small chip.
 */
function LanguageChip({ label, chosen, onPress }: LanguageChipProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={`${tr('Language')} ${label}`}
      aria-selected={chosen}
      hitSlop={slop.chip + 4}
      onPress={onPress}
      style={[
        styles.chip,
        chosen
          ? { backgroundColor: t.accent, borderColor: t.accent }
          : { backgroundColor: t.chipBg, borderColor: t.cardBorder },
      ]}
    >
      <Text style={[styles.chipLabel, { color: chosen ? t.accentText : t.textPrimary }]}>
        {label}
      </Text>
    </Pressable>
  )
}

interface FootButtonProps {
  label: string
  /**
   * Marks the button that leads on, drawn in the accent colour; left out, the button is a plain
   * one.
   */
  main?: boolean
  onPress: () => void
}

/**
 * Draws both Back and the button that leads on; only the colours differ, so the two keep the same
 * size and the same answer to a press.
 */
function FootButton({ label, main = false, onPress }: FootButtonProps) {
  const t = useTheme()
  // The main button has a border in its own fill colour. It keeps the border's width that way, and
  // does not differ in size from the plain one.
  const colours = main
    ? { backgroundColor: t.accent, borderColor: t.accent }
    : { backgroundColor: t.chipBg, borderColor: t.cardBorder }
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, colours, { opacity: pressed ? 0.88 : 1 }]}
    >
      <Text style={[styles.buttonLabel, { color: main ? t.accentText : t.textPrimary }]}>
        {label}
      </Text>
    </Pressable>
  )
}

/**
 * The scroll style lets the text take only the height it needs, and shrink and scroll where room
 * is short, instead of pushing at the buttons below. The radius of chip and dot is half their
 * height, 15 of 30 and 3.5 of 7, which makes the ends round; a change of one needs the other. In
 * the foot, skip takes the spare width and so moves the buttons to the far end of the row.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  count: { flex: 1, fontFamily: fonts.medium, fontSize: 12 },
  chip: {
    minHeight: 30,
    borderRadius: 15,
    borderWidth: 1,
    paddingHorizontal: 10,
    justifyContent: 'center',
  },
  chipLabel: { fontFamily: fonts.semibold, fontSize: 12 },
  scroll: { flexGrow: 0, flexShrink: 1, marginVertical: 14 },
  text: { fontFamily: fonts.medium, fontSize: 16, lineHeight: 24 },
  dots: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginBottom: 12 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
  foot: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
  skip: { flexGrow: 1, minHeight: 44, justifyContent: 'center' },
  skipLabel: { fontFamily: fonts.semibold, fontSize: 13 },
  button: {
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 10,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonLabel: { fontFamily: fonts.semibold, fontSize: 14 },
})
