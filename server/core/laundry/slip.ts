import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { deskSlip } from '../papers/deskSlip'
import { phoneOf } from '../parties/phones'
import { bags } from './bags'

const amount = (paise: number): string | null => (paise > 0 ? formatPaise(paise) : null)

/** What the customer brings back for the bag. */
export function laundrySlip(shop: Shop, id: string): Response {
  const bag = bags(shop).get(id)
  const { address, pickup, delivery, dueOn } = bag
  return deskSlip(shop, 'Laundry slip', [
    ['Tag', bag.tagNo],
    ['Number', bag.number],
    ['Taken in', dayDigits(bag.receivedOn)],
    ['Ready by', dueOn && dayDigits(dueOn)],
    [
      'Customer',
      [bag.customerName, phoneOf(shop.whole, bag.customerPhone, bag.contactId)]
        .filter(Boolean)
        .join(', '),
    ],
    ['Address', pickup || delivery ? address : null],
    ...bag.lines.map(
      ({ item, quantity, amountPaise }) =>
        [`${item} × ${quantity}`, formatPaise(amountPaise)] as const,
    ),
    ['Express surcharge', amount(bag.expressPaise)],
    ['Pickup and delivery', amount(bag.handlingPaise)],
    [chargesGst(shop) ? 'Total, GST included' : 'Total', formatPaise(bag.totalPaise)],
    ['Note', bag.notes],
  ])
}
