import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { applyInvoiceAdvance, invoiceAdvance } from './client'
import { NotOnBillYet } from './NotOnBillYet'
import { ADVANCE_SOURCE_WORD, type InvoiceAdvance, showAdvance } from './rules/advance'

interface AdvanceOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** As the server has it. */
  status: string
  /** Another one whenever other money is on the bill. */
  asOf?: string | undefined
  /** Given what the customer is still asked for. */
  onApplied: (stillDuePaise: number) => void
}

/** Offers to set money against the bill that was taken before there was one. */
export function AdvanceOnBill({ invoiceId, status, asOf, onApplied }: AdvanceOnBillProps) {
  const { data: advance, setData } = useLoad(
    () => invoiceAdvance(invoiceId),
    [invoiceId, status, asOf],
  )
  const { busy: isBusy, book } = useBooking({
    form: `advance on ${invoiceId}`,
    why: errText,
    failed: tr('That did not work'),
  })
  if (!showAdvance(advance, status)) return null

  async function apply(chosen: InvoiceAdvance): Promise<void> {
    const applied = await book((keyed) => applyInvoiceAdvance(invoiceId, chosen, keyed), {
      step: `${chosen.kind} ${chosen.sourceId}`,
    })
    if (!applied) return
    setData(null)
    onApplied(chosen.stillDuePaise)
  }

  const { kind, sourceNumber, availablePaise, balanceDuePaise, stillDuePaise } = advance
  const source = tr(ADVANCE_SOURCE_WORD[kind] ?? '')
  const isWallet = kind === 'service-wallet'
  return (
    <NotOnBillYet
      lead={
        isWallet
          ? trf('{0} is in the wallet of this customer.', formatPaise(availablePaise))
          : trf(
              '{0} advance taken on the {1} {2}.',
              formatPaise(availablePaise),
              source,
              sourceNumber ?? '',
            )
      }
      stillDuePaise={stillDuePaise}
      balanceDuePaise={balanceDuePaise}
      label={
        isBusy ? tr('Working…') : isWallet ? tr('Pay from the wallet') : tr('Apply the advance')
      }
      disabled={isBusy}
      onPress={() => void apply(advance)}
    />
  )
}
