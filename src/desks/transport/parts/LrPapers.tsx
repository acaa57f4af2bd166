/*
 * Offers the PDF of a lorry receipt, in one copy or three, and the labels for its parcels. Both
 * kinds go through the same useServerPdf state, so the label button is disabled while either is at
 * work.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { pdfName } from '#/sell/issued/files/pdfName'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { lorryReceiptLabelSource, lorryReceiptPdfSource } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { labelCount } from '../rules/lrScan'

/**
 * Kept as text because it is the value of a chip; Number turns it into the count that the PDF
 * source takes.
 */
type Copies = '1' | '3'

/** The receipt on paper, and the labels for its parcels. */
export function LrPapers({ lr }: { lr: LorryReceipt }) {
  const pdf = useServerPdf()
  // One each for the consignor, the consignee and the driver.
  const [copies, setCopies] = useState<Copies>('3')
  // Labels go straight to print, whereas the receipt gets the choices of PdfButtons.
  const labels = () =>
    void pdf.get('print', lorryReceiptLabelSource(lr.id), pdfName(`labels-${lr.number}`))
  // Worked out from the packages on the receipt, and used only for the wording of the button.
  const count = labelCount(lr.packages)
  return (
    <Card gap={8}>
      <Chips<Copies>
        options={[
          ['1', tr('1 copy')],
          ['3', tr('Consignor, consignee and driver copies')],
        ]}
        value={copies}
        onChange={setCopies}
      />
      <PdfButtons
        pdf={pdf}
        source={() => lorryReceiptPdfSource(lr.id, Number(copies))}
        name={pdfName(`lr-${lr.number}`)}
      />
      <Btn
        kind="ghost"
        label={count === 1 ? tr('Print 1 parcel label') : trf('Print {0} parcel labels', count)}
        disabled={pdf.busy}
        onPress={labels}
      />
      <Words>{tr('Each label has a code that opens this lorry receipt.')}</Words>
    </Card>
  )
}
