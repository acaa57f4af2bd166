/*
 * Shows the papers of one advance: the receipt voucher with its tax in words, a note from the
 * server if there is one, and a row for each refund. Every paper has a button that fetches its PDF
 * from the server and shares it. One `useServerPdf` serves all the buttons, so while it is busy
 * they are all disabled. The tax amounts are taken from the voucher and not worked out again here.
 */
import type { ReactNode } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { pdfName } from '#/sell/issued/files/pdfName'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { Btn } from '#/ui/doc/Btn'
import { dotted } from '#/ui/dotted'
import { type AdvanceVoucher, advanceVoucherSource, type RefundVoucher } from '../client'

/**
 * Both must be passed, but `voucher` may be empty: an advance without a receipt voucher then draws
 * nothing.
 */
interface AdvanceVoucherRowsProps {
  voucher: AdvanceVoucher | null | undefined
  refundVouchers: readonly RefundVoucher[]
}

/**
 * The rate is in hundredths of a percent and the amounts are in paise. A rate of 1800 with 1525
 * each of CGST and SGST gives `GST inside at 18%: CGST ₹15.25 · SGST ₹15.25`.
 */
export function taxWords(voucher: AdvanceVoucher): string {
  const { kind, gstRateBps, cgstPaise, sgstPaise, igstPaise } = voucher
  // Goods are settled first, so their rate and amounts are never looked at. Any other kind goes on
  // to the tax heads.
  if (kind === 'GOODS') return tr('Nil tax: advance for goods (Notification 66/2017-CT)')
  const heads = [
    ['CGST', cgstPaise],
    ['SGST', sgstPaise],
    ['IGST', igstPaise],
  ] as const
  // An empty array adds nothing in `flatMap`, so a head of zero leaves no gap between the dots. If
  // all three are zero, `parts` is empty and the text says that there is no GST.
  const parts = heads.flatMap(([head, paise]) => (paise > 0 ? `${head} ${formatPaise(paise)}` : []))
  return parts.length > 0
    ? trf('GST inside at {0}%: {1}', gstRateBps / 100, parts.join(' · '))
    : tr('No GST on this advance')
}

/** The papers of an advance: one for the money that came, and one for each part that went back. */
export function AdvanceVoucherRows({ voucher, refundVouchers }: AdvanceVoucherRowsProps) {
  // Has to stay above the early return: React needs the same hooks in the same order on every
  // render, and `voucher` may be empty in one and filled in the next.
  const { busy, get } = useServerPdf()
  // Without a receipt voucher the refund vouchers stay hidden too.
  if (!voucher) return null

  // `kind` must match the paper that is passed, because receipt and refund PDFs have different
  // paths and the id alone doesn't tell them apart. The file is named after the voucher's number,
  // not its id.
  const button = ({ id, number }: RefundVoucher | AdvanceVoucher, kind: 'receipt' | 'refund') => (
    <Btn
      kind="ghost"
      label={tr('Voucher PDF')}
      disabled={busy}
      onPress={() => void get('share', advanceVoucherSource(id, kind), pdfName(number))}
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

/**
 * Gets its button as `children` instead of making one, so refunds share the `busy` state of the
 * parent.
 */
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
