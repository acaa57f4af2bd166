/*
 * Loads the reconciliation of one bank account and lists its statement lines by status, each in a
 * card where it can be matched, ignored or written as an entry. Both ways of finishing, an action
 * on a card and an entry made in the DraftSheet, end in done(), which loads the answer anew
 * instead of patching the lines held here. The counts, the lines and the book entries still free
 * to match therefore come from one answer and stay in step with each other.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { useMaySave } from '#/settings/team/useMaySave'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { shortDate } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Loaded } from '../accounts/Loaded'
import {
  type BankAccount,
  getReconciliation,
  type Reconciliation,
  type StatementLine,
} from '../client'
import { DraftSheet } from './DraftForm'
import { LineCard } from './LineCard'

/**
 * Compared with the number of lines received, to tell the user that older ones may be left out; it
 * does not cut the list itself. The sentence at the foot writes out 500 on its own, so the two
 * have to change together.
 */
const MOST_SENT = 500
/**
 * Cards drawn at first. Show more multiplies by four: 40, then 160, then 640.
 */
const FIRST_SHOWN = 40

interface ReconcileViewProps {
  account: Pick<BankAccount, 'id' | 'name'>
  onBack: () => void
  onImport: () => void
  /** For the list beside it. */
  onChanged: () => void
}

/** Ties each line of the bank's statement to the entries of the books that make it up. */
export function ReconcileView({ account, onBack, onImport, onChanged }: ReconcileViewProps) {
  const { id, name } = account
  // The id is the dependency, so another account gets its own load.
  const load = useLoadOnline(() => getReconciliation(id), [id])
  const { online, reload } = load
  const mayMatch = useMaySave('POST /bank-accounts')
  const [status, setStatus] = useState<StatementLine['status']>('UNMATCHED')
  // The line an entry is being made for. The sheet is open exactly while this is set.
  const [writing, setWriting] = useState<StatementLine | null>(null)
  // The sentence of the last finished action. It stays until the note is pressed or another action
  // replaces it.
  const [said, setSaid] = useState('')

  // Closes the sheet first, as the line it was opened for may have a new status by now; for an
  // action on a card there is no sheet, and that step changes nothing. The reload and the sync are
  // started without waiting for either, so the sentence shows right away.
  function done(sentence: string): void {
    setWriting(null)
    setSaid(sentence)
    onChanged()
    void reload()
    // A payment was cleared or written: this phone's bills and parties follow.
    void syncNow()
  }

  return (
    <Screen title={tr('Match with bank statement')} sub={name} onBack={onBack} online={online}>
      <Note>
        {tr('Import your bank statement (CSV or Excel) and every line shows up here to match.')}
      </Note>
      {!mayMatch && <Note>{tr('Your account cannot change bank matching. Ask the owner.')}</Note>}
      {online && mayMatch && (
        <Btn label={tr('Import bank statement')} onPress={onImport} style={styles.part} />
      )}
      <DoneNote text={said} onPress={() => setSaid('')} />
      <Loaded load={load}>
        {(answer) =>
          answer.summary.statementLines === 0 ? (
            <EmptyState
              of="money"
              title={tr('No bank statement yet')}
              body={tr(
                'Once a statement is imported, each bank line shows here with the entry it most likely matches.',
              )}
            />
          ) : (
            <>
              <Summary summary={answer.summary} />
              <Chips<StatementLine['status']>
                label={tr('Match with bank statement')}
                items={[
                  { key: 'UNMATCHED', label: tr('To match') },
                  { key: 'MATCHED', label: trc('bank', 'Matched') },
                  { key: 'IGNORED', label: tr('Ignored') },
                ]}
                value={status}
                onChange={setStatus}
              />
              <Lines
                key={status}
                accountId={id}
                status={status}
                answer={answer}
                onDone={done}
                onWrite={setWriting}
              />
            </>
          )
        }
      </Loaded>
      {!online && <Foot>{tr('Matching needs a connection.')}</Foot>}
      {writing && (
        <DraftSheet
          accountId={id}
          lineId={writing.id}
          onDone={done}
          onClose={() => setWriting(null)}
        />
      )}
    </Screen>
  )
}

/**
 * The statement balance is tested against null, not for truth, so a balance of 0 is still shown.
 * The books' balance has no such test and is shown in every case. The count left to match is toned
 * as a warning from 1 upwards.
 */
function Summary({ summary }: Pick<Reconciliation, 'summary'>) {
  const { unmatched, matched, ignored, lastStatementDate, statementBalancePaise } = summary
  return (
    <Card style={styles.part}>
      <Row
        label={tr('To match')}
        value={String(unmatched)}
        tone={unmatched > 0 ? 'warning' : undefined}
      />
      <Row label={trc('bank', 'Matched')} value={String(matched)} />
      <Row label={tr('Ignored')} value={String(ignored)} />
      {lastStatementDate ? (
        <Row label={tr('Statement up to')} value={shortDate(lastStatementDate)} />
      ) : null}
      {statementBalancePaise === null ? null : (
        <Row label={tr('Bank says')} value={formatPaise(statementBalancePaise)} />
      )}
      <Row strong label={tr('Your books say')} value={formatPaise(summary.booksBalancePaise)} />
    </Card>
  )
}

interface LinesProps {
  accountId: string
  status: StatementLine['status']
  answer: Reconciliation
  onDone: (sentence: string) => void
  onWrite: (line: StatementLine) => void
}

/**
 * Filters the one loaded answer by status, so changing the chip needs no new request. The parent
 * keys this component by status, which starts the number of cards shown over at 40 for each chip.
 * Every card gets the same unmatchedBook, and its picker narrows that down to what fits the line.
 */
function Lines({ accountId, status, answer, onDone, onWrite }: LinesProps) {
  const { lines, summary, unmatchedBook } = answer
  // A phone takes seconds to draw hundreds of cards.
  const [most, setMost] = useState(FIRST_SHOWN)
  const shown = lines.filter((line) => line.status === status)
  // An empty list is not proof that all is done, because the answer may hold just the newest
  // lines. If those are all matched while the summary still counts 12 to match, the note reads
  // 'None here.' The summary has to say 0 as well.
  const isDone = status === 'UNMATCHED' && summary.unmatched === 0
  return (
    <>
      {shown.length === 0 && (
        <Note>{isDone ? tr('Every bank line is matched or ignored.') : tr('None here.')}</Note>
      )}
      {shown.slice(0, most).map((line) => (
        <LineCard
          key={line.id}
          accountId={accountId}
          line={line}
          book={unmatchedBook}
          onDone={onDone}
          onWrite={() => onWrite(line)}
        />
      ))}
      {shown.length > most && (
        <Btn kind="ghost" label={tr('Show more')} onPress={() => setMost(most * 4)} />
      )}
      {lines.length >= MOST_SENT && <Foot>{trf('Showing the newest 500 bank lines.')}</Foot>}
    </>
  )
}

const styles = StyleSheet.create({ part: { marginBottom: 14 } })
