/*
 * Lists a loan's repayments with how each was split, and lets one be undone while online. The
 * caller loads the data and passes its state in; this code picks between error, loading, empty and
 * filled views. Each row carries its own undo button, which turns into a question before anything
 * is sent. The balance in the answer goes up through onUndone, and bringing the list up to date is
 * left to the caller.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Money } from '#/ui/Money'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type LoanBalance, type LoanRepayment, undoRepayment } from '../client'

interface RepaymentListProps {
  /**
   * The caller owns this load and reloads it after an undo; here reload is called only from the
   * retry of the error view.
   */
  load: LoadState<readonly LoanRepayment[]>
  /** The running loan that they are of; null where none can be undone any more. */
  loanId: string | null
  onUndone: (balance: LoanBalance) => void
}

export function RepaymentList({ load, loanId, onUndone }: RepaymentListProps) {
  const { online } = useConnection()
  const t = useTheme()
  const { data, error, loading, reload } = load
  // Data is tested before error and loading, so rows already loaded stay on screen when a later
  // reload fails or the connection drops.
  if (!data) {
    // Offline with nothing loaded shows nothing at all, not even an error that a retry couldn't
    // mend.
    if (!online) return null
    if (error)
      return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
    return loading ? <LoadingRows rows={3} /> : null
  }
  // An empty array means the load succeeded and found nothing, unlike the missing data handled
  // above.
  if (data.length === 0) {
    return (
      <EmptyState
        of="money"
        title={tr('No repayments yet')}
        body={tr(
          'Record an instalment when it leaves your account and it will show here, with how much of it went to interest.',
        )}
      />
    )
  }
  // Undo needs both a connection and a loanId; when either goes, the rows stay and only the
  // buttons vanish, along with an open question. The first row has no divider above it.
  return (
    <Card flush>
      {data.map((repayment, at) => (
        <View key={repayment.id} style={at > 0 && { borderTopWidth: 1, borderTopColor: t.divider }}>
          <RepaymentRow repayment={repayment} />
          {online && loanId && <Undo loanId={loanId} repayment={repayment} onUndone={onUndone} />}
        </View>
      ))}
    </Card>
  )
}

function RepaymentRow({ repayment }: { repayment: LoanRepayment }) {
  const t = useTheme()
  const { kind, paymentDate, reference, principalPaise, interestPaise, totalPaise, isCash } =
    repayment
  const small = [styles.small, { color: t.textTertiary }]
  // filter(Boolean) drops the cash mark and the reference when they are absent, so no stray
  // separators remain. The interest part is likewise left out at zero.
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {kind === 'PREPAYMENT' ? tr('Lump sum off the principal') : tr('Instalment')}
        </Text>
        <Text style={small}>
          {[shortDate(paymentDate), isCash && tr('Cash'), reference].filter(Boolean).join(' · ')}
        </Text>
        <Money style={small}>
          {interestPaise > 0
            ? trf(
                '{0} off what you owe · {1} interest',
                formatPaise(principalPaise),
                formatPaise(interestPaise),
              )
            : trf('{0} off what you owe', formatPaise(principalPaise))}
        </Money>
      </View>
      <Money style={[styles.title, { color: t.textPrimary }]} paise={totalPaise} />
    </View>
  )
}

interface UndoProps {
  loanId: string
  repayment: LoanRepayment
  onUndone: (balance: LoanBalance) => void
}

/**
 * Every row has its own instance, so one question can be open or busy without touching the other
 * rows.
 */
function Undo({ loanId, repayment: { id, totalPaise, paymentDate }, onUndone }: UndoProps) {
  const [isAsked, setAsked] = useState(false)
  const amount = formatPaise(totalPaise)
  // The repayment id in the name keeps the undo bookings of different rows apart.
  const { busy, problem, book } = useBooking<{ balance: LoanBalance }>({
    form: `undo repayment ${id}`,
    doing: tr('record loan payments'),
    tell: () => amount,
  })
  // The first press sends nothing; it only swaps the button for the question.
  if (!isAsked) {
    return (
      <Btn
        kind="ghost"
        label={tr('Undo')}
        name={trf('Undo the payment of {0}', amount)}
        style={styles.undo}
        onPress={() => setAsked(true)}
      />
    )
  }
  // onUndone runs only when an answer came back. Otherwise the question stays open with the
  // problem under it, ready to be confirmed again. The text warns of later payments because each
  // split depends on what was owed before it.
  return (
    <View style={styles.asked}>
      <Confirm
        text={trf(
          'Undo the payment of {0} on {1}? The loan owes it again, and what was paid after it is split anew.',
          amount,
          shortDate(paymentDate),
        )}
        confirmLabel={tr('Undo payment')}
        danger
        busy={busy}
        onCancel={() => setAsked(false)}
        onConfirm={() =>
          void book((keyed) => undoRepayment(loanId, id, keyed)).then(
            (undone) => undone && onUndone(undone.balance),
          )
        }
      />
      <ErrorNote message={problem} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  left: { flex: 1 },
  undo: { alignSelf: 'flex-end', marginRight: 14, marginBottom: 12 },
  asked: { paddingHorizontal: 14, paddingBottom: 14 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})
