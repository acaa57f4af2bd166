/*
 * Makes a receipt on the server for a payment and hands it on, as a shared PDF or through
 * WhatsApp. Both ways create the receipt first and run under one booking, with a step for each
 * payment. When WhatsApp is not connected, sending falls back to sharing.
 */
import { isNotConnected, sendReceiptWhatsApp } from '#/growth/client'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { createReceipt, receiptPdfSource } from '../delivery/client'
import { downloadAndShare } from '../files/shareFiles'

/** The receipts of payments, by their ids on the server. */
export function useReceipts(invoiceId: string) {
  const { busy, book } = useBooking({
    form: `receipts of ${invoiceId}`,
    why: (error) => errorText(error, tr('Check your connection and try again.')),
  })

  async function share(paymentId: string): Promise<void> {
    const result = await book(
      async (keyed) => {
        // The receipt has to exist first, since its id is needed for both the PDF's address and
        // the file name.
        const { id } = await createReceipt(paymentId, keyed)
        const { url, headers } = await receiptPdfSource(id, 'A5')
        return downloadAndShare(url, headers, `receipt-${id.slice(0, 8)}.pdf`)
      },
      { step: `share ${paymentId}`, failed: tr('No receipt yet') },
    )
    // No result means that the booking failed, which has its own title above; only a failed share
    // is told here.
    if (!result || result.ok) return
    const why = result.detail || tr('This phone has nothing to share with.')
    alert(tr('Could not share the receipt'), why)
  }

  /** From the shop's own number, else as a file that the user sends. */
  async function whatsapp(paymentId: string): Promise<void> {
    // Set by the failure handler and read after the booking, so that sharing starts once the first
    // booking has ended.
    let hasNumber = true
    const isSent = await book(
      async (keyed) => sendReceiptWhatsApp((await createReceipt(paymentId, keyed)).id, keyed),
      {
        step: `whatsapp ${paymentId}`,
        failed: (why, error) => {
          hasNumber = !isNotConnected(error)
          if (hasNumber) alert(tr('Receipt not sent'), why)
        },
      },
    )
    if (isSent) {
      alert(tr('Receipt sent'), tr('Sent on WhatsApp from your business number, PDF attached.'))
    } else if (!hasNumber) await share(paymentId)
  }
  return { busy, share, whatsapp }
}
