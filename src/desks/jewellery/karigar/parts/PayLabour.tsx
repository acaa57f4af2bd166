/*
 * Shows what labour is paid and due on a job, and pays all or part of it. The text in the box is
 * turned into paise once, and that one number is checked against the due sum, shown on the button
 * and in its question, and sent.
 */
import { useState } from 'react'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { useHeld } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { type KarigarJob, type KarigarPaidBy, payKarigar } from '../client'

/** Settles the labour of what has come back so far, or a part of it. */
export function PayLabour({ job: { id, karigarName, totals } }: { job: KarigarJob }) {
  const [mode, setMode] = useState<KarigarPaidBy>('CASH')
  const { duePaise, paidPaise } = totals
  // Until somebody types another sum, it is all that is due.
  const [typed, setTyped] = useState<string | null>(null)
  // A typed sum is held as unsaved work; the untouched due sum is not, since nothing would be lost
  // with it.
  const letGo = useHeld(typed === null ? null : 'typed')
  // Only null falls back to the due sum. An emptied box is '' and stays empty, so that another sum
  // can be typed.
  const amount = typed ?? paiseToInput(duePaise)
  // Text that gives no sum counts as 0, which brings up the hint and disables the button. "1500"
  // becomes 150000 paise, and it passes while at least that much is due.
  const amountPaise = rupeesToPaise(amount) ?? 0
  const isTooMuch = amountPaise > duePaise
  const sum = formatPaise(amountPaise)
  // The permission check and the button share this one string, so they cannot come to speak of
  // different requests.
  const sends = `POST /jewellery/karigar-jobs/${id}/pay` as const
  const mayPay = useMayDo(sends)
  return (
    <>
      {paidPaise > 0 && <KV label={tr('Paid to the karigar')} value={formatPaise(paidPaise)} />}
      <KV strong label={tr('Still due to the karigar')} value={formatPaise(duePaise)} />
      {mayPay && (
        <Input
          placeholder={tr('Amount (₹)')}
          keyboardType="decimal-pad"
          value={amount}
          onChangeText={setTyped}
        />
      )}
      {mayPay && (isTooMuch || amountPaise === 0) && (
        <Words tone="danger">
          {isTooMuch
            ? trf('Only {0} is due to the karigar.', formatPaise(duePaise))
            : tr('Type the amount in rupees, like 1500 or 1500.50.')}
        </Words>
      )}
      {mayPay && (
        <Chips<KarigarPaidBy>
          options={[
            ['CASH', tr('Cash')],
            ['UPI', 'UPI'],
            ['BANK', tr('Bank')],
          ]}
          value={mode}
          onChange={setMode}
        />
      )}
      <DeedButton
        label={trf('Pay the labour: {0}', sum)}
        title={trf('Pay {0} to {1}?', sum, karigarName)}
        asks={trf('{0} stands among the expenses then.', sum)}
        sends={sends}
        doing={tr('pay karigars')}
        send={(keyed) => payKarigar(id, { amountPaise, mode }, keyed)}
        disabled={isTooMuch || amountPaise === 0}
        onSaved={(_, close) => {
          // The hold is let go before the question closes. Setting the text back to null makes the
          // box follow the due sum again, which is smaller after a part payment.
          letGo()
          setTyped(null)
          close()
        }}
      />
    </>
  )
}
