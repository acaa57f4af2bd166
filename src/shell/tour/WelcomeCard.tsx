/*
 * Offers a new shop its ways to start, as a scrolling list inside the tour's modal card. It keeps
 * no state: a press on a choice goes straight to the callback that the parent passed for it, and
 * the parent decides what is shown next. Choosing does not call onClose as well, so a parent that
 * wants the card gone after a choice must remove it in that choice's own callback.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { TourModal } from './TourModal'

interface WelcomeCardProps {
  onTour: () => void
  onBringData: () => void
  onBill: () => void
  /**
   * Runs both when the modal asks to be closed and when the Close button is pressed, so the two
   * ways out have the same effect.
   */
  onClose: () => void
}

export function WelcomeCard({ onTour, onBringData, onBill, onClose }: WelcomeCardProps) {
  const t = useTheme()
  // The card inside TourModal is capped at 88% of the height, so the content sits in a ScrollView:
  // on a short screen, or with longer translations, the Close button at the end can still be
  // reached.
  return (
    <TourModal onClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
          {tr('Welcome to Orvanta!')}
        </Text>
        <Text style={[styles.lead, { color: t.textSecondary }]}>
          {tr('Your shop is ready. How would you like to start?')}
        </Text>
        <Choice
          first
          glyph="▶"
          title={tr('Take the 1-minute tour')}
          sub={tr('Each part of the app says hello and shows you what it does. Recommended.')}
          onPress={onTour}
        />
        <Choice
          glyph="⇪"
          title={tr('Bring my old data')}
          sub={tr('Items and customers from Vyapar, Tally or Excel — or an Orvanta backup.')}
          onPress={onBringData}
        />
        <Choice
          // The wide plus of the other two's size is an empty box where no East Asian font is installed.
          glyph="+"
          title={tr('Start billing now')}
          sub={tr('You can take the tour any time from Help.')}
          onPress={onBill}
        />
        <Pressable role="button" onPress={onClose} style={styles.close}>
          <Text style={[styles.closeLabel, { color: t.accentInk }]}>{tr('Close')}</Text>
        </Pressable>
      </ScrollView>
    </TourModal>
  )
}

interface ChoiceProps {
  /**
   * Decoration only. It is hidden from screen readers, which hear the title and the sub line
   * instead.
   */
  glyph: string
  /**
   * Expected already translated, like sub, because Choice prints both as they come.
   */
  title: string
  sub: string
  /** The one that is recommended. */
  first?: boolean
  onPress: () => void
}

/**
 * The whole row is a single button. Its label joins the two texts, so a screen reader says 'Start
 * billing now. You can take the tour any time from Help.' in one go; the full stop between them
 * comes from the label, so a title should not bring its own.
 */
function Choice({ glyph, title, sub, first = false, onPress }: ChoiceProps) {
  const t = useTheme()
  // Only the background and the border differ for the recommended choice. The texts keep their
  // colours, and nothing in the label marks the difference, so the recommendation must also be
  // said in the sub line.
  const colours = first
    ? { backgroundColor: t.chipBg, borderColor: t.accent }
    : { backgroundColor: t.surface, borderColor: t.cardBorder }
  return (
    <Pressable
      role="button"
      aria-label={`${title}. ${sub}`}
      onPress={onPress}
      style={({ pressed }) => [styles.choice, colours, { opacity: pressed ? 0.8 : 1 }]}
    >
      <Text aria-hidden style={[styles.glyph, { color: t.accentInk }]}>
        {glyph}
      </Text>
      <View style={styles.words}>
        <Text style={[styles.choiceTitle, { color: t.textPrimary }]}>{title}</Text>
        <Text style={[styles.sub, { color: t.textSecondary }]}>{sub}</Text>
      </View>
    </Pressable>
  )
}

/**
 * Rows have a minimum height and not a fixed one, so a sub line that wraps makes its row grow. The
 * words take the width left beside the glyph, whose fixed width of 22 keeps the titles of all rows
 * on one edge.
 */
const styles = StyleSheet.create({
  content: { gap: 10 },
  title: { fontFamily: fonts.heading, fontSize: 19 },
  lead: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 19, marginBottom: 4 },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    borderWidth: 1,
    borderRadius: 12,
    padding: 12,
  },
  glyph: { width: 22, fontSize: 18, textAlign: 'center' },
  words: { flex: 1, gap: 2 },
  choiceTitle: { fontFamily: fonts.semibold, fontSize: 14 },
  sub: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17 },
  close: { minHeight: 44, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  closeLabel: { fontFamily: fonts.semibold, fontSize: 13 },
})
