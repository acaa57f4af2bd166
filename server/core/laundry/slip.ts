/*
 * Prints the slip for one laundry bag as rows of label and value. The sums come from the stored
 * bag and are not priced again, so a reprint shows the prices of intake.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { deskSlip } from '../papers/deskSlip'
import { phoneOf } from '../parties/phones'
import { bags } from './bags'

/**
 * Turns a charge of zero into null, so that the row carries no amount instead of a printed zero.
 */
const amount = (paise: number): string | null => (paise > 0 ? formatPaise(paise) : null)

/** What the customer brings back for the bag. */
export function laundrySlip(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const bag = bags(shop).get(id)
  const { address, pickup, delivery } = bag
  // The address has a value just when somebody has to drive there. Name and phone are joined after
  // empty ones are dropped, which avoids a stray comma. The total is labelled by whether the shop
  // charges GST now.
  return deskSlip(shop, tr('Laundry slip'), [
    [tr('Tag'), bag.tagNo],
    [tr('Number'), bag.number],
    [tr('Taken in'), dayDigits(bag.receivedOn)],
    [
      tr('Customer'),
      [bag.customerName, phoneOf(shop.whole, bag.customerPhone, bag.contactId)]
        .filter(Boolean)
        .join(', '),
    ],
    [tr('Address'), pickup || delivery ? address : null],
    ...bag.lines.map(
      ({ item, quantity, amountPaise }) =>
        [`${item} × ${quantity}`, formatPaise(amountPaise)] as const,
    ),
    [tr('Express surcharge'), amount(bag.expressPaise)],
    [tr('Pickup and delivery'), amount(bag.handlingPaise)],
    [chargesGst(shop) ? tr('Total, GST included') : tr('Total'), formatPaise(bag.totalPaise)],
    [tr('Note'), bag.notes],
  ])
}
