/*
 * Shows whose rate stands on an item and, on request, a small form for a question to the
 * accountant. The draft is the one switch: while it is null the link is shown, and tapping that
 * asks the parent for an empty draft, which swaps the link for the form. Each keystroke passes up
 * a whole new draft, and "Don't ask" passes null, which drops both texts. Nothing is kept or sent
 * here, so the parent must store what onChange gives it, or the fields will not follow the typing.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { TextField } from '#/ui/signin/TextField'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { AskCaDraft } from '../legalRate'

interface LegalRateNoteProps {
  code: string
  /** The code is a service's SAC. */
  sac: boolean
  /** False where the code has several rates, of which the shop chooses. */
  isSet?: boolean
  /** Held by the screen, which sends the question when it saves; null while the form is closed. */
  draft: AskCaDraft | null
  onChange: (draft: AskCaDraft | null) => void
}

/** Says under a rate that the law sets it, if it does, and lets the user ask the accountant about it. */
export function LegalRateNote({ code, sac, isSet = true, draft, onChange }: LegalRateNoteProps) {
  const theme = useTheme()
  const link = [styles.link, { color: theme.accentInk }]
  // With isSet false the first text holds nothing but the link, so it is left out once the form is
  // open; an empty one would still take up the gap. With isSet true the sentence about the law
  // stays above the form.
  return (
    <View style={styles.note}>
      {(isSet || !draft) && (
        <Text style={[styles.text, { color: theme.textSecondary }]}>
          {isSet &&
            `${sac ? trf('Set by law for SAC {0}.', code) : trf('Set by law for HSN {0}.', code)} `}
          {draft ? null : (
            <Text role="button" style={link} onPress={() => onChange({ reason: '', rate: '' })}>
              {tr("Think it's different? Ask my CA")}
            </Text>
          )}
        </Text>
      )}
      {draft ? <AskForm draft={draft} onChange={onChange} /> : null}
    </View>
  )
}

/**
 * Mounted only while there is a draft, so the cursor lands in the reason each time the form opens.
 * Both fields spread the draft they were given, so typing a rate keeps the reason. The rate goes
 * up as typed text, not as a number.
 */
function AskForm({
  draft,
  onChange,
}: { draft: AskCaDraft } & Pick<LegalRateNoteProps, 'onChange'>) {
  const theme = useTheme()
  // Blanks at either end do not count: " ok " is 2 and brings the hint, "new" is 3 and does not.
  // At 0 the hint stays away, so a form just opened does not complain. It is only a hint and holds
  // nothing back here.
  const written = draft.reason.trim().length
  return (
    <View style={[styles.panel, { backgroundColor: theme.chipBg }]}>
      <Text style={[styles.title, { color: theme.textPrimary }]}>{tr('Ask my CA')}</Text>
      <Text style={[styles.text, styles.explained, { color: theme.textSecondary }]}>
        {tr(
          'The item is saved at the legal rate. Your CA sees this question in their review list and answers it.',
        )}
      </Text>
      <TextField
        t={theme}
        multiline
        autoFocus
        maxLength={500}
        value={draft.reason}
        onChangeText={(reason) => onChange({ ...draft, reason })}
        placeholder={tr('Why you think the rate is different')}
      />
      {written > 0 && written < 3 ? (
        <Text style={[styles.text, styles.warned, { color: theme.warning }]}>
          {tr('A few words, please — your CA reads this.')}
        </Text>
      ) : null}
      <View style={styles.row}>
        <View style={styles.rate}>
          <TextField
            t={theme}
            keyboardType="decimal-pad"
            value={draft.rate}
            onChangeText={(rate) => onChange({ ...draft, rate })}
            placeholder={tr('Your rate % (optional)')}
          />
        </View>
        <Pressable role="button" hitSlop={12} onPress={() => onChange(null)} style={styles.close}>
          <Text style={[styles.link, { color: theme.accentInk }]}>{tr("Don't ask")}</Text>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  note: { gap: 8 },
  text: { fontFamily: fonts.body, fontSize: textSize.chip, lineHeight: 18 },
  link: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  // Each field keeps room below itself.
  panel: { borderRadius: 8, padding: 12, paddingBottom: 0 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body, marginBottom: 4 },
  explained: { marginBottom: 8 },
  warned: { marginTop: -7, marginBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rate: { flex: 1 },
  close: { marginBottom: 13, minHeight: 44, justifyContent: 'center' },
})
