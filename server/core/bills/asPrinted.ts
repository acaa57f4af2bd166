import { z } from 'zod'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Business } from '../business'
import { deliver } from '../outbox'
import type { Bill } from './bills'

const REGISTRATIONS = ['regular', 'composition', 'unregistered', 'sez', 'government'] as const

const said = z.string().nullable()

/** The seller as the paper names it that a phone printed without a connection. */
export const soldBy = z.object({
  tradeName: said,
  legalName: said,
  gstin: said,
  stateCode: said,
  address: said,
  registrationType: said,
  gstRegisteredOn: said,
})

export type SoldBy = z.output<typeof soldBy>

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
  }
}

/**
 * The books follow the paper. Where the shop bills otherwise by now, its owner has to know: the buyer
 * may need another bill.
 */
export function tellOfChange(shop: Shop, printed: Bill, asNow: Bill): void {
  const isSame =
    printed.documentType === asNow.documentType &&
    printed.sellerSnapshot['gstin'] === asNow.sellerSnapshot['gstin'] &&
    printed.sellerSnapshot['stateCode'] === asNow.sellerSnapshot['stateCode']
  if (isSame) return
  const owners = shop.rows<{ address: string }>(
    `SELECT coalesce(email, phone, name) AS address FROM users
     JOIN members ON members.user_id = users.id
     WHERE members.business_id = :business AND members.role = 'owner'`,
  )
  const kind = printed.documentType === 'TAX_INVOICE' ? 'a tax invoice' : 'a bill of supply'
  for (const { address } of owners) {
    deliver(
      address,
      `Bill ${printed.invoiceNumber} of ${formatPaise(printed.totalPaise)} was printed as ${kind} before its phone knew how the shop bills now. It stands in the books as printed.`,
    )
  }
}
