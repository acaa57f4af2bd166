/*
 * Writes the letter for a failed part and opens the share dialog with it. The business, the
 * supplier and the sale are fetched together, and whatever cannot be fetched becomes null, so the
 * letter is made from the rest. An error in writing or sharing it is shown as an alert, so callers
 * need not catch anything.
 */
import { todayIso } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { getContact } from '#/masters/parties/client'
import { lookupSerial } from '#/masters/stock/inventory/client'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { getBusiness } from '#/store/sync/business'
import { problemText } from '#/ui/page/failures'
import type { WarrantyClaim } from '#/desks/vehicles/client'
import { claimLetterLines } from '#/desks/vehicles/rules/claims'
import { soldOnBill } from './soldEvent'

/** The letter says what is known: a part whose sale cannot be read is still sent back. */
const known = <T>(asked: Promise<T>): Promise<T | null> => asked.catch(() => null)

/** Hands the letter that goes with a failed part to another application. */
export async function shareLetter(claim: WarrantyClaim): Promise<void> {
  const { serialNo, supplierContactId, customerName, replacementSerialNo, notes } = claim
  try {
    // Promise.all fails as soon as one of its promises does, so each request is wrapped in known
    // first. A claim without a supplier sends no request for one.
    const [business, supplier, found] = await Promise.all([
      known(getBusiness()),
      supplierContactId ? known(getContact(supplierContactId)) : null,
      known(lookupSerial(serialNo)),
    ])
    // The answer is a list, so the piece with exactly this serial is picked. Without a match the
    // letter names the part by its serial and leaves out the bill and the day of sale.
    const hit = found?.items.find((one) => one.serialNo === serialNo)
    const lines = claimLetterLines({
      shop: business?.tradeName || business?.legalName || '',
      supplier: supplier?.displayName ?? null,
      item: hit?.product.name ?? serialNo,
      serialNo,
      customerName,
      replacementSerialNo,
      note: notes,
      date: todayIso(),
      soldInvoiceNo: hit ? soldOnBill(hit) : null,
      soldOn: hit?.soldAt ? indiaDay(hit.soldAt) : null,
    })
    await shareText(lines.join('\n'))
  } catch (error) {
    alert(problemText(error))
  }
}
