/*
 * Writes an account's balance in one of two sizes, or turns it into a red "You owe" line when
 * `isOwedCard` says that money is owed on a card.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type BankAccount, isOwedCard } from '../client'

interface BalanceProps {
  /**
   * Just these two fields, so that `AccountDetail` can pass a ledger's closing balance without a
   * whole account.
   */
  account: Pick<BankAccount, 'type' | 'balancePaise'>
  large?: boolean
}

/** What is in an account, or what is owed on a card. */
export function Balance({ account, large = false }: BalanceProps) {
  const t = useTheme()
  // What is owed is held as a negative balance, so the sign is flipped for the sentence: -125000
  // paise reads "You owe ₹1,250.00".
  const isOwed = isOwedCard(account)
  return (
    <Money
      style={[large ? styles.large : styles.small, { color: isOwed ? t.danger : t.textPrimary }]}
    >
      {isOwed
        ? trf('You owe {0}', formatPaise(-account.balancePaise))
        : formatPaise(account.balancePaise)}
    </Money>
  )
}

const styles = StyleSheet.create({
  large: { fontFamily: fonts.heading, fontSize: 26 },
  small: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
