import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { editLockOf, placeAsEdited } from '../bills/edit'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { contacts } from '../parties/parties'
import type { Alert } from './alerts'

/**
 * Most customers stay as they are: only bills of the others are read. One that was printed without a signal may have
 * come after its customer was put right. Those who bought without a name have thousands, all where the shop is.
 */
const BILLED_ELSEWHERE = `${WITH_BILLS}
  SELECT bill.id FROM bill
  JOIN records AS party ON party.id = bill.contactId AND party.business_id = :business
    AND party.kind = 'contact' AND party.updated_at > min(bill.day, bill.createdAt)
  JOIN records AS own ON own.id = bill.id AND own.business_id = :business AND own.kind = 'invoice'
  WHERE own.data ->> '$.buyerSnapshot.stateCode' IS NOT party.data ->> '$.stateCode'
    OR own.data ->> '$.buyerSnapshot.gstin' IS NOT party.data ->> '$.gstin'
    OR own.data ->> '$.isPlaceRead' AND own.data ->> '$.placeOfSupplyStateCode' IS NOT coalesce(
      substr(party.data ->> '$.gstin', 1, 2), party.data ->> '$.stateCode',
      own.data ->> '$.sellerSnapshot.stateCode')
  ORDER BY bill.day, bill.createdAt`

/** One with a note on it keeps the tax that the note has: whoever saves it again is refused. */
const isTaxedElsewhere = (shop: Shop, bill: Saved<Bill>): boolean =>
  bill.totalTaxPaise > 0 &&
  bill.creditedPaise === 0 &&
  bill.debitedPaise === 0 &&
  placeAsEdited(shop, bill) !== bill.placeOfSupplyStateCode &&
  editLockOf(shop, bill).editable

/** What is typed for a large sale says nothing of an earlier one, which named no place and was taxed here. */
const isOfNoPlace = ({ buyerSnapshot: buyer }: Bill, gstin: unknown): boolean =>
  !gstin && !buyer['stateCode'] && !formatAddress(buyer['billingAddress'])

/**
 * A state that is put right with the customer changes no finished bill: he may have moved since. Only people know, and
 * after this month the bill keeps its tax.
 */
export function billedInOtherState(shop: Shop): Alert[] {
  const today = indiaDay(shop.db.now())
  const days = { from: `${today.slice(0, 7)}-01`, to: today }
  const found = shop
    .rows<{ id: string }>(BILLED_ELSEWHERE, valuesOf(days))
    .flatMap(({ id }) => bills(shop).find(id) ?? [])
    .filter(
      (bill) =>
        !isOfNoPlace(bill, contacts(shop.whole).get(bill.contactId).gstin) &&
        isTaxedElsewhere(shop.whole, bill),
    )
  return [...Map.groupBy(found, ({ contactId }) => contactId)].map(([contactId, billed]) => {
    const { displayName, stateCode, updatedAt } = contacts(shop.whole).get(contactId)
    const numbers = billed.map(({ invoiceNumber }) => invoiceNumber).join(', ')
    return {
      id: `state-${contactId}-${stateCode}`,
      category: 'GST',
      userId: null,
      title: `${displayName} is in another state now`,
      body: `${numbers}: the GST is still that of the old state. If it was typed wrong, open the bill this month, press Edit and save it.`,
      createdAt: updatedAt,
      scheduledFor: null,
      resourceType: 'invoice',
      resourceId: billed[0]?.id ?? null,
    }
  })
}
