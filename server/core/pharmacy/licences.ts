import { indiaDay } from '#/billing/indiaDay'
import { buyerLicenceOf, buyerLicenceState } from '#/sell/bill/rules/buyerLicence'
import type { Shop } from '../../frame/shop'
import { textOf } from '../books/bills'
import { contacts } from '../parties/parties'
import type { PurchaseBill } from '../purchases/bills'

/**
 * The drug licence of a party, for the documents that are made with it: registers are kept for years, and the party may
 * have another one by then, or none.
 */
export const licenceOf = (party: { tradeFields?: unknown } | null | undefined): string | null =>
  buyerLicenceOf(party?.tradeFields)?.no ?? null

/** The same of a buyer who sells medicines too, if it held on the day. */
export function licenceOn(
  party: { tradeFields?: unknown } | null | undefined,
  day: string,
): string | null {
  const licence = buyerLicenceOf(party?.tradeFields)
  return buyerLicenceState(licence, day) === 'ok' ? (licence?.no ?? null) : null
}

/** By what a distributor brought medicines. */
export const supplierLicenceOf = (
  { whole }: Shop,
  { contactId, vendorLicenceNo }: Pick<PurchaseBill, 'contactId' | 'vendorLicenceNo'>,
): string | null =>
  vendorLicenceNo ?? (contactId ? licenceOf(contacts(whole).find(contactId)) : null)

interface Sold {
  contactId: string
  invoiceDate: string
  buyerSnapshot: Readonly<Record<string, unknown>>
}

/** By what a bill was sold to whoever sells medicines too; what was typed only later counts as well. */
export const licenceOnBill = (
  { whole }: Shop,
  { contactId, invoiceDate, buyerSnapshot }: Sold,
): string | null =>
  textOf(buyerSnapshot['drugLicenceNo']) ??
  licenceOn(contacts(whole).find(contactId), indiaDay(invoiceDate))
