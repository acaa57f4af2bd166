/*
 * Offers the open accounts as chips and, while the choice is still to be made, says what leaving
 * it open means. The picked id lives with the caller; a press only reports the new one through
 * onPick.
 */
import type { AccountName } from '#/books/banking/client'
import { unnamedAccountId } from '#/books/banking/rules/depositAccount'
import { tr, trf } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { Section } from '#/ui/doc/Section'
import { accountUnasked } from '../expenses/rules/expenseAccount'
import type { PayMode } from '../rules/payModes'

interface FromAccountProps {
  /** Those that are open. */
  accounts: readonly AccountName[]
  /**
   * Used only to find the account that counts when none is picked.
   */
  mode: PayMode
  /** Empty while none is picked. */
  accountId: string
  /**
   * Pressing the chip that is on gives an empty string, which takes the choice back.
   */
  onPick: (accountId: string) => void
}

/** Which account the money left. */
export function FromAccount({ accounts, mode, accountId, onPick }: FromAccountProps) {
  if (accounts.length === 0) return null
  const usualId = unnamedAccountId(mode, accounts)
  // Undefined if no account fits the mode; the text below then warns that no balance will change.
  const usual = accounts.find(({ id }) => id === usualId)
  return (
    <>
      <Section>{tr('FROM WHICH ACCOUNT')}</Section>
      <ChipWrap label={tr('FROM WHICH ACCOUNT')}>
        {accounts.map(({ id, name, type }) => (
          <Chip
            key={id}
            role="switch"
            label={type === 'CREDIT_CARD' ? trf('{0} (card)', name) : name}
            isOn={id === accountId}
            onPress={() => onPick(id === accountId ? '' : id)}
          />
        ))}
      </ChipWrap>
      {accountUnasked(accountId, accounts) && (
        <Words tone="quiet">
          {usual
            ? trf('No account picked: this counts in {0}.', usual.name)
            : tr(
                'No account picked: this expense will not change any account balance. Pick the account the money left.',
              )}
        </Words>
      )}
    </>
  )
}
