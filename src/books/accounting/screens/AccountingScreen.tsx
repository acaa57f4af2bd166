/*
 * Shows the shop's books as a row of tabs, with the account that was picked opening as a record
 * next to the list. The screen itself loads the day book, the used accounts and the trial balance,
 * and hands each load to its tab; the remaining tabs are rendered without one. The journal draft
 * also lives here, above the sheet that edits it, so closing, cancelling and posting all work on
 * the same state. A posted entry closes the sheet, leaves its sentence in the note at the top and
 * reloads the day book.
 */
import { Activity, useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { hasFeature } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { Chips } from '#/ui/doc/Chips'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useLonger } from '#/ui/page/useLonger'
import { askToLeave } from '#/ui/page/useAskedBack'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { Sheet } from '#/ui/surfaces/Sheet'
import { getChartOfAccounts, getDaybook, getTrialBalance, type LedgerAccount } from '../client'
import { AccountDetail } from '../ledgers/AccountDetail'
import { AccountsTab } from '../ledgers/AccountsTab'
import { BalanceCheckTab } from '../ledgers/BalanceCheckTab'
import { DayBookTab } from '../ledgers/DayBookTab'
import { JournalForm } from '../ledgers/JournalForm'
import { CashFlowTab } from '../reports/CashFlowTab'
import { InterestTab } from '../reports/InterestTab'
import { TallyTab } from '../reports/TallyTab'
import { TdsTab } from '../reports/TdsTab'
import { isTyped, newJournal } from '../rules/journalDraft'
import { StatementsTab } from '../statements/StatementsTab'
import { YearsTab } from '../years/YearsTab'

type Tab =
  | 'daybook'
  | 'accounts'
  | 'check'
  | 'statements'
  | 'years'
  | 'cashflow'
  | 'tds'
  | 'interest'
  | 'tally'

/**
 * Keeps accounts by their number of entries, not by their balance: one with 4 entries that cancel
 * out to zero stays in the list, one with 0 entries is dropped.
 */
const usedAccounts = async (): Promise<readonly LedgerAccount[]> =>
  (await getChartOfAccounts()).accounts.filter(({ entryCount }) => entryCount > 0)

interface AccountingScreenProps {
  onBack: () => void
  /** Where drafts of notes are looked at and issued. */
  onOpenNotes?: (() => void) | undefined
}

/** The shop's books, which every bill, receipt and expense writes by itself. */
export function AccountingScreen({ onBack, onOpenNotes }: AccountingScreenProps) {
  const template = useTemplate()
  const { online } = useConnection()
  const [tab, setTab] = useState<Tab>('daybook')
  const [account, setAccount] = useState<LedgerAccount | null>(null)
  // The function form builds the first draft once, on mount. Later drafts are set by hand,
  // wherever the sheet is closed for good.
  const [journal, setJournal] = useState(() => newJournal(todayIso()))
  const [writing, setWriting] = useState(false)
  const [posted, setPosted] = useState('')
  // Each of these three loads gets null in place of a loader while another tab is showing, so
  // opening the screen asks for the day book alone. The tab is also their dependency, which ties
  // each request to the moment its tab is chosen.
  const dayBook = useLonger(tab === 'daybook' ? getDaybook : null, [tab])
  const accounts = useLoadOnline(tab === 'accounts' ? usedAccounts : null, [tab])
  const trial = useLoadOnline(tab === 'check' ? () => getTrialBalance() : null, [tab])

  // Used by both the sheet's own close and the form's cancel. A draft that counts as typed passes
  // through askToLeave, which is given the closing step as a callback; an untouched one closes at
  // once. The draft is replaced only inside that step, so staying keeps what was written.
  function closeJournal(): void {
    const close = () => {
      setWriting(false)
      setJournal(newJournal(todayIso()))
    }
    if (isTyped(journal)) askToLeave(close)
    else close()
  }

  const list = (
    <Screen
      title={tr('Accounting')}
      sub={tr('Every bill, receipt and expense posts here on its own')}
      onBack={onBack}
      online={online}
    >
      <Chips<Tab>
        options={[
          ['daybook', tr('Day book')],
          ['accounts', tr('Accounts')],
          ['check', tr('Balance check')],
          ['statements', tr('P&L & balance sheet')],
          ['years', tr('Years')],
          ['cashflow', tr('Cash flow')],
          ...(hasFeature(template, 'tds') ? ([['tds', 'TDS / TCS']] as const) : []),
          ...(hasFeature(template, 'overdueInterest')
            ? ([['interest', tr('Interest on late bills')]] as const)
            : []),
          ['tally', 'Tally'],
        ]}
        value={tab}
        onChange={(next) => {
          setTab(next)
          // The record belongs to the accounts list. Without this, an account opened there would
          // stay up beside the day book or a report.
          setAccount(null)
        }}
      />
      {!online && (
        <Note>
          {tr(
            'Your books are worked out on the server each time you look, so they need a connection. Nothing is stored on this phone to show you offline.',
          )}
        </Note>
      )}
      <DoneNote text={posted} onPress={() => setPosted('')} />
      {/* Hidden, not gone: what was typed or picked outlives a lost connection. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        {tab === 'daybook' && <DayBookTab load={dayBook} onWrite={() => setWriting(true)} />}
        {tab === 'accounts' && <AccountsTab load={accounts} onOpen={setAccount} />}
        {tab === 'check' && <BalanceCheckTab load={trial} />}
        {tab === 'statements' && <StatementsTab />}
        {tab === 'years' && <YearsTab />}
        {tab === 'cashflow' && <CashFlowTab />}
        {tab === 'tds' && <TdsTab />}
        {tab === 'interest' && <InterestTab onOpenNotes={onOpenNotes} />}
        {tab === 'tally' && <TallyTab />}
      </Activity>
      <Sheet tall visible={writing} title={tr('Write a journal entry')} onClose={closeJournal}>
        <JournalForm
          draft={journal}
          onChange={setJournal}
          onCancel={closeJournal}
          onDone={(sentence) => {
            // Posting closes the sheet directly and not through closeJournal, because the draft
            // still holds the posted entry and would raise the question about leaving. The fresh
            // draft keeps that entry from reappearing the next time the sheet opens.
            setWriting(false)
            setJournal(newJournal(todayIso()))
            setPosted(sentence)
            // The list on show was fetched before the entry existed, so it has to be asked for
            // again. Nothing waits for the answer.
            void dayBook.reload()
          }}
        />
      </Sheet>
    </Screen>
  )
  // The account doubles as the open or closed state of the record: null shows none. The detail is
  // keyed by account id, so picking another account mounts a new one and carries no state over
  // from the last.
  return (
    <ListAndRecord
      list={list}
      record={
        account && (
          <AccountDetail
            key={account.accountId}
            account={account}
            onBack={() => setAccount(null)}
          />
        )
      }
      onClose={() => setAccount(null)}
    />
  )
}
