/*
 * Shows one return to a supplier with the credits received for it, and lets a new credit be noted
 * or a wrong one removed. Claim draws the figures and a Receipt for each credit, and gives the
 * form to its Entry only while the return is not settled. Adding and removing both use the trade
 * in base for their path. The form starts from the mode held by the parent and reports each new
 * choice back to it.
 */
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { Entry } from '#/desks/kit/Entry'
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeed } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import {
  addCreditReceipt,
  type ClaimArea,
  type CreditClaim,
  type CreditMode,
  removeCreditReceipt,
} from '#/desks/retail/pharmacy/care/client'
import { CREDIT } from '#/desks/retail/pharmacy/rules/boxes'
import { claimWords, CREDIT_WAYS } from '#/desks/retail/pharmacy/rules/claims'
import { tr, trf } from '#/i18n/tr'
import { confirm } from '#/ui/doc/confirm'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'

interface ClaimProps {
  /**
   * The id goes into the receipts path, where addCreditReceipt expects the id of the debit note,
   * so whoever adds it must take it from debitNoteId.
   */
  claim: CreditClaim & { id: string }
  base: ClaimArea
  /** Stays as chosen for the next return: a distributor's papers come in one envelope. */
  mode: CreditMode
  onMode: (mode: CreditMode) => void
}

/** One return, with what came back for it. */
export function Claim(props: ClaimProps) {
  const { claim, base } = props
  const { supplier, debitNoteNumber, date, expiry, status, daysWaiting, receipts } = claim
  // A settled return loses the form, the days of waiting and the hint about the rest. Its receipts
  // stay listed.
  const isSettled = status === 'SETTLED'
  return (
    <Entry
      item={claim}
      name={`${supplier || '—'} · ${debitNoteNumber || '—'}`}
      what={formatPaise(claim.outstandingPaise)}
      label={tr('Note credit received')}
      form={!isSettled && <CreditForm {...props} />}
    >
      <Words>
        {dotted([
          shortDate(date),
          expiry && tr('Expiry return'),
          trf('Return {0}', formatPaise(claim.totalPaise)),
          trf('Received {0}', formatPaise(claim.receivedPaise)),
          tr(claimWords(status)),
          !isSettled && trf('{0} days', daysWaiting),
        ])}
      </Words>
      {!isSettled && (
        <Words tone="quiet">
          {tr('Won’t the rest come? Say so on the purchase bill, under “Return to supplier”.')}
        </Words>
      )}
      {receipts.map((receipt) => (
        <Receipt key={receipt.id} receipt={receipt} base={base} />
      ))}
    </Entry>
  )
}

interface ReceiptProps {
  receipt: CreditClaim['receipts'][number]
  base: ClaimArea
}

function Receipt({ receipt, base }: ReceiptProps) {
  const { id, receivedOn, amountPaise, mode, reference } = receipt
  const { problem, run, mayDo } = useDeed({
    sends: `DELETE /${base}/credit-claims/receipts/${id}`,
    doing: tr('note this credit'),
    tell: () => formatPaise(amountPaise),
  })
  // The mode arrives as plain text. One that CREDIT_WAYS does not know leaves this undefined, and
  // the line then shows the text as it came.
  const way = CREDIT_WAYS.find(([key]) => key === mode)
  // Runs only after the question in confirm was answered with yes; pressing the line does not
  // remove anything by itself.
  const remove = () => void run((keyed) => removeCreditReceipt(id, base, keyed))
  return (
    <>
      <Line
        title={`${shortDate(receivedOn)} · ${formatPaise(amountPaise)}`}
        sub={dotted([way ? tr(way[1]) : mode, reference])}
        right={mayDo ? tr('Remove') : undefined}
        onPress={
          mayDo
            ? () => confirm(tr('Remove this credit?'), '', tr('Remove'), remove, true)
            : undefined
        }
      />
      <Err text={problem} />
    </>
  )
}

/** Notes a credit that a distributor gave for one return. */
function CreditForm({ claim: { id, outstandingPaise }, base, mode, onMode }: ClaimProps) {
  const form = useDeskForm({
    sends: `POST /${base}/credit-claims/${id}/receipts`,
    fields: CREDIT,
    start: { mode },
    doing: tr('note this credit'),
    // The amount may equal what is outstanding but not exceed it: with 50000 paise to come, 50000
    // passes and 50001 is refused. An amount of null is not judged by this check.
    check: ({ amountPaise }) =>
      amountPaise !== null && amountPaise > outstandingPaise
        ? trf('Only {0} is still to come for this return.', formatPaise(outstandingPaise))
        : null,
    send: (credit, keyed) => addCreditReceipt(id, credit, keyed, base),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  const way = form.of('mode')
  return (
    <>
      <TextBox {...form.of('amountPaise')} label={`${tr('Amount received')} (${rs()})`} />
      <Choices
        {...way}
        onChange={(next) => {
          // This handler replaces the one spread from way, so it has to call that one itself or
          // the form would not learn of the choice. The second call lets the parent keep the mode
          // for the next return.
          way.onChange(next)
          onMode(next)
        }}
      />
      <Boxes of={form} names={['reference']} />
      <FormFoot form={form} />
    </>
  )
}
