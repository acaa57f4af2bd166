import { type ReactNode, useState } from 'react'
import { formatPaise } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { Words } from '../../../sell/bill/line/Words'
import { downloadAndShare } from '../../../sell/issued/files/shareFiles'
import { Btn } from '../../../ui/doc/Btn'
import { dotted } from '../../../ui/dotted'
import { type AdvanceVoucher, advanceVoucherSource, type RefundVoucher } from '../client'

interface AdvanceVoucherRowsProps {
  voucher: AdvanceVoucher | null | undefined
  refundVouchers: readonly RefundVoucher[]
}

export function taxWords(voucher: AdvanceVoucher): string {
  const { kind, gstRateBps, cgstPaise, sgstPaise, igstPaise } = voucher
  if (kind === 'GOODS') return tr('Nil tax: advance for goods (Notification 66/2017-CT)')
  const heads = [
    ['CGST', cgstPaise],
    ['SGST', sgstPaise],
    ['IGST', igstPaise],
  ] as const
  const parts = heads.flatMap(([head, paise]) => (paise > 0 ? `${head} ${formatPaise(paise)}` : []))
  return parts.length > 0
    ? trf('GST inside at {0}%: {1}', gstRateBps / 100, parts.join(' · '))
    : tr('No GST on this advance')
}

/** The papers of an advance: one for the money that came, and one for each part that went back. */
export function AdvanceVoucherRows({ voucher, refundVouchers }: AdvanceVoucherRowsProps) {
  const [isBusy, setBusy] = useState(false)
  if (!voucher) return null

  const fetchPdf = async (
    { id, number }: RefundVoucher | AdvanceVoucher,
    kind: 'receipt' | 'refund',
  ) => {
    setBusy(true)
    const name = `${number.replace(/[^\w-]+/g, '-')}.pdf`
    const result = await advanceVoucherSource(id, kind)
      .then(({ url, headers }) => downloadAndShare(url, headers, name))
      .catch(() => ({ ok: false }))
    if (!result.ok) alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    setBusy(false)
  }
  const button = (of: RefundVoucher | AdvanceVoucher, kind: 'receipt' | 'refund') => (
    <Btn
      kind="ghost"
      label={tr('Voucher PDF')}
      disabled={isBusy}
      onPress={() => void fetchPdf(of, kind)}
    />
  )
  return (
    <>
      <Words>{dotted([trf('Receipt voucher {0}', voucher.number), taxWords(voucher)])}</Words>
      {voucher.reviewText ? <Words tone="warning">{tr(voucher.reviewText)}</Words> : null}
      {button(voucher, 'receipt')}
      {refundVouchers.map((refund) => (
        <RefundRow key={refund.id} refund={refund}>
          {button(refund, 'refund')}
        </RefundRow>
      ))}
    </>
  )
}

function RefundRow({ refund, children }: { refund: RefundVoucher; children: ReactNode }) {
  return (
    <>
      <Words>
        {dotted([trf('Refund voucher {0}', refund.number), formatPaise(refund.amountPaise)])}
      </Words>
      {children}
    </>
  )
}
