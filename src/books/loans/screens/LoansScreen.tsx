/*
 * Shows the shop's loans as a list with the chosen loan's record, and holds the form for adding a
 * new one. One online load feeds everything: the list, the total owed and the open record read the
 * same data, and adding or changing a loan ends in a reload of it. The parent keeps the open
 * loan's id, the draft and the last message, while the inner list component picks what to show
 * from the state of the load. Leaving a form with typed text goes through a question first.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isModuleOff } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { runRecordGuards } from '#/shell/backGuards'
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
import { isForbidden, problemText } from '#/ui/page/failures'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { listLoans, type Loan } from '../client'
import { LoanRow } from '../parts/LoanRow'
import { NewLoanForm } from '../parts/NewLoanForm'
import { newLoan } from '../rules/loanDraft'
import { LoanDetail } from './LoanDetail'

/**
 * One non-empty text among these five is enough, even a single space. Other fields of the draft do
 * not count, so a form where only those were changed closes without a question.
 */
const isTyped = ({ lender, amount, rate, months, digits }: ReturnType<typeof newLoan>): boolean =>
  [lender, amount, rate, months, digits].some((text) => text !== '')

export function LoansScreen({ onBack }: { onBack: () => void }) {
  // Unwraps the response here, so the rest of the screen deals with a plain array of loans, or
  // with nothing until the first load has succeeded.
  const load = useLoadOnline(async () => (await listLoans()).data, [])
  const { online, data: loans, reload } = load
  // Keeps the id and not the loan itself, so that after a reload the open record shows the fresh
  // balance instead of an old copy.
  const [openId, setOpenId] = useState<string | null>(null)
  const [adding, setAdding] = useState(false)
  // The initialiser is a function, so today's date is read on mount and not on every render.
  const [draft, setDraft] = useState(() => newLoan(todayIso()))
  const [said, setSaid] = useState('')
  // Undefined while there is no data, when nothing is open, or when the id is no longer in the
  // list. In each case no record is rendered.
  const open = loans?.find(({ id }) => id === openId)

  // Serves both the sheet's own dismissal and the form's Cancel, so neither can drop typed text
  // without asking.
  function closeForm(): void {
    // Hiding the sheet and resetting the draft belong together: with a typed draft both are handed
    // to askToLeave as one callback, and until it runs the form and its text stay as they are.
    const close = () => {
      setAdding(false)
      setDraft(newLoan(todayIso()))
    }
    if (isTyped(draft)) askToLeave(close)
    else close()
  }

  const closeLoan = () => setOpenId(null)

  const list = (
    <Screen title={tr('Loans')} onBack={onBack} online={online}>
      {!online && (
        <Note>
          {tr(
            'What you owe is worked out from your repayments each time you look, so it needs a connection. There is no stored figure to show you offline.',
          )}
        </Note>
      )}
      <DoneNote text={said} onPress={() => setSaid('')} />
      <Loans
        load={load}
        onAdd={() => setAdding(true)}
        onOpen={(id) => {
          // Beside the list, a half-typed payment asks before another loan takes its place.
          if (!runRecordGuards()) setOpenId(id)
        }}
      />
      <Sheet tall visible={adding} title={tr('Add a loan')} onClose={closeForm}>
        <NewLoanForm
          draft={draft}
          onChange={setDraft}
          onCancel={closeForm}
          onDone={({ lenderName, emiPaise }) => {
            // Closes directly and not through closeForm: the draft still holds the text just
            // saved, so closeForm would ask about leaving it.
            setAdding(false)
            // Without this reset the next "Add a loan" would open with the saved loan's details
            // filled in.
            setDraft(newLoan(todayIso()))
            // The instalment arrives in paise and is formatted for reading: 14,35,851 paise reads
            // as ₹14,358.51.
            setSaid(
              trf(
                '{0} added. The instalment works out to {1} a month.',
                lenderName,
                formatPaise(emiPaise),
              ),
            )
            // Not awaited, so the message shows at once and the new row follows when the load
            // returns.
            void reload()
          }}
        />
      </Sheet>
    </Screen>
  )
  // The key on the record ties its state to one loan. Choosing another loan mounts a new
  // LoanDetail, so nothing typed or opened for the first carries over to the second.
  return (
    <ListAndRecord
      list={list}
      record={
        open && (
          <LoanDetail
            key={open.id}
            loan={open}
            onBack={closeLoan}
            onChanged={() => void reload()}
          />
        )
      }
      onClose={closeLoan}
    />
  )
}

interface LoansProps {
  /**
   * The whole load result is passed down, so the list's retry and the parent's reload act on the
   * same data.
   */
  load: ReturnType<typeof useLoadOnline<readonly Loan[]>>
  onAdd: () => void
  onOpen: (id: string) => void
}

/**
 * The order of the checks matters. A refusal comes first and hides even loans already loaded, then
 * come the cases without data, then the empty list, and last the full list. Hooks sit above every
 * early return, because React needs them called in the same order on each render.
 */
function Loans({ load, onAdd, onOpen }: LoansProps) {
  const t = useTheme()
  const { online } = useConnection()
  const { data: loans, error, loading, reload } = load
  if (isForbidden(error)) return <DeniedNote error={error} />
  // Errors are looked at only while there is no data. If a later reload fails for a reason other
  // than a refusal, the loans already held stay on screen.
  if (!loans) {
    // Offline nothing is known yet: the note above says so.
    if (!online) return null
    // Reached only when online, so a lost connection is explained by the note and not shown as a
    // failure with a retry button.
    if (error)
      return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
    // With no data, no error and no load under way, nothing is drawn.
    return loading ? <LoadingRows rows={3} /> : null
  }
  // An empty array means the load succeeded and the shop has no loans, unlike missing data above.
  // Offline the action is left undefined, since adding a loan needs the connection.
  if (loans.length === 0) {
    return (
      <EmptyState
        of="money"
        title={tr('No loans recorded')}
        body={tr(
          'Add a loan off the sanction letter, and this screen will keep track of what is left and when the next instalment is due.',
        )}
        actionLabel={tr('Add a loan')}
        onAction={online ? onAdd : undefined}
      />
    )
  }
  // Only these loans go into the total owed. A loan closed with ₹2,27,541.49 still left drops out
  // of it, and with no running loans the sum starts and stays at 0.
  const running = loans.filter(({ status }) => status === 'ACTIVE')
  // Tests for "not ACTIVE" instead of naming CLOSED, so each loan lands in exactly one group
  // whatever its status.
  const settled = loans.filter(({ status }) => status !== 'ACTIVE')
  // One running loan has a sentence of its own because the number is part of the translated text.
  // Every other count, zero included, takes the plural sentence.
  return (
    <>
      <Card style={styles.owed}>
        <Label>{tr('MONEY YOU STILL OWE')}</Label>
        <Money
          style={[styles.large, { color: t.textPrimary }]}
          paise={running.reduce((sum, { balance }) => sum + balance.outstandingPaise, 0)}
        />
        <Text style={[styles.small, { color: t.textSecondary }]}>
          {running.length === 1
            ? tr(
                'Principal left on 1 running loan. Interest is charged as you pay, so it is not counted here.',
              )
            : trf(
                'Principal left on {0} running loans. Interest is charged as you pay, so it is not counted here.',
                running.length,
              )}
        </Text>
      </Card>
      {online && <Btn label={tr('Add a loan')} onPress={onAdd} style={styles.add} />}
      {running.map((loan) => (
        <LoanRow key={loan.id} loan={loan} onOpen={() => onOpen(loan.id)} />
      ))}
      {settled.length > 0 && <Label>{tr('SETTLED')}</Label>}
      {settled.map((loan) => (
        <LoanRow key={loan.id} loan={loan} onOpen={() => onOpen(loan.id)} />
      ))}
      <Foot>
        {tr(
          "A loan's amount, rate and term can never be changed once it is saved — every repayment already recorded was split using them — so check them against the sanction letter before you save.",
        )}
      </Foot>
    </>
  )
}

/**
 * Splits a refusal by its cause: a module that is switched off gets whatever useModulesWay offers
 * spread into the empty state, while a missing permission gets text alone, as the reader has to
 * ask someone else.
 */
function DeniedNote({ error }: { error: unknown }) {
  // Called before the branch although only one side uses it, because a hook may not be called
  // conditionally.
  const modules = useModulesWay()
  return isModuleOff(error) ? (
    <EmptyState
      of="money"
      title={tr('Cash & Bank is switched off')}
      body={tr('Loans sit inside the Cash & Bank module. The owner can switch it on.')}
      {...modules}
    />
  ) : (
    <EmptyState
      of="money"
      title={tr('You do not have access to loans')}
      body={tr(
        'Loans are part of Cash & Bank. Ask the owner or your admin to give you access — nothing has gone wrong.',
      )}
    />
  )
}

/**
 * Colours are absent here because they come from the current theme at render time.
 */
const styles = StyleSheet.create({
  owed: { marginBottom: 14 },
  large: { fontFamily: fonts.heading, fontSize: 26 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  add: { marginBottom: 14 },
})
