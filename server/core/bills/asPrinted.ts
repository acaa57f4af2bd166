import { billRoundOffPaise } from '#/billing/computeBill'
import { indiaDay } from '#/billing/indiaDay'
import { registrationOn, sellerOn } from '#/billing/sellerProfile'
import { textOf } from '#/billing/textOf'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Business, businessOf } from '../business/business'
import { deliver } from '../alerts/outbox'
import type { Bill } from './bills'
import type { SoldBy } from './soldBy'

const REGISTRATIONS = ['regular', 'composition', 'unregistered', 'sez', 'government'] as const

/** The shop as it was when the paper was printed. What the phone did not know is as it is now. */
export function sellerThen(now: Saved<Business>, then: SoldBy | null | undefined): Saved<Business> {
  if (!then) return now
  const type = then.registrationType?.trim().toLowerCase()
  return {
    ...now,
    ...then,
    legalName: then.legalName ?? now.legalName,
    stateCode: then.stateCode ?? now.stateCode,
    registrationType: REGISTRATIONS.find((each) => each === type) ?? now.registrationType,
    formerSchemes: [],
  }
}

/** Whether a bill was rounded, whatever the shop does by now; null where its figures don't tell. */
export function wasRounded({
  roundOffPaise,
  totalPaise,
}: Pick<Bill, 'roundOffPaise' | 'totalPaise'>): boolean | null {
  if (roundOffPaise !== 0) return true
  // A bill of a few rupees keeps its paise in every shop.
  return billRoundOffPaise(totalPaise) === 0 ? null : false
}

/**
 * Who has changed to the composition scheme, has left it or has left GST sold under the rules of the day, and so did
 * who had no certificate yet, though GST had begun: a correction of the bill neither takes its tax off nor adds one.
 * Null where nothing has changed since.
 */
export function soldUnder(
  shop: Shop,
  { invoiceDate, sellerSnapshot }: Pick<Bill, 'invoiceDate' | 'sellerSnapshot'>,
): SoldBy | null {
  const now = businessOf(shop)
  const registrationType = textOf(sellerSnapshot['registrationType'])
  const asNow = registrationOn(now, indiaDay(invoiceDate)).registrationType
  if (!registrationType || registrationType === asNow) return null
  return {
    tradeName: now.tradeName,
    legalName: now.legalName,
    address: now.address,
    gstin: textOf(sellerSnapshot['gstin']) || null,
    stateCode: textOf(sellerSnapshot['stateCode']) || null,
    registrationType,
    gstRegisteredOn: null,
  }
}

/**
 * The books follow the paper. Where the shop bills otherwise by now, its owner has to know: the buyer
 * may need another bill.
 */
export function tellOfChange(shop: Shop, printed: Bill, isTaxedNow: boolean): void {
  const { gstin, stateCode } = sellerOn(businessOf(shop), indiaDay(printed.invoiceDate))
  const isTaxed = printed.documentType === 'TAX_INVOICE'
  const isSame =
    isTaxed === isTaxedNow &&
    printed.sellerSnapshot['gstin'] === gstin &&
    printed.sellerSnapshot['stateCode'] === stateCode
  if (isSame) return
  const owners = shop.rows<{ address: string }>(
    `SELECT coalesce(email, phone, name) AS address FROM users
     JOIN members ON members.user_id = users.id
     WHERE members.business_id = :business AND members.role = 'owner'`,
  )
  const kind = isTaxed ? 'a tax invoice' : 'a bill of supply'
  for (const { address } of owners) {
    deliver(
      address,
      `Bill ${printed.invoiceNumber} of ${formatPaise(printed.totalPaise)} was printed as ${kind} before its phone knew how the shop bills now. It stands in the books as printed.`,
    )
  }
}
