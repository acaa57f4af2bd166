/*
 * Lays a question over the home page and takes the cash in the drawer as it is typed.
 * useOpeningCash decides whether to ask and holds the saving, the problem and the skipping, while
 * Question holds nothing but the text. It shows when the hook asks and no other sheet is open.
 * Closing the sheet and tapping 'Not today' both end in skip.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { seeTouch } from '#/platform/lastUse'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { useSheetOpen } from '#/ui/surfaces/openSheets'
import { Over } from '#/ui/surfaces/Over'
import { OnGround } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useOpeningCash } from './useOpeningCash'

/** Asks a grocer each morning what lies in the drawer. */
export function OpeningCash({ today, online }: { today: string; online: boolean }) {
  // Taken out under another name, because being due is only half of the test for showing. The rest
  // goes to Question as it is.
  const { asks: isDue, ...question } = useOpeningCash(today, online)
  // Under another sheet it would hold the focus, and nobody could type there.
  const isCovered = useSheetOpen()
  // A covered question is put off and not skipped: it shows once the other sheet has gone, if it
  // is still due.
  const asks = isDue && !isCovered
  // Question is mounted only while it is asked, so its field starts empty each time and a
  // half-typed amount does not outlive it.
  return (
    <Over visible={asks} onClose={question.skip}>
      {asks && <Question {...question} />}
    </Over>
  )
}

/**
 * Derived from the hook, so that a change to what it returns is checked here without a second list
 * of types.
 */
type QuestionProps = Omit<ReturnType<typeof useOpeningCash>, 'asks'>

/**
 * The keyboard's submit and the button both hand the same text to save. Its promise is dropped
 * with void, as the outcome comes back through isSaving and problem, where an empty problem means
 * that there is nothing to tell.
 */
function Question({ isSaving, problem, save, skip }: QuestionProps) {
  const t = useTheme()
  // Kept as text and not as a number, so that a half-typed "12." stays as it is; reading the
  // amount is left to save.
  const [text, setText] = useState('')
  // The capture handler runs from the outer view inwards, so seeTouch hears of a touch before the
  // field and the buttons do. If it returned true, the veil would take the touch from them.
  return (
    <View style={styles.veil} onStartShouldSetResponderCapture={seeTouch}>
      <KeyboardPad style={styles.middle}>
        <OnGround value={false}>
          <View
            role="dialog"
            aria-label={tr("Today's opening cash")}
            style={[styles.box, { backgroundColor: t.surface, borderColor: t.cardBorder }]}
          >
            <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
              {tr("Today's opening cash")}
            </Text>
            <Text style={[styles.text, { color: t.textSecondary }]}>
              {tr(
                'Count the cash in the drawer now and type it. It is kept for today and changes none of your books.',
              )}
            </Text>
            <TextField
              t={t}
              name=""
              aria-label={tr('Cash in the drawer')}
              placeholder="0"
              inputMode="decimal"
              value={text}
              onChangeText={setText}
              onSubmitEditing={() => void save(text)}
              readOnly={isSaving}
              flag={problem !== ''}
              style={styles.amount}
            />
            {problem ? (
              <Text role="alert" style={[styles.problem, { color: t.danger }]}>
                {problem}
              </Text>
            ) : null}
            <Btn label={tr('Save')} busy={isSaving} onPress={() => void save(text)} />
            <Pressable role="button" disabled={isSaving} onPress={skip} style={styles.later}>
              <Text style={[styles.laterText, { color: t.accentInk }, isSaving && styles.off]}>
                {tr('Not today')}
              </Text>
            </Pressable>
          </View>
        </OnGround>
      </KeyboardPad>
    </View>
  )
}

const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(0,0,0,0.45)' },
  middle: { alignItems: 'center', justifyContent: 'center', padding: 24 },
  box: { width: '100%', maxWidth: 380, borderRadius: 20, borderWidth: 1, padding: 22 },
  title: { fontFamily: fonts.heading, fontSize: 18 },
  text: {
    fontFamily: fonts.body,
    fontSize: textSize.body,
    lineHeight: 21,
    marginTop: 8,
    marginBottom: 18,
  },
  amount: { fontFamily: fonts.heading, fontSize: 22, minHeight: 56 },
  problem: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, marginBottom: 12 },
  later: { minHeight: 44, alignItems: 'center', justifyContent: 'center', marginTop: 6 },
  laterText: { fontFamily: fonts.semibold, fontSize: textSize.button },
  off: { opacity: 0.45 },
})
