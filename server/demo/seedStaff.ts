/*
 * Adds staff to a shop whose industry has names listed, sets what they earn, and issues a bill for
 * work done by each when there is a service and the customer is known.
 */
import { createDraft, issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { addPerson } from '../core/commission/people'
import { setRate } from '../core/commission/rates'
import { services } from '../core/items/items'
import { STAFF } from '../core/jobs/staff/staffSheet'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

const NAMES: Readonly<Record<string, readonly string[]>> = {
  automobile: ['Ravi', 'Imran'],
  services: ['Kavita', 'Meena'],
}

/** Who does the work, what it earns them, and a bill with the work of each. */
export function seedStaff(shop: Shop): void {
  const work = services(shop).list()
  const customer = contacts(shop).first({ displayName: 'Sunita Shah' })
  for (const [at, name] of (NAMES[businessOf(shop).industryType] ?? []).entries()) {
    const { id: personId } = addPerson(shop, 'staffMember', { name })
    // The first person gets a rate of their own, 12 percent; the second pass sets 8 percent
    // without naming a person.
    setRate(shop, STAFF, at === 0 ? { personId, rateBps: 1200 } : { rateBps: 800 })
    // Services are handed out in turn and start over when they run short. With no services the
    // index is not a number, so nothing is found and the bill is skipped.
    const done = work[at % work.length]
    if (!done || !customer) continue
    const bill = createDraft(shop, {
      contactId: customer.id,
      invoiceDate: new Date(shop.db.now()).toISOString(),
      lines: [{ serviceItemId: done.id, quantity: '1', tradeFields: { doneBy: name } }],
    })
    issueBill(shop, bill.id)
  }
}
