/*
 * Prepares what is printed or sent about an order: slips for the kitchen and the box, and a
 * WhatsApp message for the customer. It reads the shop's name and looks the customer up in the
 * phone's database, as the phone number comes from there. The two actions build their text when
 * pressed and report their own failures in an alert, so callers need not wait for them.
 */
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { waLink, waNumber } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { printSlipHtml } from '#/sell/issued/files/printFiles'
import { orderReadyText } from '#/sell/issued/rules/orderReady'
import { useBusiness } from '#/settings/business/useBusiness'
import { eq, or } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import type { DocLineRow } from '#/documents/rules/docLine'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { SalesOrder } from '#/documents/orders/client'
import { orderSlipHtml } from '#/documents/orders/parts/orderSlipHtml'
import { customerOf } from '../rules/orderDoc'

/**
 * A function and not a constant, so the words are looked up in the language in use when the slip
 * is printed.
 */
const slipWords = () => ({
  kitchen: tr('Kitchen slip'),
  box: tr('Box slip'),
  order: tr('Order'),
  deliverBy: tr('Deliver by'),
  customer: tr('Customer'),
  message: tr('Message on the cake / box'),
  notes: tr('Notes'),
})

/**
 * "1.5" and "KGS" give "1.5 KGS"; without a unit no space trails behind.
 */
export const quantityText = ({ qty, unit }: DocLineRow): string =>
  [qty, unit].filter(Boolean).join(' ')

/** What the kitchen, the box and the customer are told of an order. */
export function useOrderMessages(order: SalesOrder, rows: readonly DocLineRow[]) {
  const business = useBusiness()
  const shop = business?.tradeName || business?.legalName || ''
  const { contactId, deliveryDueDate, balancePaise = 0 } = order
  // A phone that was opened a moment ago still reads its customers.
  const id = contactId ?? ''
  // The contact id may be the phone's own or the server's, so both columns are tried.
  const [customer] =
    useQuery(() => customers.query(or(eq('id', id), eq('server_id', id))), [id], ['phone']) ?? []
  const phone = customer?.phone ?? null
  const dayText = deliveryDueDate ? fmtDay(deliveryDueDate) : null

  async function printSlip(kind: 'kitchen' | 'box'): Promise<void> {
    // Trade fields can hold other kinds of values; only a text is printed as the message.
    const message = order.tradeFields?.['orderMessage']
    const slip = {
      shop,
      orderNumber: order.orderNumber,
      customerName: order.customerName,
      customerPhone: phone,
      deliverBy: dayText,
      notes: order.notes,
      message: typeof message === 'string' ? message : null,
      // "Without egg" is for whoever makes it.
      lines: rows.map((row) => ({
        name: [row.name, row.description].filter(Boolean).join(' - '),
        qty: quantityText(row),
      })),
    }
    const result = await printSlipHtml(orderSlipHtml(slip, kind, slipWords()))
    if (result.ok) return
    // A detail is read only for "failed"; any other reason is told as a phone that cannot print.
    const why =
      result.reason === 'failed' ? (result.detail ?? '') : tr('This phone cannot print here.')
    alert(tr('Could not print the slip'), why)
  }

  async function sayReady(): Promise<void> {
    // `readyDay` is cut to its date, "2026-12-24T10:00:00Z" to "2026-12-24", the plain form beside
    // `today`; `readyDayText` is the one people read. Nothing left to pay gives a null balance.
    const text = orderReadyText(
      {
        customer: customerOf(order),
        goods: order.itemName,
        number: order.orderNumber ?? '',
        balanceText: balancePaise > 0 ? formatPaise(balancePaise) : null,
        readyDay: deliveryDueDate?.slice(0, 10),
        readyDayText: dayText,
        today: indiaDay(),
        shop,
      },
      {
        // An order may have no item name, so each sentence has a form without the goods.
        ready: (customer, goods, number) =>
          goods
            ? trf('Namaste {0}, your {1} (order {2}) is ready for pickup.', customer, goods, number)
            : trf('Namaste {0}, your order {1} is ready for pickup.', customer, number),
        soon: (customer, goods, number, day) =>
          goods
            ? trf(
                'Namaste {0}, your {1} (order {2}) will be ready on {3}.',
                customer,
                goods,
                number,
                day,
              )
            : trf('Namaste {0}, your order {1} will be ready on {2}.', customer, number, day),
        balance: (balance) => trf('Balance to pay: {0}.', balance),
        thanks: (name) => trf('Thank you — {0}', name),
      },
    )
    await openLink(waLink(phone, text)).catch(() =>
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
    )
  }
  const hasNumber = waNumber(phone) !== null
  // While the contact's record is not found, `isLookingUp` keeps the page from saying that no
  // number is saved.
  return { hasNumber, isLookingUp: Boolean(contactId) && !customer, printSlip, sayReady }
}
