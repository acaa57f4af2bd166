/*
 * Asks the extra questions of a trade, taken from a table by industry and narrowed down by
 * setupQuestionShown. Answers live with the caller: a number is kept as a string of digits, a yes
 * or no as a boolean. Each change sends up the whole answers object with one key replaced.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { TextField } from '#/ui/signin/TextField'
import { fonts, useTheme } from '#/ui/theme/theme'
import { sectionsFor } from '#/auth/setup/rules/newBusiness'
import { type SetupAnswers, setupQuestionShown } from '#/auth/setup/rules/setupFacts'

interface Question {
  /**
   * Names the answer in the form and is what setupQuestionShown decides by, so a rename has to be
   * made in both places.
   */
  key: string
  /**
   * Holds the untranslated key. The table is built once at load, so tr is applied at render, when
   * the language is known.
   */
  label: string
  hint?: string
  /** Of a question for a number; one without is answered with yes or no. */
  number?: { placeholder: string; digits: number }
}

/**
 * A trade without an entry has no questions. The digits limit the length: 3 allows up to 999
 * rooms, 4 up to 9999 lorries.
 */
const QUESTIONS: Readonly<Partial<Record<string, readonly Question[]>>> = {
  restaurant: [
    {
      key: 'rooms',
      label: trk('How many rooms do you have?'),
      number: { placeholder: trk('e.g. 12'), digits: 3 },
    },
  ],
  transport: [
    {
      key: 'lorries',
      label: trk('How many lorries do you own?'),
      number: { placeholder: trk('0 if you hire every vehicle'), digits: 4 },
    },
    {
      key: 'gtaForward',
      label: trk('Do you charge GST yourself on your freight bills?'),
      hint: trk(
        'If not, the party you bill pays the 5% GST under reverse charge. You can change this later under Menu › Your business.',
      ),
    },
    {
      key: 'gta18',
      label: trk('Do you charge 18% with input credit?'),
      hint: trk(
        'No means 5% without input credit. The choice is yours: file Annexure V with the GST office between 1 January and 31 March, and print the Annexure III declaration on the bill.',
      ),
    },
  ],
}

interface SetupQuestionsProps {
  industry: string | undefined
  sections: readonly string[] | null
  answers: SetupAnswers
  onChange: (answers: SetupAnswers) => void
}

/** What only some trades are asked. */
export function SetupQuestions({ industry, sections, answers, onChange }: SetupQuestionsProps) {
  const t = useTheme()
  const current = sectionsFor(industry, sections)
  // The answers so far go into the test as well, so the list is worked out anew after each answer.
  const shown = (QUESTIONS[industry ?? ''] ?? []).filter(({ key }) =>
    setupQuestionShown(key, current, answers),
  )
  return shown.map(({ key, label, hint, number }) => {
    // Undefined until somebody answers, and its type depends on the kind of question, which is why
    // both branches below check it before use.
    const answer = answers[key]
    // The other answers are copied along, including those to questions that aren't shown just now.
    const set = (value: string | boolean) => onChange({ ...answers, [key]: value })
    // An open yes-or-no question shows No as chosen, because anything but true counts as no; the
    // form itself gets false only when No is pressed. In a number field other characters are
    // dropped, so "1a2" is stored as "12", and an emptied field as an empty string.
    return (
      <View key={key} style={styles.question}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{tr(label)}</Text>
        {hint ? <Text style={[styles.hint, { color: t.textSecondary }]}>{tr(hint)}</Text> : null}
        {number ? (
          <TextField
            t={t}
            name=""
            aria-label={tr(label)}
            placeholder={tr(number.placeholder)}
            value={typeof answer === 'string' ? answer : ''}
            onChangeText={(text) => set(text.replace(/\D/g, ''))}
            keyboardType="number-pad"
            maxLength={number.digits}
          />
        ) : (
          <View role="radiogroup" aria-label={tr(label)} style={styles.pair}>
            <Answer
              label={tr(label)}
              word={tr('Yes')}
              on={answer === true}
              onPress={() => set(true)}
            />
            <Answer
              label={tr(label)}
              word={tr('No')}
              on={answer !== true}
              onPress={() => set(false)}
            />
          </View>
        )}
      </View>
    )
  })
}

interface AnswerProps {
  /**
   * The words of the question, used only for the spoken name; the button itself shows just the
   * word.
   */
  label: string
  word: string
  on: boolean
  onPress: () => void
}

/**
 * One half of a yes-or-no pair. It keeps no state: the caller says which half is on, and pressing
 * the chosen half just sends the same answer again.
 */
function Answer({ label, word, on, onPress }: AnswerProps) {
  const t = useTheme()
  // The spoken name joins question and word, since a bare "Yes" wouldn't tell which question it
  // answers.
  return (
    <Pressable
      role="radio"
      aria-checked={on}
      aria-label={`${label} ${word}`}
      onPress={onPress}
      style={[
        styles.answer,
        { borderColor: on ? t.accent : t.inputBorder },
        on && { backgroundColor: t.hover },
      ]}
    >
      <Text style={[styles.word, { color: on ? t.accentInk : t.textSecondary }]}>{word}</Text>
    </Pressable>
  )
}

/**
 * Both answers have flex 1 inside the row, so they share its width evenly however long the
 * translated words are.
 */
const styles = StyleSheet.create({
  question: { marginBottom: 4 },
  label: { fontFamily: fonts.semibold, fontSize: 13.5, lineHeight: 19, marginBottom: 6 },
  hint: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17, marginBottom: 8 },
  pair: { flexDirection: 'row', gap: 8, marginBottom: 13 },
  answer: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
  },
  word: { fontFamily: fonts.semibold, fontSize: 14 },
})
