/*
 * Makes a receipt for a payment and sends it on, as a shared PDF or over WhatsApp. Both ways first
 * create the receipt from the payment's server id, and tell the user of failures in an alert.
 */
import { isNotConnected, sendReceiptWhatsApp } from '#/growth/client'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { createReceipt, receiptPdfSource } from '../delivery/client'
import { downloadAndShare } from '../files/shareFiles'
import { tellNotSent } from '../share/notSent'

const whyOf = (error: unknown): string =>
  (error instanceof Error && error.message) || tr('Check your connection and try again.')

/** By the payment's id on the server. */
export async function shareReceipt(paymentId: string): Promise<void> {
  try {
    const { id } = await createReceipt(paymentId)
    const { url, headers } = await receiptPdfSource(id, 'A5')
    const result = await downloadAndShare(url, headers, `receipt-${id.slice(0, 8)}.pdf`)
    // Sharing reports its failure in the result instead of throwing, so it gets its own title
    // here; errors thrown on the way land in the catch.
    if (result.ok) return
    const why = result.detail || tr('This phone has nothing to share with.')
    alert(tr('Could not share the receipt'), why)
  } catch (error) {
    alert(tr('No receipt yet'), whyOf(error))
  }
}

/** From the shop's own number, else as a file that the user sends. */
export async function whatsappReceipt(paymentId: string): Promise<void> {
  try {
    await sendReceiptWhatsApp((await createReceipt(paymentId)).id)
    alert(tr('Receipt sent'), tr('Sent on WhatsApp from your business number, PDF attached.'))
  } catch (error) {
    // Without a connected number, sharing starts over from the payment's id and tells its own
    // failures.
    if (isNotConnected(error)) await shareReceipt(paymentId)
    else tellNotSent(tr('Receipt not sent'), error)
  }
}
