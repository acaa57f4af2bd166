import { formatPaise } from '#/billing/units'
import type { PayBox } from '#/sell/issued/types'
import { upiLink } from '#/sell/till/rules/upiLink'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business/business'
import { toAskOn } from '../figures/owedInAll'
import { hasUpiCode, isPaidFor, type Printed, printSettingsOf } from '../settings/printSettings'
import { qrCode } from './qrCode'

interface Owed {
  duePaise: number
  number: string
  document?: Printed
}

export interface PaySlip {
  /** For the phone that shows the document. */
  upiUri: string
  upiId: string
  /** For another one. */
  upiBox: PayBox
}

/** What is needed to be paid by UPI; null without a UPI id, or where this document bears no code. */
function payBoxOf(shop: Shop, { duePaise, number, document = 'INVOICE' }: Owed): PaySlip | null {
  const settings = printSettingsOf(shop)
  const { bankUpiId, upiPayeeName } = settings
  if (!bankUpiId || duePaise <= 0 || !hasUpiCode(settings, document)) return null
  const { tradeName, legalName } = businessOf(shop)
  const payee = upiPayeeName || tradeName || legalName
  // Slips read the sum out of the link, and know it by its two decimals.
  const rupees = Math.floor(duePaise / 100)
  const amount = `${rupees}.${String(duePaise % 100).padStart(2, '0')}`
  const upiUri = upiLink(bankUpiId, payee, duePaise, number).replace(/&am=[^&]*/, `&am=${amount}`)
  const lines = [`Scan to pay ${formatPaise(duePaise)}`, bankUpiId]
  return { upiUri, upiId: bankUpiId, upiBox: { qr: qrCode(upiUri), lines } }
}

/** What a bill's paper and screen need to be paid by UPI; nothing when nothing is owed. */
export function upiSlip(shop: Shop, bill: Saved<Bill>) {
  const { invoiceNumber, status } = bill
  const duePaise = status === 'ISSUED' ? toAskOn(shop, bill) : 0
  return payBoxOf(shop, { duePaise, number: invoiceNumber ?? '' }) ?? { upiBox: null }
}

/** By what another document is paid, or a sample of one. */
export const paySlipOn = (shop: Shop, document: string, duePaise: number, number = 'SAMPLE') =>
  isPaidFor(document) ? payBoxOf(shop, { duePaise, number, document }) : null
