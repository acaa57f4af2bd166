/*
 * Shows a GST question with its possible answers and hands the picked option to the owner through
 * `onPick`. An option that needs a pick first is split off and left to `NilPick`; the rest become
 * chips, with their explanations below. For the 'mandi' trade the question, labels and
 * explanations are reworded before they are translated. The given answer lives with the owner,
 * which passes it back as `chosen`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTrade } from '#/trade/useTrade'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { nilPickOption } from '../nilPicks'
import type { GstAnswerOption } from '../rateBook'
import { yardExplain, yardLabel, yardQuestion } from '../yardWords'
import { AnswerChip } from './AnswerChip'
import { NilPick } from './NilPick'

interface GstQuestionBoxProps {
  question: string
  options: readonly GstAnswerOption[]
  /** The variant of the answer given so far. */
  chosen: string | null
  onPick: (option: GstAnswerOption) => void
  busy?: boolean
  itemName: string
}

/**
 * Must equal the sentence inside the incoming question character for character; otherwise
 * `replace` finds nothing and the question stays as it came.
 */
const SERVER_DRUGS = 'Is it one of the life-saving drugs listed in Notification 10/2025?'

/**
 * Exemption is tested before the rate, so its figure is not shown. Otherwise basis points become
 * percent: 250 gives 2.5%.
 */
const rateOf = ({ exempt, rateBps }: GstAnswerOption): string =>
  exempt ? tr('Nil') : `${rateBps / 100}%`

/** Asks what a code cannot tell, since the GST rate hangs on it. */
export function GstQuestionBox(props: GstQuestionBoxProps) {
  const { options, chosen, onPick, busy = false, itemName } = props
  const theme = useTheme()
  const yard = useTrade() === 'mandi'
  const nil = nilPickOption(options)
  // Compared by identity, so exactly the option given to `NilPick` is left out and none is drawn
  // twice.
  const plain = options.filter((option) => option !== nil)
  const asked = yard ? yardQuestion(props.question) : props.question
  // For the drug list only the inserted sentence goes through `tr`, and the words around it stay
  // as they came. Any other question is translated whole.
  const question =
    nil?.variant === 'lifesaving'
      ? asked.replace(
          SERVER_DRUGS,
          tr(
            'Is it one of the 37 drugs named in Annexure I of Notification 10/2025? Every other medicine is 5%.',
          ),
        )
      : tr(asked)
  // While `busy` is set the chips are disabled and `NilPick` is told as well, so both kinds of
  // answer can wait.
  return (
    <View style={[styles.box, { backgroundColor: theme.warningBg }]}>
      <Text style={[styles.question, { color: theme.warning }]}>{question}</Text>
      <View style={styles.chips} role="radiogroup" aria-label={question}>
        {plain.map((option) => (
          <AnswerChip
            key={option.variant}
            label={`${tr(yard ? yardLabel(option.label) : option.label)} · ${rateOf(option)}`}
            chosen={option.variant === chosen}
            disabled={busy}
            onPress={() => onPick(option)}
          />
        ))}
      </View>
      {nil ? (
        <NilPick
          option={nil}
          chosen={nil.variant === chosen}
          busy={busy}
          itemName={itemName}
          onPick={onPick}
        />
      ) : null}
      {plain.map(({ variant, explain }) =>
        explain ? (
          <Text key={variant} style={[styles.explain, { color: theme.textSecondary }]}>
            {`• ${tr(yard ? yardExplain(explain) : explain)}`}
          </Text>
        ) : null,
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, padding: 12, gap: 10 },
  question: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 20 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  explain: { fontFamily: fonts.body, fontSize: textSize.chip, lineHeight: 18 },
})
