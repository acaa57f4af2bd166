/*
 * Offers a chip for each account and writes the choice into the draft through form.change.
 * Pressing the chosen chip again sets the id to '', which means no account. While the form reports
 * the account as unasked, a quiet line tells what leaving it open does.
 */
import { unnamedAccountId } from '../../../../books/banking/rules/depositAccount'
import { tr, trf } from '../../../../i18n/tr'
import { Words } from '../../../../sell/bill/line/Words'
import { Chip } from '../../../../ui/doc/Chip'
import { Section } from '../../../../ui/doc/Section'
import { ChipWrap } from '../../../../masters/items/parts/ChipWrap'
import type { EntryFormState } from '../useEntryForm'

/** Which account the money left. */
export function AccountPart({ form }: { form: EntryFormState }) {
  const { draft, accounts, accountId, isAccountUnasked, change } = form
  // With no accounts there is nothing to pick, so the heading goes too.
  if (accounts.length === 0) return null
  const usualId = unnamedAccountId(draft.source, accounts)
  // Undefined where no account has the usual id; the words below then say that no balance will
  // change.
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
            onPress={() => change({ accountId: id === accountId ? '' : id })}
          />
        ))}
      </ChipWrap>
      {isAccountUnasked && (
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
