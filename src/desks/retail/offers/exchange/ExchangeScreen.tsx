/*
 * Reads the old bill from the server and shows the form for its exchange, then the outcome once
 * there is one. `result` decides between the two: ExchangeForm sets it through `onDone`, and it
 * changes the title and hides the note about the internet as well. The old bill is needed in both
 * cases, because Done takes the customer's name from it.
 */
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { sendBill } from '#/money/payments/billToPay'
import { useConnection } from '#/store/useConnection'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { type ExchangeResult, getServerBill } from './client'
import { Done } from './Done'
import { ExchangeForm } from './ExchangeForm'

/** Goods of a bill come back, and others go out. */
export function ExchangeScreen({ serverInvoiceId }: { serverInvoiceId: string }) {
  const { back } = useDesk()
  const { online } = useConnection()
  const bill = useLoad(async () => {
    // Money that was taken a moment ago counts, or the customer would pay twice.
    await sendBill(serverInvoiceId)
    // Asked for only after the sending has ended; side by side, the answer could still have the
    // balance from before the payment.
    return getServerBill(serverInvoiceId)
  }, [serverInvoiceId])
  // It stays while its payment is taken on another screen.
  const [result, setResult] = useVisitState<ExchangeResult | null>('result', () => null)
  // An empty name on the old bill falls back to the general words just as a missing one does,
  // hence `||` and not `??`.
  return (
    <DocFrame
      title={result ? tr('Exchange done') : tr('Exchange')}
      sub={tr('Goods back and new goods on one bill')}
      onBack={back}
      online={online}
    >
      {!online && !result && (
        <Note tone="warning">
          {tr('An exchange needs the internet — it makes a credit note and a new bill together.')}
        </Note>
      )}
      <Answer load={bill}>
        {(old) =>
          result ? (
            <Done
              result={result}
              customer={shownName(old.buyerSnapshot?.displayName || tr('The customer'))}
            />
          ) : (
            <ExchangeForm bill={old} onDone={setResult} />
          )
        }
      </Answer>
    </DocFrame>
  )
}
