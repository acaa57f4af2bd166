/*
 * Asks how much of a held sum goes back and by which way, and sends it as one deed. An empty
 * amount stands for the whole sum, so the limit, the manager's question, the hint and the cash
 * warning each have to treat null that way. The warning only informs; it does not stop the saving.
 */
import { cashLoanLine, cashLoanReached } from '#/billing/cashLimits'
import { formatPaise } from '#/billing/units'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Words } from '#/ui/Words'
import { Boxes } from './Boxes'
import { FormFoot } from './FormFoot'
import { MONEY_BACK, type MoneyBack } from './rules/moneyBack'
import { useDeskForm } from './useDeskForm'
import { usePayBackProblem } from './usePayBackProblem'

interface GiveBackProps<Saved> {
  sends: `POST /${string}/${string}`
  heldPaise: number
  /** If nothing else is said, it goes back as it came. */
  cameBy: string | undefined
  send: (back: MoneyBack, keyed: Keyed) => Promise<Saved>
  tell?: (saved: Saved) => string
}

/** Money that was held for somebody goes back, or a part of it. */
export function GiveBack<Saved>({ sends, heldPaise, cameBy, send, tell }: GiveBackProps<Saved>) {
  const payBack = usePayBackProblem()
  const form = useDeskForm({
    sends,
    record: 'back',
    fields: MONEY_BACK,
    start: { source: ADVANCE_SOURCES.find(([source]) => source === cameBy)?.[0] },
    doing: tr('give money back'),
    // Tells the sum that an empty box means; a typed amount, even 0, gives false here.
    empty: ({ amountPaise }) => amountPaise === null && formatPaise(heldPaise),
    // Empty counts as 0 and passes. With 70000 paise held, 70000 passes and 70001 is refused;
    // `payBack` has its say only within the limit.
    check: ({ amountPaise }) =>
      (amountPaise ?? 0) > heldPaise ? trf('Only {0} is held.', formatPaise(heldPaise)) : payBack,
    send,
    tell,
  })
  const { amountPaise, source } = form.values
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      <Words>{trf('Empty = all of it ({0}).', formatPaise(heldPaise))}</Words>
      {source === 'CASH' && cashLoanReached(amountPaise ?? heldPaise) && (
        <Words tone="warning">{cashLoanLine(tr)}</Words>
      )}
      <FormFoot form={form} label={tr('Record the refund')} />
    </>
  )
}
