import { useState } from 'react'
import { cashPaymentOver, cashWarningLine, cashWarningOf } from '#/billing/cashLimits'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { listAccounts } from '#/books/banking/client'
import { tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type PurchaseBill, recordSupplierPayment } from '#/documents/purchases/client'
import { FromAccount } from '#/documents/purchases/parts/FromAccount'
import { TdsBlock } from '#/documents/purchases/parts/tds/TdsBlock'
import { PAY_MODES, type PayMode } from '#/documents/purchases/rules/payModes'
import { purchaseBillLinked, tdsBody, type TdsValue } from '#/documents/purchases/rules/tdsValue'

interface PayBillProps {
  bill: PurchaseBill
  online: boolean
  startPaise: number
  onCancel: () => void
  onPaid: () => void
}

const LONGEST_REFERENCE = 100

/** Money to the supplier, on this bill. */
export function PayBill({ bill, online, startPaise, onCancel, onPaid }: PayBillProps) {
  const [amount, setAmount] = useState(paiseToInput(startPaise))
  const [mode, setMode] = useState<PayMode>('CASH')
  const [account, setAccount] = useState('')
  const [reference, setReference] = useState('')
  const [tds, setTds] = useState<TdsValue>('off')
  const { data } = useLoadOnline(() => listAccounts(), [])
  const accounts = data?.accounts.filter(({ isActive }) => isActive) ?? []
  const { busy, problem, book } = useBooking<Awaited<ReturnType<typeof recordSupplierPayment>>>({
    form: `pay purchase ${bill.id}`,
    doing: tr('pay suppliers'),
    tell: ({ bill: { payments } }) => formatPaise(payments[0]?.amountPaise ?? 0),
    onFound: onPaid,
  })
  const paise = rupeesToPaise(amount)
  const isTooMuch = paise !== null && paise > bill.payablePaise

  async function pay(): Promise<void> {
    if (!paise || isTooMuch || tds === 'waiting') return
    const answer = await book((keyed) =>
      recordSupplierPayment(
        bill.id,
        {
          amountPaise: paise,
          mode,
          idempotencyKey: keyed.headers['Idempotency-Key'],
          ...(account && { bankAccountId: account }),
          ...(reference.trim() && { reference: reference.trim() }),
          ...tdsBody(tds),
        },
        keyed,
      ),
    )
    if (!answer) return
    const warning = cashWarningLine(cashWarningOf(answer), formatPaise, trf)
    if (warning) alert(tr('Payment recorded'), warning)
    onPaid()
  }

  return (
    <Card gap={10}>
      <Input
        placeholder={tr('Amount paid (₹)')}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={setAmount}
      />
      {isTooMuch && (
        <Words tone="danger" alert>
          {trf('Only {0} is still owed on this bill.', formatPaise(bill.payablePaise))}
        </Words>
      )}
      <Words>{trc('paid out', 'Paid by')}</Words>
      <Chips
        options={PAY_MODES.map(({ id, label }) => [id, tr(label)] as const)}
        value={mode}
        onChange={setMode}
      />
      <FromAccount accounts={accounts} mode={mode} accountId={account} onPick={setAccount} />
      <Input
        placeholder={tr('Reference (UTR, cheque no.)')}
        maxLength={LONGEST_REFERENCE}
        value={reference}
        onChangeText={setReference}
      />
      {mode === 'CASH' && paise !== null && cashPaymentOver(0, paise) && (
        <Words tone="warning">
          {tr(
            'Cash above ₹10,000 to one supplier in a day can make the expense disallowed (Income-tax section 40A(3)). This is a warning; pay by bank, UPI or cheque. Ask your CA.',
          )}
        </Words>
      )}
      <TdsBlock
        title={tr('TDS deducted')}
        netLabel={tr('Paid to supplier')}
        grossPaise={paise}
        bills={[purchaseBillLinked(bill)]}
        onChange={setTds}
      />
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        label={busy ? tr('Recording…') : tr('Record payment')}
        disabled={busy || !online || !paise || isTooMuch || tds === 'waiting'}
        onPress={() => void pay()}
      />
      <Btn kind="ghost" label={tr('Cancel')} disabled={busy} onPress={onCancel} />
      {!online ? (
        <Words>{tr('This needs a connection.')}</Words>
      ) : (
        !paise && <Words>{tr('Type the amount in rupees, like 526 or 526.50.')}</Words>
      )}
    </Card>
  )
}
