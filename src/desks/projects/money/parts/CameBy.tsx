/*
 * Draws the questions of how money came and which account it went into, for both the advance and
 * the retention forms. The form holds the answers; the accounts are passed in because the caller
 * needs the same list again when it sends.
 */
import { listAccounts } from '#/books/banking/client'
import { depositAccountFor, depositChoices, isBankMode } from '#/books/banking/rules/depositAccount'
import { Boxes } from '#/desks/kit/Boxes'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import type { ADVANCE } from '../rules/projectMoney'

/**
 * Only the three fields that ADVANCE and RELEASE both take from `came`, so either form fits.
 */
type Came = Pick<typeof ADVANCE, 'source' | 'instrumentNo' | 'bankAccountId'>
export type Accounts = Awaited<ReturnType<typeof listAccounts>>['accounts']

/** Read once for the page; whoever may not see them lets the server choose. */
export const useAccounts = (): Accounts => useLoad(listAccounts).data?.accounts ?? []

interface CameByProps {
  form: DeskForm<Came>
  accounts: Accounts
  /** Says what an account is good for, where there is none. */
  explains?: boolean
}

/** How money came, and where it lies now. */
export function CameBy({ form, accounts, explains = false }: CameByProps) {
  const { source, bankAccountId } = form.values
  // The choices depend on the source, so another way of paying can change or empty the row of
  // accounts. For cash the instrument number is not asked. The hint shows only when accounts were
  // loaded but none suits a bank mode.
  const choices = depositChoices(source, accounts)
  return (
    <>
      <Boxes of={form} names={source === 'CASH' ? ['source'] : ['source', 'instrumentNo']} />
      {choices.length > 0 && (
        <>
          <FormLabel>{tr('Deposit into')}</FormLabel>
          <Chips
            options={choices.map(({ id, name }) => [id, name] as const)}
            value={depositAccountFor(source, accounts, bankAccountId) ?? ''}
            onChange={form.of('bankAccountId').onChange}
          />
        </>
      )}
      {explains && choices.length === 0 && isBankMode(source) && accounts.length > 0 && (
        <Words tone="quiet">
          {tr(
            'Add a bank account in Cash & Bank to keep UPI, card and bank money apart from cash. Until then it is counted in cash.',
          )}
        </Words>
      )}
    </>
  )
}
