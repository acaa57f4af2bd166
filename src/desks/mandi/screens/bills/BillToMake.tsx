/*
 * Shows a previewed buyer bill with its warnings and turns it into a draft. The figures come from
 * the preview; the form adds only the bill date and, where credit stops the bill, a reason to go
 * ahead. On saving, the new draft is opened straight away. The date picker starts at the sale day,
 * so the bill cannot be dated before the sale.
 */
import { redLine } from '#/billing/ruleRefusal'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { day as dayBox, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useFiledReturnNote } from '#/desks/delivery/parts/useFiledReturnNote'
import { makeMandiBuyerBill } from '#/desks/mandi/client'
import { NoCommission } from '#/desks/mandi/parts/NoCommission'
import { tds194qNote } from '#/desks/mandi/rules/committee/tds194q'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import { tr, trf, trk } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { creditWords, isStopped, previewLines } from './previewLines'

const BILL = {
  billDate: dayBox(trk('Bill date')),
  creditOverrideReason: words(trk('Owner only: bill anyway, because'), 300),
}

interface BillToMakeProps {
  preview: BuyerBillPreview
  contactId: string
  name: string
  day: string
  onCharges: () => void
}

/** What the bill will say, what to look out for, and the button that makes it. */
export function BillToMake({ preview, contactId, name, day, onCharges }: BillToMakeProps) {
  const { credit, totals } = preview
  const openBill = useOpenBill()
  // The record is the buyer together with the sale day, as one buyer can have a bill to make for
  // each of several days.
  const form = useDeskForm({
    sends: 'POST /mandi/buyer-bills',
    record: `${contactId} ${day}`,
    fields: BILL,
    start: { billDate: preview.billDate },
    doing: tr('make this bill'),
    // A date left as previewed, or emptied, is not sent. With a preview for the 3rd, leaving the
    // 3rd sends no date, while picking the 4th sends the 4th. The reason goes along as it stands
    // in the form.
    send: ({ billDate, ...reason }, keyed) =>
      makeMandiBuyerBill(
        {
          contactId,
          day,
          // What nobody has chosen is the server's to say.
          ...(billDate && billDate !== preview.billDate && { billDate }),
          ...reason,
        },
        keyed,
      ),
    tell: () => name,
    onSaved: ({ invoiceId }) => openBill(invoiceId, 'DRAFT'),
  })
  const { billDate, creditOverrideReason } = form.values
  // Follows the date picked in the form, so the warning changes with it, and falls back to the
  // previewed date while there is none.
  const filed = useFiledReturnNote(billDate ?? preview.billDate)
  // Decides three things together: the credit words turn red, the box for the reason appears, and
  // the button stays off until that reason is no longer null. When credit does not stop the bill,
  // what the buyer owes is only told.
  const stopped = isStopped(credit)
  const owes = creditWords(credit, name)
  const tds = tds194qNote(preview.tds194q)
  return (
    <>
      {previewLines(preview).map((line) => (
        <KV key={line.label} {...line} />
      ))}
      <NoCommission onSet={onCharges} />
      <KV strong label={tr('Bill total (with GST)')} value={formatPaise(totals.totalPaise)} />
      {preview.redLine && <Words tone="danger">{redLine('MANDI_CHARGE_GST', tr, trf)}</Words>}
      {tds !== '' && <Words>{tds}</Words>}
      {preview.buyerAddressMissing && (
        <Words tone="danger">
          {tr(
            "This buyer has no address saved. A bill to a registered buyer, or of ₹50,000 and over, must carry it (CGST Rule 46(e)). Add it on the buyer's page before you issue.",
          )}
        </Words>
      )}
      <DatePick {...form.of('billDate')} min={day} />
      <Words>
        {tr('The bill carries this date. Pick the sale day if the bill should carry that day.')}
      </Words>
      {filed && <Words tone="danger">{filed}</Words>}
      {owes && <Words tone={stopped ? 'danger' : 'plain'}>{owes}</Words>}
      {stopped && <Boxes of={form} names={['creditOverrideReason']} />}
      <Words>
        {tr('The GST engine sets every rate. Nothing is issued until you issue the bill.')}
      </Words>
      <FormFoot
        form={form}
        label={tr('Make the draft bill')}
        guide="mandi.makeBill"
        disabled={stopped && creditOverrideReason === null}
      />
    </>
  )
}
