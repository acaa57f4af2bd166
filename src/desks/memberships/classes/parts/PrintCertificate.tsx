/*
 * Prints a fee certificate for one enrolment at the press of a button. Each press works out the
 * year's range, fetches the fees paid in it, turns them into words and formatted amounts, builds
 * the HTML and hands it to the printer. The busy flag covers that whole path, and a failure
 * anywhere along it ends in an alert.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { useShopHead } from '#/billing/useSeller'
import { formatPaise } from '#/billing/units'
import { fyRange } from '#/desks/mandi/rules/fyRange'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { Btn } from '#/ui/doc/Btn'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { feeCertificate } from '../../client'
import { certificateWords } from '../../parts/certificateWords'
import { tellPrinted } from '../../parts/tellPrinted'
import { feeCertificateHtml } from '../../papers/feeCertificateHtml'
import { type PaidFees, paySourceWord } from '../../rules/fees'

interface PrintCertificateProps {
  id: string
  shop: string
  address: string | undefined
}

/**
 * Turns raw days and paise into finished text, so the paper gets strings to place. The student
 * falls back to the payer's name, and then to an empty string. An amount owed of 0 or less becomes
 * null instead of a formatted zero.
 */
function htmlOf(paid: PaidFees, { shop, address }: Omit<PrintCertificateProps, 'id'>): string {
  // The period printed is the one in the answer, not the range that was asked for.
  const { studentName, payerName, classBatch, from, to, payments, stillOwedPaise } = paid
  return feeCertificateHtml(
    {
      shop,
      shopAddress: address,
      student: studentName || payerName || '',
      payer: payerName,
      classBatch,
      period: `${fmtDay(from)} – ${fmtDay(to)}`,
      payments: payments.map(({ date, amountPaise, mode, billNumber }) => ({
        date: fmtDay(date),
        amount: formatPaise(amountPaise),
        mode: tr(paySourceWord(mode)),
        bill: billNumber,
      })),
      totalPaid: formatPaise(paid.totalPaidPaise),
      stillOwed: stillOwedPaise > 0 ? formatPaise(stillOwedPaise) : null,
      madeOn: fmtDay(todayIso()),
    },
    certificateWords(),
  )
}

/** What parents hand in with their taxes, for the year that runs. */
export function PrintCertificate({ id, shop, address }: PrintCertificateProps) {
  // The heading on the paper comes from this hook, while the shop prop is only what the hook is
  // given.
  const shopHead = useShopHead(shop)
  const [busy, setBusy] = useState(false)
  async function print(): Promise<void> {
    // Disables the button until finally clears it, so a second press cannot start another print
    // meanwhile.
    setBusy(true)
    try {
      // Worked out at the press and not at mount, so a screen left open into a new year asks for
      // the right one.
      const { from, to } = fyRange(todayIso())
      const html = htmlOf(await feeCertificate(id, from, to), { shop: shopHead, address })
      tellPrinted(await printSheetHtml(html), tr('Could not print'))
    } catch (error) {
      alert(tr('That did not work'), errText(error))
    } finally {
      setBusy(false)
    }
  }
  return (
    <Btn
      kind="ghost"
      label={busy ? tr('Working…') : tr('Print fee certificate')}
      disabled={busy}
      onPress={() => void print()}
    />
  )
}
