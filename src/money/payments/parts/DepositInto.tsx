/*
 * Offers the accounts that money of a payment mode can go into, one chip for each choice. It keeps
 * no state of its own: the caller hands in the mode, the accounts and the chosen id, and a press
 * only reports an id through onChange, so the active chip moves once the caller passes that id
 * back as the value.
 */
import { StyleSheet, Text } from 'react-native'
import type { AccountName } from '#/books/banking/client'
import { depositChoices, isBankMode } from '#/books/banking/rules/depositAccount'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface DepositIntoProps {
  mode: string
  /** Undefined until they are read. */
  accounts: readonly AccountName[] | undefined
  /** Where it goes now. */
  value: string | undefined
  onChange: (accountId: string) => void
}

/** The account that money of this kind goes into. */
export function DepositInto({ mode, accounts, value, onChange }: DepositIntoProps) {
  const t = useTheme()
  // Unread accounts draw nothing, unlike an empty list of choices, so the hint to add a bank
  // account does not flash up while they are still loading.
  if (!accounts || !isBankMode(mode)) return null
  const choices = depositChoices(mode, accounts)
  if (choices.length === 0) {
    return (
      <Body dim style={styles.under}>
        {tr(
          'Add a bank account in Cash & Bank to keep UPI, card and bank money apart from cash. Until then it is counted in cash.',
        )}
      </Body>
    )
  }
  return (
    <>
      <Text style={[styles.label, { color: t.textSecondary }]}>{tr('Deposit into')}</Text>
      <Chips>
        {choices.map(({ id, name }) => (
          <Chip key={id} label={name} active={id === value} onPress={() => onChange(id)} />
        ))}
      </Chips>
    </>
  )
}

const styles = StyleSheet.create({
  label: { fontFamily: fonts.medium, fontSize: textSize.label, marginTop: 14 },
  under: { marginTop: 10 },
})
