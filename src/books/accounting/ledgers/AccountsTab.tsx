/*
 * Lists the accounts with their type, number of entries and balance, and reports a press on one to
 * the parent. It fetches nothing itself: the parent passes in the load, and BooksLoaded chooses
 * between the empty text and the list.
 */
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import type { LoadState } from '#/ui/page/useLoad'
import type { LedgerAccount } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { BooksNote } from '../parts/BooksNote'
import { EntryRow } from '../parts/EntryRow'
import { accountTypeWord } from '../rules/accountTypeWord'
import { sideWord } from '../rules/side'
import { nothingBooked } from './nothingBooked'

/**
 * The load holds the bare array, not the wrapped answer of getChartOfAccounts. onOpen passes the
 * whole account and not only its id, so the next screen can show a name and balance before it
 * fetches anything.
 */
interface AccountsTabProps {
  load: LoadState<readonly LedgerAccount[]>
  onOpen: (account: LedgerAccount) => void
}

export function AccountsTab({ load, onOpen }: AccountsTabProps) {
  // The entry count picks between two whole phrases, so each can be translated separately: 1 gives
  // '{0} entry', while 0 and 2 give '{0} entries'.
  return (
    <BooksLoaded load={load} isEmpty={({ length }) => length === 0} empty={nothingBooked()}>
      {(accounts) => (
        <>
          <Card flush>
            {accounts.map((account, at) => (
              <EntryRow
                key={account.accountId}
                first={at === 0}
                title={tr(account.name)}
                note={`${accountTypeWord(account.type)} · ${trf(account.entryCount === 1 ? '{0} entry' : '{0} entries', account.entryCount)}`}
                paise={account.balancePaise}
                rightNote={sideWord(account.normalBalance)}
                onPress={() => onOpen(account)}
              />
            ))}
          </Card>
          <Foot>
            {tr('Balances cover the last 12 months. Accounts nothing has posted to are left out.')}
          </Foot>
          <BooksNote />
        </>
      )}
    </BooksLoaded>
  )
}
