import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { useTheme } from '#/ui/theme/theme'
import { alert } from '#/platform/alert'
import { loadPartyDues } from '#/money/dues/loadPartyDues'
import { type PaymentDetail, splitPayment } from '../client'
import { newlyApplied } from '../rules/inbox'
import { splitAllocations } from '../rules/splitAllocations'
import { Trouble } from './Trouble'

interface SplitSheetProps {
  visible: boolean
  payment: PaymentDetail
  onClose: () => void
  onDone: (payment: PaymentDetail) => void
  /** An earlier press turned out to be booked; the sheet stays for the rest. */
  onFound: (payment: PaymentDetail) => void
}

/** Puts parts of a payment on several bills. */
export function SplitSheet({ visible, payment, onClose, onDone, onFound }: SplitSheetProps) {
  // Not in the form, which is built anew at each opening: an answer may still be missing.
  const booking = useBooking<PaymentDetail>({
    form: `split ${payment.id}`,
    doing: tr('record payments'),
    tell: (after) => formatPaise(newlyApplied(payment, after)),
    onFound,
  })
  return (
    <Sheet
      visible={visible}
      title={trf('Split {0}', formatPaise(payment.unappliedAmountPaise))}
      onClose={onClose}
    >
      <SplitForm payment={payment} onDone={onDone} {...booking} />
    </Sheet>
  )
}

async function billsFor(contactId: string | null | undefined) {
  const dues = await loadPartyDues()
  return dues
    .filter((party) => !contactId || party.contactId === contactId)
    .flatMap(({ name, invoices }) => invoices.map((bill) => ({ ...bill, name })))
}

interface SplitFormProps
  extends
    Pick<SplitSheetProps, 'payment' | 'onDone'>,
    ReturnType<typeof useBooking<PaymentDetail>> {}

function SplitForm({ payment, onDone, busy, problem, book }: SplitFormProps) {
  const t = useTheme()
  const { contactId, unappliedAmountPaise } = payment
  // What was applied meanwhile is owed no more.
  const { data, error, reload } = useLoad(
    () => billsFor(contactId),
    [contactId, unappliedAmountPaise],
  )
  const [amounts, setAmounts] = useState<Readonly<Record<string, string>>>({})

  if (error && !data) return <ErrorState onRetry={() => void reload()} />
  if (!data) return <LoadingRows rows={3} />
  if (data.length === 0) {
    return (
      <EmptyState
        title={tr('No unpaid bills')}
        body={tr('Only issued bills that still owe money can take a payment.')}
      />
    )
  }

  const owed = new Map(data.map((bill) => [bill.id, bill.balanceDuePaise]))
  const rows = data.map(({ id }) => ({ invoiceId: id, amount: amounts[id] ?? '' }))
  const split = splitAllocations(rows, (id) => owed.get(id) ?? 0, unappliedAmountPaise)
  const { allocations, allocatedPaise, leftPaise } = split

  async function apply(): Promise<void> {
    const after = await book((keyed) => splitPayment(payment.id, allocations, keyed))
    if (after) onDone(after)
  }
  function ask(): void {
    const count = allocations.length
    const across = trf('{0} across {1} bill{2}', formatPaise(allocatedPaise), count, pluralS(count))
    const rest = leftPaise > 0 ? trf(', {0} stays unapplied.', formatPaise(leftPaise)) : '.'
    alert(tr('Apply this split?'), across + rest, [
      { text: tr('Not yet'), style: 'cancel' },
      { text: tr('Apply'), onPress: () => void apply() },
    ])
  }

  return (
    <>
      <ScrollView style={styles.bills} keyboardShouldPersistTaps="handled">
        {data.map(({ id, invoiceNumber, name, balanceDuePaise }) => (
          <View key={id} style={styles.bill}>
            <View style={styles.words}>
              <Body strong>{invoiceNumber ?? tr('Bill')}</Body>
              <Body dim>{trf('{0} · owes {1}', name, formatPaise(balanceDuePaise))}</Body>
            </View>
            <Input
              name=""
              aria-label={trf('Amount for {0}', invoiceNumber ?? tr('Bill'))}
              placeholder="₹ 0"
              keyboardType="decimal-pad"
              value={amounts[id] ?? ''}
              onChangeText={(text) => setAmounts((now) => ({ ...now, [id]: text }))}
              style={styles.amount}
            />
          </View>
        ))}
      </ScrollView>
      <Body style={split.problem && allocations.length > 0 ? { color: t.danger } : null}>
        {split.problem ??
          trf('{0} applied · {1} left', formatPaise(allocatedPaise), formatPaise(leftPaise))}
      </Body>
      <Btn
        label={busy ? tr('Applying…') : tr('Apply to these bills')}
        disabled={busy || split.problem !== null}
        onPress={ask}
      />
      <View style={styles.trouble}>
        <Trouble title={tr('Could not apply it')} problem={problem} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  bills: { maxHeight: 320, marginBottom: 10 },
  bill: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 6 },
  words: { flex: 1 },
  amount: { width: 120 },
  trouble: { marginTop: 12 },
})
