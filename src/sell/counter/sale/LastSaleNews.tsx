/*
 * Shows up to two notices about earlier sales: a bill that was not printed, and a bill whose
 * withdrawal did not go through. Both come from state kept outside this component, and a press
 * clears the notice there before opening its bill.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { forgetKeptBill, type KeptBill, useKeptBill } from '../pay/withdrawBill'
import { forgetUnprinted, useUnprinted } from '../slip/slips'
import { News } from './News'

/**
 * A null refusal means the bill was paid after all; otherwise the refusal's own text ends the
 * sentence.
 */
const keptWords = ({ number, totalPaise, refusal }: KeptBill): string =>
  refusal === null
    ? trf('Bill {0} for {1} was paid after all, and stays.', number, formatPaise(totalPaise))
    : trf('Bill {0} for {1} could not be taken back. {2}', number, formatPaise(totalPaise), refusal)

/** What went otherwise than the till had said, when its customer may still be there. */
export function LastSaleNews({
  onOpenBill,
}: {
  onOpenBill: ((invoiceId: string) => void) | undefined
}) {
  const unprinted = useUnprinted()
  const kept = useKeptBill()
  return (
    <>
      {unprinted && (
        <News
          text={trf('The last bill was not printed. {0}', unprinted.why)}
          action={tr('Print / share')}
          onPress={() => {
            // Forgotten first and in any case, so the notice goes away even where no onOpenBill
            // was given.
            forgetUnprinted()
            onOpenBill?.(unprinted.invoiceId)
          }}
        />
      )}
      {kept && (
        <News
          text={keptWords(kept)}
          action={tr('View bill')}
          onPress={() => {
            forgetKeptBill()
            onOpenBill?.(kept.invoiceId)
          }}
        />
      )}
    </>
  )
}
