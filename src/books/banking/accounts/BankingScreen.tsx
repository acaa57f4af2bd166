/*
 * Loads the shop's accounts with their totals and shows them as a list beside or in turn with one
 * opened record. `view` picks the record (an account, the cheques or the transfers) and `form`
 * picks the sheet over the list. `Accounts` decides what the list shows: refusal, error, loading,
 * empty or the cards. Changes made in a record or a sheet come back through `close`, `done` or
 * `onChanged`, each of which reloads, so balances are fetched again and not adjusted here.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isModuleOff } from '#/net/refusals'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useModulesWay } from '#/ui/compact/SwitchedOff'
import { Money } from '#/ui/Money'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { isForbidden, problemText } from '#/ui/page/failures'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type BankAccount, listAccounts } from '../client'
import { accountDraft } from '../rules/accountDraft'
import { unnamedAccountId } from '../rules/depositAccount'
import { BankHowTo } from '../statements/BankHowTo'
import { AccountCard } from './AccountCard'
import { AccountDetail } from './AccountDetail'
import { AccountForm } from './AccountForm'
import { ChequeRegisterView } from './ChequeRegisterView'
import { Tiles } from './Tiles'
import { TransferSheet } from './TransferForm'
import { TransfersView } from './TransfersView'

/**
 * An account is remembered by id, not as an object, so after a reload the open record is drawn
 * from the fresh data.
 */
type View = { accountId: string } | 'cheques' | 'transfers' | null
type Form = 'account' | 'transfer' | null

/** The shop's money: where it is, and how it moved. */
export function BankingScreen({ onBack }: { onBack: () => void }) {
  const load = useLoadOnline(listAccounts, [])
  const { online, data, reload } = load
  const [view, setView] = useState<View>(null)
  const [form, setForm] = useState<Form>(null)
  const [said, setSaid] = useState('')
  // `totals` is null for those who get the names alone. Their accounts are kept out here, so no
  // record or transfer sheet is built on them.
  const accounts = data?.totals ? data.accounts : []
  // If a reload no longer brings the account, `find` gives undefined and no record is shown,
  // though `view` still holds the id.
  const open = view && typeof view === 'object' && accounts.find(({ id }) => id === view.accountId)

  // The form closes at once and the sentence shows, while the new balances follow when the reload
  // ends.
  function done(sentence: string): void {
    setForm(null)
    setSaid(sentence)
    void reload()
  }
  // Also reloads on a plain close, so the list is fresh even if the record reported no change.
  function close(): void {
    setView(null)
    void reload()
  }

  // The same three props go to each of the records below. `onChanged` refreshes the list without
  // closing the record.
  const shared = { accounts, onBack: close, onChanged: () => void reload() }
  const list = (
    <Screen title={tr('Cash & Bank')} onBack={onBack} online={online}>
      {!online && (
        <Note>
          {tr(
            'Balances are worked out from your books each time you look, so they need a connection. There is no stored figure to show you offline.',
          )}
        </Note>
      )}
      <DoneNote text={said} onPress={() => setSaid('')} />
      <Accounts load={load} onForm={setForm} onView={setView} />
      {form === 'account' && (
        <DraftSheet
          title={tr('Add a cash, bank or wallet account')}
          start={accountDraft}
          onClose={() => setForm(null)}
        >
          {(sheet) => (
            <AccountForm form={sheet} onDone={({ name }) => done(trf('{0} added.', name))} />
          )}
        </DraftSheet>
      )}
      {form === 'transfer' && (
        <TransferSheet
          title={tr('Move money between your accounts')}
          accounts={accounts}
          onDone={done}
          onClose={() => setForm(null)}
        />
      )}
    </Screen>
  )
  // The key gives each account its own instance. Without it, going from one account to another
  // would carry over the open sheet, the last sentence and even a revealed account number.
  return (
    <ListAndRecord
      list={list}
      record={
        (open && <AccountDetail key={open.id} account={open} {...shared} />) ||
        (view === 'cheques' && <ChequeRegisterView {...shared} />) ||
        (view === 'transfers' && <TransfersView {...shared} />)
      }
      onClose={close}
    />
  )
}

interface AccountsProps {
  /**
   * The whole result of the loading hook is passed down, so that the list and the screen's online
   * state come from one load.
   */
  load: ReturnType<typeof useLoadOnline<Awaited<ReturnType<typeof listAccounts>>>>
  onForm: (form: Form) => void
  onView: (view: View) => void
}

function Accounts({ load, onForm, onView }: AccountsProps) {
  const t = useTheme()
  // The order of the checks below matters: refusal first, then no data, then an empty list. The
  // test for null is strict, because with nothing loaded `data?.totals` is undefined and must fall
  // through to the error and loading cases.
  const { online, data, error, loading, reload } = load
  // Whoever only takes money gets the names alone.
  if (isForbidden(error) || data?.totals === null) return <DeniedNote error={error} />
  if (!data) {
    // Offline nothing is known yet: the note above says so.
    if (!online) return null
    // Reached only with no data at all. An error while earlier data is still held leaves the cards
    // on screen.
    if (error)
      return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
    return loading ? <LoadingRows rows={3} /> : null
  }
  const { accounts, totals } = data
  // Offline the button is left out by passing no action, since adding an account needs the server.
  if (accounts.length === 0) {
    return (
      <EmptyState
        of="money"
        title={tr('No cash or bank accounts yet')}
        body={tr(
          'Add your counter cash and your bank account, and every receipt and expense lands in the right one.',
        )}
        actionLabel={tr('Add an account')}
        onAction={online ? () => onForm('account') : undefined}
      />
    )
  }
  // Held data is still listed when offline, but the tiles and the link to transfers go. With a
  // single account "Move money" is disabled, and the line under the tiles says why.
  return (
    <>
      <Total {...totals} accounts={accounts} />
      {online && (
        <Tiles
          tiles={[
            { label: tr('Add account'), onPress: () => onForm('account') },
            {
              label: tr('Move money'),
              onPress: () => onForm('transfer'),
              disabled: accounts.length < 2,
            },
            { label: tr('Cheques'), onPress: () => onView('cheques') },
          ]}
        />
      )}
      {online && accounts.length < 2 && (
        <Foot style={styles.why}>
          {tr('Money moves between two accounts: add your other one first.')}
        </Foot>
      )}
      <BankHowTo />
      {accounts.map((account) => (
        <AccountCard
          key={account.id}
          account={account}
          onOpen={() => onView({ accountId: account.id })}
        />
      ))}
      {online && (
        <Text
          role="link"
          style={[styles.link, { color: t.accentInk }]}
          onPress={() => onView('transfers')}
        >
          {tr('See money moved between your accounts')}
        </Text>
      )}
    </>
  )
}

interface TotalProps {
  balancePaise: number
  unbilledPaise?: number
  accounts: readonly BankAccount[]
}

/**
 * `unbilledPaise` may be missing from the totals; the default of 0 then keeps its line away.
 */
function Total({ balancePaise, unbilledPaise = 0, accounts }: TotalProps) {
  const t = useTheme()
  // Summed over all accounts: ₹700.00 in one and ₹50.00 in another gives 75000 paise. It is told
  // apart from the big figure, which is shown just as the totals gave it.
  const uncleared = accounts.reduce((sum, { unclearedInPaise }) => sum + unclearedInPaise, 0)
  // The account where a UPI payment lands when none is named. If that is of kind CASH, the note
  // below explains why the figure is more than the drawer holds; if no account is found, no note
  // shows.
  const takesUpi = accounts.find(({ id }) => id === unnamedAccountId('UPI', accounts))
  return (
    <Card style={styles.total}>
      <Label>{tr('MONEY YOU HAVE')}</Label>
      <Money style={[styles.large, { color: t.textPrimary }]} paise={balancePaise} />
      {/* Whoever counts the drawer would miss it there. */}
      {takesUpi?.type === 'CASH' && (
        <Text style={[styles.small, { color: t.textSecondary }]}>
          {tr('Until you add a bank account, UPI, card and bank money is counted in your cash.')}
        </Text>
      )}
      {uncleared > 0 && (
        <Money style={[styles.small, { color: t.warning }]}>
          {trf(
            '{0} more is on an uncleared cheque — not counted above until it clears.',
            formatPaise(uncleared),
          )}
        </Money>
      )}
      {unbilledPaise > 0 && (
        <Money style={[styles.small, { color: t.warning }]}>
          {trf(
            '{0} of freight was paid at booking — not counted above until it is billed.',
            formatPaise(unbilledPaise),
          )}
        </Money>
      )}
    </Card>
  )
}

/**
 * Comes up in two ways: with an error that forbids, or with none, when the load worked but
 * `totals` was null. Only a module that is switched off gets the way to the settings.
 */
function DeniedNote({ error }: { error: unknown }) {
  const modules = useModulesWay()
  return isModuleOff(error) ? (
    <EmptyState
      of="money"
      title={tr('Cash & Bank is switched off')}
      body={tr('The owner can switch it on in the settings.')}
      {...modules}
    />
  ) : (
    <EmptyState
      of="money"
      title={tr('You do not have access to Cash & Bank')}
      body={tr('Ask the owner or your admin to give you access — nothing has gone wrong.')}
    />
  )
}

const styles = StyleSheet.create({
  why: { marginTop: 0, marginBottom: 14 },
  total: { marginBottom: 14 },
  large: { fontFamily: fonts.heading, fontSize: 26 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  link: { fontFamily: fonts.semibold, fontSize: textSize.label, paddingVertical: 10 },
})
