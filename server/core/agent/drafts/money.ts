/*
 * Prepares drafts about money: reminders to customers who are overdue, and payments that suppliers
 * are due. Nothing is sent or paid here. A customer gets one reminder for all their dues, as its
 * about is the contact, while payments go bill by bill. The order counts, since draftWork takes
 * only the first few new ones in a day.
 */
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { dayLabel } from '#/billing/upcomingRate'
import type { Shop } from '#server/frame/shop'
import { overdueFacts } from '../../messages/facts'
import { whyNotTo } from '../../messages/reach'
import { messageText } from '../../messages/wordings'
import { contacts } from '../../parties/parties'
import { toRemind } from '../../reminders/toRemind'
import { billsToPay } from '../../purchases/payables'
import type { Draft } from './Draft'

/** For whoever is longest overdue, and has not asked to be left alone. */
export function reminders(shop: Shop): Draft[] {
  return toRemind(shop).flatMap((dues) => {
    // Dues that are not overdue yet need no contact, and give no draft.
    const contact = dues.overduePaise > 0 ? contacts(shop).find(dues.contactId) : null
    // Only a wish to be left alone stops the draft. Any other reason lets it through, and the
    // phone may be null.
    if (!contact || whyNotTo(shop, contact, 'whatsapp', false) === 'opted_out') return []
    const { overduePaise: amountPaise, daysLate } = dues
    const customer = contact.displayName
    const message = messageText(shop, 'reminder', 'whatsapp', overdueFacts(shop, dues))
    // The days late are part of the payload, so a waiting reminder differs the next day and
    // followWork brings it up to date.
    return {
      about: contact.id,
      valuePaise: amountPaise,
      summary: `Remind ${customer} of ${formatPaise(amountPaise)}, ${daysLate} days late.`,
      payload: { customer, amountPaise, daysLate, phone: contact.phone ?? null, message },
    }
  })
}

/** What suppliers are to have by today, the longest due first. */
export function payments(shop: Shop): Draft[] {
  const today = indiaDay(shop.db.now())
  // What falls due today is included. Days sort as text, the earliest first.
  return billsToPay(shop)
    .filter(({ day }) => day <= today)
    .toSorted((a, b) => a.day.localeCompare(b.day))
    .map(({ bill, day, paise: amountPaise }) => {
      const { id, vendorName: supplier, billNumber } = bill
      const dueOn = dayLabel(day)
      return {
        about: id,
        valuePaise: amountPaise,
        summary: `Pay ${formatPaise(amountPaise)} to ${supplier}, due on ${dueOn}.`,
        payload: { supplier, billNumber, dueOn, amountPaise },
      }
    })
}
