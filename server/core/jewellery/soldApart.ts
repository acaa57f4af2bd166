import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { giveBackSold } from '../bills/outOnChallan'
import { challans } from '../challans/challans'
import { codeOf, tagNosOf, tags } from './tags'

/** A piece that is out with a challan is sold on a bill that was not made of it. One with a serial number is back by now. */
export function settleChallan(shop: Shop, tagId: string, bill: Saved<Bill>): void {
  const tag = tags(shop).find(tagId)
  if (!tag) return
  const where = { contactId: bill.contactId, status: 'DISPATCHED', receivedBackAt: null } as const
  for (const challan of challans(shop).list({ where })) {
    const lines = challan.lines.filter(({ serialNumbers }) => !serialNumbers?.length)
    if (challan.invoiceId === bill.id || !tagNosOf(lines).includes(codeOf(tag.tagNo))) continue
    giveBackSold(shop, challan, { productId: tag.productId, billNumber: bill.invoiceNumber })
  }
}
