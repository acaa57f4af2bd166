/*
 * Shows one account with its balance, its actions and its latest movements, loaded as a ledger by
 * the account's id. `AccountActions` drives two separate states: `sheet` opens a form over this
 * screen, while `view` replaces the whole screen with a statement tool. Finishing either one goes
 * through `done` or `closeView`, which both tell the parent and reload the ledger, since the list
 * and the ledger are loaded separately.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { useBackGuard } from '#/shell/backGuards'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { istDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ACCOUNT_TYPE_LABEL, type BankAccount, getAccountLedger } from '../client'
import { accountDraft } from '../rules/accountDraft'
import { BrsView } from '../statements/BrsView'
import { ImportStatementView } from '../statements/ImportStatementView'
import { ReconcileView } from '../statements/ReconcileView'
import { StatementView } from '../statements/StatementView'
import { AccountActions, type AccountSheet, type StatementTool } from './AccountActions'
import { AccountForm } from './AccountForm'
import { Balance } from './Balance'
import { Loaded } from './Loaded'
import { MoneyRow } from './MoneyRow'
import { TransferSheet } from './TransferForm'

interface AccountDetailProps {
  account: BankAccount
  accounts: readonly BankAccount[]
  onBack: () => void
  onChanged: () => void
}

/** One account: what is in it, what moved it last, and what can be done with it. */
export function AccountDetail({ account, accounts, onBack, onChanged }: AccountDetailProps) {
  const t = useTheme()
  const categoryName = useCategoryName()
  const { id, name, type, branch, accountNumberMasked, isActive } = account
  // The id is the dependency, so another account brings another ledger.
  const load = useLoadOnline(() => getAccountLedger(id), [id])
  const { online, data: ledger, reload } = load
  // `moveOut` and `payCard` open the same `TransferSheet` from opposite ends: this account is
  // `fromId` when moving out and `toId` when paying a card bill.
  const [sheet, setSheet] = useState<AccountSheet | null>(null)
  // The sentence of the last finished action. It stays until the note is pressed or the next
  // action overwrites it.
  const [said, setSaid] = useState('')
  const [view, setView] = useState<StatementTool | null>(null)
  // A tool may have changed what the books hold, and this screen can't tell, so leaving one
  // refreshes both the parent's accounts and this ledger.
  const closeView = () => {
    setView(null)
    onChanged()
    void reload()
  }
  // Must stay above the early returns below: React needs the same hooks in the same order on each
  // render, whichever view is open. The guard is active only while a tool is open, and going back
  // then closes the tool.
  useBackGuard(view !== null, closeView)

  // Shared by the actions, the edit form and the transfer sheet. It closes the sheet first, so the
  // sentence is read on the screen itself.
  function done(sentence: string): void {
    setSheet(null)
    setSaid(sentence)
    onChanged()
    void reload()
  }

  // The matching and import tools can switch to each other through `setView`, without passing
  // `closeView`. The ledger is therefore reloaded once, when the last of them is closed.
  const tool = { account, onBack: closeView }
  if (view === 'reconcile')
    return <ReconcileView {...tool} onChanged={onChanged} onImport={() => setView('import')} />
  if (view === 'import')
    return <ImportStatementView {...tool} onMatch={() => setView('reconcile')} />
  if (view === 'brs') return <BrsView {...tool} />
  if (view === 'statement') return <StatementView {...tool} />

  // The ledger's closing balance wins once loaded; until then the balance that came with the
  // account stands in. The rows are shown from last to first with `toReversed`, which makes a
  // copy, so the loaded ledger keeps its order. A row with `inPaise` above 0 is written with a
  // plus and takes that amount; any other row takes `outPaise` with a minus.
  return (
    <Screen
      title={name}
      sub={[
        tr(ACCOUNT_TYPE_LABEL[type]),
        branch,
        accountNumberMasked,
        isActive ? null : tr('switched off'),
      ]
        .filter(Boolean)
        .join(' · ')}
      onBack={onBack}
      online={online}
    >
      <DoneNote text={said} onPress={() => setSaid('')} />
      <Card style={styles.balance}>
        <Label>{tr('BALANCE')}</Label>
        <Balance
          large
          account={{ type, balancePaise: ledger?.closingBalancePaise ?? account.balancePaise }}
        />
        {ledger && (
          <Money style={[styles.small, { color: t.textSecondary }]}>
            {trf('Opened at {0}', formatPaise(ledger.openingBalancePaise))}
          </Money>
        )}
      </Card>
      <AccountActions
        account={account}
        accounts={accounts}
        onSheet={setSheet}
        onView={setView}
        onDone={done}
      />
      <Label>{tr('RECENT MOVEMENT')}</Label>
      <Loaded load={load}>
        {({ rows }) =>
          rows.length === 0 ? (
            <EmptyState
              of="money"
              title={tr('Nothing yet')}
              body={tr('Receipts and expenses attributed to this account will show here.')}
            />
          ) : (
            <Card flush>
              {rows.toReversed().map((row, at) => (
                <MoneyRow
                  key={`${row.kind} ${row.id} ${row.date} ${row.inPaise}`}
                  first={at === 0}
                  title={tr(row.description)}
                  note={[
                    istDate(row.date, { day: 'numeric', month: 'short' }),
                    categoryName(row.reference ?? ''),
                  ]
                    .filter(Boolean)
                    .join(' · ')}
                  warning={row.cleared ? undefined : tr('Not cleared — not in the balance yet')}
                  isIn={row.inPaise > 0}
                  amount={
                    row.inPaise > 0
                      ? `+${formatPaise(row.inPaise)}`
                      : `−${formatPaise(row.outPaise)}`
                  }
                />
              ))}
            </Card>
          )
        }
      </Loaded>
      {sheet === 'edit' && (
        <DraftSheet
          title={trf('Edit {0}', name)}
          start={() => accountDraft(account)}
          onClose={() => setSheet(null)}
        >
          {(form) => (
            <AccountForm form={form} existing={account} onDone={() => done(tr('Saved.'))} />
          )}
        </DraftSheet>
      )}
      {(sheet === 'moveOut' || sheet === 'payCard') && (
        <TransferSheet
          title={sheet === 'payCard' ? tr('Pay card bill') : tr('Move money between your accounts')}
          accounts={accounts}
          {...(sheet === 'payCard' ? { toId: id } : { fromId: id })}
          onClose={() => setSheet(null)}
          onDone={done}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  balance: { marginBottom: 14 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
})
