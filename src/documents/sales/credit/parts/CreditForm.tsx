/*
 * Takes a return against one issued bill. The bill comes from the note being changed or from the
 * invoice field; its id goes to useBillToReturn, and the loaded bill is handed to CreditEditor,
 * where the lines are edited. The reason, the typed flag and the busy flag are held here and fed
 * by the editor's callbacks. Until there is a bill, the form shows an error with a retry, or
 * loading rows while online.
 */
import { useState } from 'react'
import { textOf } from '#/billing/textOf'
import { tr } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { IssuedInvoiceField, type IssuedBillPick } from '#/documents/parts/IssuedInvoiceField'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import type { CreditNote } from '#/documents/sales/client'
import type { BillToReturn } from '#/documents/sales/notes/client'
import { trimQty } from '#/documents/rules/savedLine'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Note } from '#/ui/doc/Note'
import { ASK_FOR_REFUND } from '../rules/mayRefund'
import type { OldGold } from '../rules/oldGold'
import { goesBackPaise } from '../rules/payBack'
import { CreditEditor } from './CreditEditor'
import { CreditFrame } from './CreditFrame'
import { useBillToReturn } from './useBillToReturn'
import { Words } from '#/ui/Words'

export interface Exchange {
  contactId: string
  oldGold: OldGold
  note: string
}

interface CreditFormProps {
  /** A note that is changed. */
  existing?: CreditNote | undefined
  /**
   * Read once as the first value of picked; a later change of this prop does not move the form to
   * another bill.
   */
  fromInvoice?: IssuedBillPick | undefined
  /** How much comes back, by the bill's lines, and the reason. */
  returnStart?: Readonly<Record<string, unknown>> | undefined
  onBack: () => void
  /**
   * Gets the bill that was on screen when the note was saved, so the caller need not load it
   * again.
   */
  onSaved: (note: CreditNote, bill: BillToReturn) => void
  /** Absent where no new bill can be opened. */
  onExchange?: ((exchange: Exchange) => void) | undefined
}

/** A bill that was changed on another device has other lines to return than this phone knew. */
const contentOf = ({ id, lines }: BillToReturn): string =>
  [id, ...lines.map((line) => `${line.id} ${trimQty(line.quantity)}`)].join()

/** What a customer brings back, against the bill that it was sold on. */
export function CreditForm(props: CreditFormProps) {
  const { existing, fromInvoice, returnStart, onBack, onSaved, onExchange } = props
  // Matters for a new note alone: with an existing note the picker is not drawn and the note's own
  // invoice id wins below.
  const [picked, setPicked] = useState<IssuedBillPick | null>(fromInvoice ?? null)
  // Kept outside the editor on purpose of its key: when a reload brings other line ids or
  // quantities, contentOf changes and the editor is mounted afresh, losing its own state, while
  // the reason stays. A reason on the existing note wins over the one in returnStart, even when it
  // is blank text.
  const [reason, setReason] = useState(existing?.reason ?? textOf(returnStart?.['reason']))
  // Turned on by the first edit of the reason or of the editor, and not turned off again here.
  // Picking a bill does not count as typing.
  const [isTyped, setTyped] = useState(false)
  // Reported by the editor; it locks the invoice field so the bill cannot be swapped under a
  // running save.
  const [isBusy, setBusy] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  const billId = existing?.originalInvoiceId ?? picked?.serverId
  const { bill, error, reload, online } = useBillToReturn(billId)
  const mayRefund = canDo(useMyBoxes(), 'billing.refund')
  return (
    <CreditFrame onBack={back} online={online}>
      <CannotSave form="POST /credit-notes" />
      <Section>{tr('BILL')}</Section>
      {existing ? (
        <Card>
          <Words>{bill?.invoiceNumber ?? tr('Loading the bill…')}</Words>
        </Card>
      ) : (
        <IssuedInvoiceField value={picked} onChange={setPicked} disabled={isBusy} />
      )}
      {billId && !bill && Boolean(error) && (
        <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
      )}
      {billId && !bill && !error && online && <LoadingRows rows={2} />}
      {!mayRefund && goesBackPaise(1, bill) > 0 && <Note whole>{tr(ASK_FOR_REFUND)}</Note>}
      {bill && (
        <CreditEditor
          key={contentOf(bill)}
          bill={bill}
          existing={existing}
          returnStart={returnStart}
          online={online}
          reason={reason}
          onReason={(text) => {
            setTyped(true)
            setReason(text)
          }}
          onTyped={() => setTyped(true)}
          onBusy={setBusy}
          onSaved={(note) => onSaved(note, bill)}
          onExchange={onExchange}
        />
      )}
    </CreditFrame>
  )
}
