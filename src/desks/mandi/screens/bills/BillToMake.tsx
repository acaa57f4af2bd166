import { useState } from 'react'
import { View } from 'react-native'
import { redLine } from '#/billing/ruleRefusal'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useBooking } from '#/ui/page/useBooking'
import { useFiledReturnNote } from '#/desks/delivery/parts/useFiledReturnNote'
import { makeMandiBuyerBill } from '#/desks/mandi/client'
import { tds194qNote } from '#/desks/mandi/rules/committee/tds194q'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import { creditWords, isStopped, previewLines } from './previewLines'

interface BillToMakeProps {
  preview: BuyerBillPreview
  contactId: string
  name: string
  day: string
  onMade: (invoiceId: string) => void
}

/** What the bill will say, what to look out for, and the button that makes it. */
export function BillToMake({ preview, contactId, name, day, onMade }: BillToMakeProps) {
  const [picked, setPicked] = useState<string | null>(null)
  const [reason, setReason] = useState('')
  const { credit, billDate, totals } = preview
  const shownDate = picked ?? billDate
  const filed = useFiledReturnNote(shownDate)
  const stopped = isStopped(credit)
  const owes = creditWords(credit, name)
  const tds = tds194qNote(preview.tds194q)
  const { busy, problem, book } = useBooking<{ invoiceId: string }>({
    form: `mandi bill ${contactId} ${day}`,
    doing: tr('make this bill'),
    tell: () => name,
    onFound: ({ invoiceId }) => onMade(invoiceId),
  })

  async function make(): Promise<void> {
    const why = reason.trim()
    const made = await book((keyed) =>
      makeMandiBuyerBill(
        {
          contactId,
          day,
          ...(picked && { billDate: picked }),
          ...(why && { creditOverrideReason: why }),
        },
        keyed,
      ),
    )
    if (made) onMade(made.invoiceId)
  }
  return (
    <>
      {previewLines(preview).map((line) => (
        <KV key={line.label} {...line} />
      ))}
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
      <View>
        <FormLabel>{tr('Bill date')}</FormLabel>
        <DatePick
          name=""
          label={tr('Bill date')}
          hint={tr('Bill date')}
          min={day}
          value={shownDate}
          onChange={(next) => setPicked(next === billDate ? null : next || null)}
          style={{ marginBottom: 0 }}
        />
      </View>
      <Words>
        {tr('The bill carries this date. Pick the sale day if the bill should carry that day.')}
      </Words>
      {filed && <Words tone="danger">{filed}</Words>}
      {owes && <Words tone={stopped ? 'danger' : 'plain'}>{owes}</Words>}
      {stopped && (
        <Input
          placeholder={tr('Owner only: bill anyway, because')}
          value={reason}
          onChangeText={setReason}
          maxLength={300}
          editable={!busy}
        />
      )}
      <Words>
        {tr('The GST engine sets every rate. Nothing is issued until you issue the bill.')}
      </Words>
      {problem !== '' && (
        <>
          <Words tone="danger">{tr('Could not make the bill')}</Words>
          <Words tone="danger" alert>
            {problem}
          </Words>
        </>
      )}
      <GuideAnchor id="mandi.makeBill">
        <Btn
          label={busy ? tr('Working…') : tr('Make the draft bill')}
          disabled={busy || (stopped && reason.trim() === '')}
          onPress={() => void make()}
        />
      </GuideAnchor>
    </>
  )
}
