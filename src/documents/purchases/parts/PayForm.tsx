/*
 * Takes one payment to a supplier, from the typed amount to the saved record. The typed text is
 * read into paise on every draw, and that number drives the limits, the cash warning and the TDS
 * block. The TDS block reports back through setTds, and until it has a final value the payment
 * cannot be recorded. Pressing the button runs pay, which sends everything through book to the
 * caller's record and then calls onPaid.
 */
import { useState } from 'react'
import { cashWarningLine, cashWarningOf } from '#/billing/cashLimits'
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
import type { Keyed } from '#/net/requestHeaders'
import type { SupplierPaymentBody } from '#/documents/purchases/client'
import { CashWarning } from '#/documents/purchases/parts/CashWarning'
import { FromAccount } from '#/documents/purchases/parts/FromAccount'
import { PaidOn } from '#/documents/purchases/parts/PaidOn'
import { TdsBlock } from '#/documents/purchases/parts/tds/TdsBlock'
import { PAY_MODES, type PayMode } from '#/documents/purchases/rules/payModes'
import { type LinkedBill, tdsBody, type TdsValue } from '#/documents/purchases/rules/tdsValue'

/**
 * The form doesn't know the shape of Answer: it reads the paid amount through paidPaise and looks
 * for a cash warning with cashWarningOf.
 */
export interface PayFormProps<Answer> {
  /** What is paid, by which a press is known again. */
  form: string
  /** What is asked for. */
  owedPaise: number
  /** What can be paid: beyond what is asked for, the supplier goes on owing the shop. */
  openPaise: number
  /** Says that more was typed. */
  tooMuch: (owed: string) => string
  /** Without any, nobody knows what GST is in it. Null for several at once: tax is kept back on one bill. */
  bills: readonly LinkedBill[] | null
  /**
   * While false, the record button is disabled and a line says why.
   */
  online: boolean
  /**
   * Fills the amount at the start; zero or less leaves the field empty.
   */
  startPaise: number
  about?: string | undefined
  record: (payment: SupplierPaymentBody, keyed: Keyed) => Promise<Answer>
  paidPaise: (answer: Answer) => number
  onCancel: () => void
  onPaid: () => void
}

const LONGEST_REFERENCE = 100

/** Money to a supplier. */
export function PayForm<Answer>(props: PayFormProps<Answer>) {
  const { form, owedPaise, openPaise, tooMuch, bills, online, startPaise, about } = props
  const { record, paidPaise, onCancel, onPaid } = props
  // Read on the first draw only, so a later change of startPaise does not overwrite what was
  // typed.
  const [amount, setAmount] = useState(startPaise > 0 ? paiseToInput(startPaise) : '')
  const [mode, setMode] = useState<PayMode>('CASH')
  const [account, setAccount] = useState('')
  const [reference, setReference] = useState('')
  const [paidOn, setPaidOn] = useState('')
  // Stays off when bills is null, because the TDS block is then not drawn and nothing else sets
  // it.
  const [tds, setTds] = useState<TdsValue>('off')
  const { data } = useLoadOnline(() => listAccounts(), [])
  // Empty until the list has loaded, so the form can be drawn at once.
  const accounts = data?.accounts.filter(({ isActive }) => isActive) ?? []
  const { busy, problem, book } = useBooking<Answer>({
    form,
    doing: tr('pay suppliers'),
    tell: (answer) => formatPaise(paidPaise(answer)),
    onFound: onPaid,
  })
  // Null when the text cannot be read as rupees. With 40000 paise owed and 50000 open, typing 450
  // gives 45000, which is allowed and shows that 5000 will be owed back; typing 600 gives 60000,
  // which is too much.
  const paise = rupeesToPaise(amount)
  const isTooMuch = paise !== null && paise > openPaise

  async function pay(): Promise<void> {
    // The same conditions as on the button, which also narrow the types: past this line paise is a
    // number above or below zero and never null, and tds is no longer waiting.
    if (!paise || isTooMuch || tds === 'waiting') return
    // The idempotency key in the body is the one from the headers, so both name the same attempt.
    // Account, reference and day are left out when empty instead of being sent as empty strings.
    const answer = await book((keyed) =>
      record(
        {
          amountPaise: paise,
          mode,
          idempotencyKey: keyed.headers['Idempotency-Key'],
          ...(account && { bankAccountId: account }),
          ...(reference.trim() && { reference: reference.trim() }),
          ...(paidOn && { paidOn }),
          ...tdsBody(tds),
        },
        keyed,
      ),
    )
    // Without an answer the form stays open and keeps what was typed.
    if (!answer) return
    // The payment is already recorded here, so the warning only informs: onPaid follows without
    // waiting for the alert to be closed.
    const warning = cashWarningLine(cashWarningOf(answer), formatPaise, trf)
    if (warning) alert(tr('Payment recorded'), warning)
    onPaid()
  }

  // The typed amount goes to the TDS block as the gross, so amountPaise includes the tax, and
  // tdsBody adds the part kept back.
  return (
    <Card gap={10}>
      <Input
        placeholder={tr('Amount paid (₹)')}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={setAmount}
      />
      {about && <Words>{about}</Words>}
      {isTooMuch && (
        <Words tone="danger" alert>
          {tooMuch(formatPaise(openPaise))}
        </Words>
      )}
      {paise !== null && !isTooMuch && paise > owedPaise && (
        <Words>{trf('They will then still owe you {0}.', formatPaise(paise - owedPaise))}</Words>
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
      <PaidOn value={paidOn} onChange={setPaidOn} />
      <CashWarning mode={mode} paise={paise} />
      {bills && (
        <TdsBlock
          title={tr('TDS deducted')}
          netLabel={tr('Paid to supplier')}
          grossPaise={paise}
          bills={bills}
          onChange={setTds}
        />
      )}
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
