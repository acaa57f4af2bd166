/*
 * Shows one financial year with its state and, for a closed year, lets someone with the right to
 * do so reopen it by writing a reason. The reason is held in the row until the reopening has gone
 * through, and the row leaves the request itself to its parent.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { istDate } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { Field } from '#/ui/form/Field'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { FinancialYear } from '../client'

/**
 * Counted in characters after trimming. The field's label and its error text both say 10 in words,
 * so a change here has to be made in those too.
 */
const SHORTEST_REASON = 10

/**
 * A missing moment gives an empty string and not a date. The closed line trims its text for this
 * reason, so a year without closedAt reads "Closed" with no space after it.
 */
const dayOf = (moment: string | null | undefined): string =>
  moment ? istDate(moment, { day: 'numeric', month: 'short', year: 'numeric' }) : ''

interface YearRowProps {
  year: FinancialYear
  canReopen: boolean
  busy: boolean
  /**
   * Resolves to true when the reopening went through. The row relies on this to know whether it
   * may drop the typed reason.
   */
  onReopen: (reason: string) => Promise<boolean>
}

export function YearRow({ year, canReopen, busy, onReopen }: YearRowProps) {
  const t = useTheme()
  // Holds two things in one value: null means that the question is not open, and an empty string
  // means it is open with nothing typed. Testing for a falsy value would mix the two up and close
  // the question as soon as the field was emptied.
  const [reason, setReason] = useState<string | null>(null)
  const { label, status, closedAt, reopenedAt, reopenReason } = year
  const isClosed = status === 'CLOSED'
  const typed = (reason ?? '').trim()

  async function reopen(): Promise<void> {
    // Confirming too short a reason sends nothing. "wrong bill" has exactly 10 characters and
    // passes, while "wrong tax" has 9 and shows the error under the field. If onReopen gives
    // false, the text stays for another try.
    if (typed.length >= SHORTEST_REASON && (await onReopen(typed))) setReason(null)
  }

  return (
    <View style={styles.year}>
      <View style={styles.line}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
        <Text style={[styles.text, { color: isClosed ? t.textSecondary : t.success }]}>
          {isClosed ? trf('Closed {0}', dayOf(closedAt)).trim() : tr('Open')}
        </Text>
      </View>
      {reopenReason ? (
        <Text style={[styles.text, { color: t.textSecondary }]}>
          {trf('Reopened{0}: {1}', reopenedAt ? ` ${dayOf(reopenedAt)}` : '', reopenReason)}
        </Text>
      ) : null}
      {isClosed && canReopen && reason === null && (
        <Btn
          kind="ghost"
          label={trf('Reopen {0}', label)}
          onPress={() => setReason('')}
          style={styles.button}
        />
      )}
      {isClosed && reason !== null && (
        <Confirm
          danger
          text={trf(
            'Reopen {0}? Bills and payments can be dated in it again. Write why — it goes on the record for your CA.',
            label,
          )}
          confirmLabel={tr('Reopen')}
          busy={busy}
          onConfirm={() => void reopen()}
          onCancel={() => setReason(null)}
        >
          <View style={styles.button}>
            <Field
              multiline
              label={tr('REASON (AT LEAST 10 LETTERS)')}
              maxLength={500}
              value={reason}
              onChangeText={setReason}
              error={
                typed !== '' && typed.length < SHORTEST_REASON
                  ? tr('A little more — at least 10 letters.')
                  : undefined
              }
            />
          </View>
        </Confirm>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  year: { paddingVertical: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18 },
  button: { marginTop: 10 },
})
