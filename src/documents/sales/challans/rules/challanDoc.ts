/*
 * Describes a delivery challan in the shared terms of the document screens: a reference for the
 * actions on it and a tag for its status.
 */
import { tr } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import type { DocTag } from '#/ui/doc/Tag'
import type { DeliveryChallan } from '#/documents/sales/client'
import { partyName } from '#/documents/sales/rules/partyName'

export const challanDoc = (challan: DeliveryChallan): DocRef => ({
  kind: 'DELIVERY_CHALLAN',
  id: challan.id,
  number: challan.challanNumber,
  totalPaise: null,
  partyName: partyName(challan.buyerSnapshot),
  contactId: challan.contactId,
})

export function challanTag(status: DeliveryChallan['status']): DocTag {
  // The Record type makes a new status fail to compile until it has a tag here.
  const tags: Record<DeliveryChallan['status'], DocTag> = {
    DRAFT: { label: tr('Draft'), tone: 'wait' },
    DISPATCHED: { label: tr('Dispatched'), tone: 'done' },
    CANCELLED: { label: tr('Cancelled'), tone: 'off' },
  }
  return tags[status]
}
