/*
 * Shows one loan with its balance, payment forms, plan and repayments, and carries out changes to
 * it. The list's loan comes in as a prop, while the plan and the repayments are loaded here by id.
 * After a payment or an undo, show displays the answered balance, tells the parent and reloads
 * both, until the plan's own balance takes over. Closing and editing instead lay the answered
 * fields over the listed loan. The forms' drafts and the one note on what was done are kept here
 * too.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useMaySave } from '#/settings/team/useMaySave'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { shortDate } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Money } from '#/ui/Money'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  closeLoan,
  getSchedule,
  listRepayments,
  type Loan,
  type LoanBalance,
  type RepaymentResult,
} from '../client'
import { LOAN_TYPE_LABEL } from '../rules/loanTypes'
import { EditLoanForm } from '../parts/EditLoanForm'
import { digitsOf } from '../parts/LoanRow'
import { RecordEmi, recordedText } from '../parts/RecordEmi'
import { dueInWords, nextInstalment, ratePercent } from '../rules/instalments'
import { newRepayment, type RepaymentDraft, type RepaymentKind } from '../rules/loanDraft'
import { LoanPlan } from '../parts/LoanPlan'
import { RepaymentList } from '../parts/RepaymentList'

interface LoanDetailProps {
  loan: Loan
  onBack: () => void
  /** On a tablet the list stands beside it, with the same figures. */
  onChanged: () => void
}

export function LoanDetail({ loan: listed, onBack, onChanged }: LoanDetailProps) {
  // Fields answered by closing or editing, laid over the listed loan so that the screen is right
  // before the parent passes a newer one.
  const [changed, setChanged] = useState<Partial<Loan>>({})
  // The balance is put back last, so an answer to closing or editing never replaces it; newer
  // balances come in through latest and the plan.
  const loan = { ...listed, ...changed, balance: listed.balance }
  const { id, lenderName, annualRateBps, tenureMonths, status } = loan
  const plan = useLoadOnline(() => getSchedule(id), [id])
  const paid = useLoadOnline(async () => (await listRepayments(id)).data, [id])
  const [latest, setLatest] = useState<LoanBalance | null>(null)
  // The freshest figure wins: the answer to a payment just made, then the loaded plan, then the
  // list. If the list says 500000 paise, the plan 450000 and a payment has just answered 400000,
  // then 400000 shows.
  const balance = latest ?? plan.data?.balance ?? listed.balance
  const [form, setForm] = useState<RepaymentKind | null>(null)
  // Also the yardstick for isTyped below: an instalment starts with the EMI typed in, a lump sum
  // starts empty.
  const fresh = (kind: RepaymentKind) => newRepayment(kind, loan.emiPaise, todayIso())
  // Here, not in the forms: a lost connection takes these away, and not what was typed.
  const [drafts, setDrafts] = useState(() => ({
    EMI: fresh('EMI'),
    PREPAYMENT: fresh('PREPAYMENT'),
  }))
  // Only the amount counts as typed. With an EMI of 1672550 paise the form opens at "16725.50",
  // and changing just the day or the cash mark leaves this false.
  const isTyped = form !== null && drafts[form].amount !== fresh(form).amount
  const back = useAskedBack(isTyped, onBack)
  const [closing, setClosing] = useState(false)
  const [editing, setEditing] = useState(false)
  const [said, setSaid] = useState('')
  const { online } = plan
  const mayChange = useMaySave('POST /loans')
  // Taken from the money, not the status: a loan can owe nothing and still be ACTIVE until
  // somebody closes it. The payment forms go as soon as it is cleared.
  const isCleared = balance.outstandingPaise === 0
  const canPay = online && mayChange && status === 'ACTIVE' && !isCleared

  function recorded(result: RepaymentResult): void {
    // A repeat shows either by the server's flag or by an id already among the loaded repayments.
    // This has to be read before show reloads that list, after which a new payment would be found
    // in it as well.
    const isKnown = result.duplicate || paid.data?.some((one) => one.id === result.repayment.id)
    setSaid(recordedText(result, Boolean(isKnown)))
    setForm(null)
    // A repeat answers with what was owed at its first time.
    show(isKnown ? null : result.balance)
  }

  function show(after: LoanBalance | null): void {
    // The answered balance bridges the time until both reloads are done; clearing it then lets the
    // plan's balance through. Left set, it would hide every later figure from the plan. Null means
    // there is nothing to bridge with, and the figure already loaded stays.
    setLatest(after)
    onChanged()
    void Promise.all([plan.reload(), paid.reload()]).then(() => setLatest(null))
  }

  // Builds the props for either kind. One form state serves both, so opening one means the other
  // isn't open.
  const formProps = (kind: RepaymentKind) => ({
    loan,
    kind,
    draft: drafts[kind],
    isOpen: form === kind,
    // Updates from the latest state and replaces one kind, so the other kind's draft survives.
    onChange: (draft: RepaymentDraft) => setDrafts((now) => ({ ...now, [kind]: draft })),
    onOpen: () => {
      // An earlier note would otherwise stand above the new form as if it spoke of it.
      setSaid('')
      setForm(kind)
    },
    // Folds the form but keeps its draft, so opening it again shows what was typed.
    onCancel: () => setForm(null),
    onRecorded: recorded,
  })
  // While one payment form is open, the other's button is hidden, and so are the edit and close
  // buttons. Plan and repayments stay in view whatever the status, but a loan that isn't ACTIVE
  // passes no loanId, which takes away the undo buttons.
  return (
    <Screen
      title={lenderName}
      sub={`${LOAN_TYPE_LABEL[loan.loanType]}${digitsOf(loan)} · ${trf('{0} a year · {1} months', ratePercent(annualRateBps), tenureMonths)}`}
      onBack={back}
      online={online}
    >
      <DoneNote text={said} onPress={() => setSaid('')} />
      <Balance loan={loan} balance={balance} />
      {canPay && form !== 'PREPAYMENT' && <RecordEmi {...formProps('EMI')} />}
      {canPay && form !== 'EMI' && <RecordEmi {...formProps('PREPAYMENT')} />}
      {online && mayChange && form === null && !closing && (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Edit details')}
            onPress={() => setEditing(true)}
            style={styles.button}
          />
          {status === 'ACTIVE' && (
            <Btn
              kind="ghost"
              label={tr('Close loan')}
              onPress={() => setClosing(true)}
              style={styles.button}
            />
          )}
        </View>
      )}
      {closing && (
        <CloseLoan
          loan={loan}
          owedPaise={balance.outstandingPaise}
          onCancel={() => setClosing(false)}
          onClosed={(closed) => {
            // Laid over earlier changes, so an edit made before closing is kept unless this answer
            // carries the same field.
            setChanged((now) => ({ ...now, ...closed }))
            setClosing(false)
            setSaid(tr('Loan closed.'))
            onChanged()
          }}
        />
      )}
      <View style={styles.part}>
        <Label>{tr('THE PLAN')}</Label>
        <LoanPlan loan={loan} load={plan} />
      </View>
      <View style={styles.part}>
        <Label>{tr('WHAT YOU HAVE PAID')}</Label>
        <RepaymentList
          load={paid}
          loanId={status === 'ACTIVE' && mayChange ? id : null}
          onUndone={(after) => {
            setSaid(tr('Payment undone.'))
            // An undo changes what is owed just as a payment does, so it takes the same path of
            // showing, telling and reloading.
            show(after)
          }}
        />
      </View>
      <Foot>
        {tr(
          'The amount, the rate and the term can never be changed at all — every repayment above was split using them. A loan entered wrongly is closed and recorded again.',
        )}
      </Foot>
      {editing && (
        <EditLoanForm
          loan={loan}
          onClose={() => setEditing(false)}
          onDone={(after) => {
            setChanged((now) => ({ ...now, ...after }))
            setEditing(false)
            setSaid(tr('Saved.'))
            onChanged()
          }}
        />
      )}
    </Screen>
  )
}

function Balance({ loan, balance }: { loan: Loan; balance: LoanBalance }) {
  const t = useTheme()
  // Goes by the calendar alone and knows nothing of payments, so an instalment paid early is still
  // named as next until its day is over.
  const next = nextInstalment(loan)
  const isCleared = balance.outstandingPaise === 0
  // Being cleared is tested first, or a repaid loan would still announce a due date. For a loan of
  // three months from 2026-01-31 the last date is 2026-04-28, so from 29 April any money still
  // owed brings the last sentence. The text is shown only while the loan is ACTIVE.
  const state = isCleared
    ? tr('Nothing left on this loan.')
    : next
      ? trf(
          'Next instalment {0}, {1} · {2}',
          formatPaise(loan.emiPaise),
          dueInWords(next.dueDate),
          shortDate(next.dueDate),
        )
      : tr('The last instalment date has gone by and money is still owed — check with the lender.')
  return (
    <Card style={styles.balance}>
      <Label>{tr('STILL TO REPAY')}</Label>
      <Money style={[styles.large, { color: t.textPrimary }]} paise={balance.outstandingPaise} />
      <Money style={[styles.small, { color: t.textSecondary }]}>
        {trf(
          'You borrowed {0} and have paid {1} of it back, plus {2} in interest.',
          formatPaise(balance.principalPaise),
          formatPaise(balance.principalRepaidPaise),
          formatPaise(balance.interestPaidPaise),
        )}
      </Money>
      {loan.status === 'ACTIVE' && (
        <Money style={[styles.small, { color: isCleared ? t.success : t.warning }]}>{state}</Money>
      )}
      {loan.notes ? (
        <Text selectable style={[styles.small, { color: t.textSecondary }]}>
          {loan.notes}
        </Text>
      ) : null}
    </Card>
  )
}

interface CloseLoanProps {
  loan: Loan
  /**
   * Passed apart from loan, whose own balance is the list's figure and may be older than the one
   * on screen.
   */
  owedPaise: number
  onCancel: () => void
  onClosed: (loan: Partial<Loan>) => void
}

/**
 * Money still owed doesn't prevent closing; it changes the question to name the sum and marks the
 * button as dangerous.
 */
function CloseLoan({ loan: { id, lenderName }, owedPaise, onCancel, onClosed }: CloseLoanProps) {
  const { busy, problem, book } = useBooking<Partial<Loan>>({
    form: `close loan ${id}`,
    doing: tr('close loans'),
    tell: () => lenderName,
  })
  // onClosed runs only with an answer. Otherwise the question stays open with the problem under
  // it, and the parent's state is untouched.
  return (
    <>
      <Confirm
        text={
          owedPaise === 0
            ? trf(
                'Close the loan from {0}? It is fully repaid; closing moves it to Settled.',
                lenderName,
              )
            : trf(
                'Close the loan from {0}? {1} is still showing as owed. Close it only if the lender has settled it — no more instalments can be recorded after this.',
                lenderName,
                formatPaise(owedPaise),
              )
        }
        confirmLabel={tr('Close loan')}
        danger={owedPaise > 0}
        busy={busy}
        onCancel={onCancel}
        onConfirm={() =>
          void book((keyed) => closeLoan(id, keyed)).then((closed) => closed && onClosed(closed))
        }
      />
      <ErrorNote message={problem} />
    </>
  )
}

const styles = StyleSheet.create({
  balance: { marginBottom: 8 },
  large: { fontFamily: fonts.heading, fontSize: 26 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 10 },
  button: { flex: 1 },
  part: { marginTop: 18 },
})
