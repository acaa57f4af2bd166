/*
 * Draws one line of a journal entry: its account, its side and its amount. It keeps no state of
 * its own; a control reports just the field it changed, and the form merges that into the line and
 * decides which card is open. The account button both shows the choice made and folds or unfolds
 * the list of accounts.
 */
import { StyleSheet } from 'react-native'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Choice } from '#/ui/form/Choice'
import { Field } from '#/ui/form/Field'
import { FormLabel } from '#/ui/form/FormLabel'
import { useTheme } from '#/ui/theme/theme'
import { accountName, JOURNAL_ACCOUNTS } from '../rules/bookWords'
import type { JournalLine } from '../rules/journalDraft'

interface JournalLineCardProps {
  number: number
  line: JournalLine
  /** Whether its accounts are on show. */
  isOpen: boolean
  onOpen: () => void
  /**
   * Must carry just the changed field. The form folds the list whenever an account key is present,
   * so sending the whole line would fold it at each typed digit.
   */
  onChange: (changes: Partial<JournalLine>) => void
  /**
   * Undefined while the entry has its fewest lines, which hides the remove button.
   */
  onRemove?: (() => void) | undefined
}

/**
 * Built once when the module loads and shared by all cards.
 */
const ACCOUNTS = JOURNAL_ACCOUNTS.map((code) => ({ key: code, label: accountName(code) }))

export function JournalLineCard(props: JournalLineCardProps) {
  const { number, line, isOpen, onOpen, onChange, onRemove } = props
  const t = useTheme()
  const { account, side, amount } = line
  // An empty amount is not marked, so a fresh line starts without an error.
  const isWrong = amount.trim() !== '' && rupeesToPaise(amount) === null
  return (
    <Card style={[styles.card, isOpen && { borderColor: t.accent }]}>
      <FormLabel>{trf('LINE {0}', number)}</FormLabel>
      <Btn
        kind="ghost"
        label={account ? `${account} · ${accountName(account)}` : tr('Choose the account')}
        onPress={onOpen}
        style={styles.account}
      />
      {isOpen && (
        <Chips
          label={tr('Choose the account')}
          items={ACCOUNTS}
          value={account ?? ''}
          onChange={(code) => onChange({ account: code })}
        />
      )}
      <Choice
        value={side}
        options={[
          { value: 'debit', label: tr('Debit (goes into)') },
          { value: 'credit', label: tr('Credit (comes out of)') },
        ]}
        onChange={(next) => onChange({ side: next })}
      />
      <Field
        label={tr('AMOUNT, ₹')}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(text) => onChange({ amount: text })}
        error={isWrong ? tr('Type the amount like 5000 or 5000.50.') : undefined}
      />
      {onRemove && <Btn kind="ghost" label={tr('Remove this line')} onPress={onRemove} />}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  account: { marginBottom: 12 },
})
