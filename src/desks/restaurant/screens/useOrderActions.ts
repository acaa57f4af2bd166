/*
 * Gives the order screen its actions, together with a busy flag and the message to show. Most
 * actions pass through one wrapper, which clears the old message, does the work and shows whatever
 * text comes back. Sending and accepting dishes first make the tickets in the records and then
 * hand them to the printers, so a printer that fails does not undo a ticket.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { tableBillText, waLink } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { chargeToRoom } from '../bills/closeOnServer'
import type { PricedOrder } from '../bills/priceOrder'
import { addDish, addDishes, type NewDish } from '../orders/dishes'
import { orderExtras } from '../orders/extras'
import { markBillPrinted, setGuestFlag } from '../orders/orderFacts'
import { syncSoon } from '../orders/syncSoon'
import { acceptGuestOrder, sendKot, type SentKot } from '../orders/tickets'
import type { useCourseMarks } from '../orders/useCourseMarks'
import type { QueuedDish } from '../routes'
import { tellKitchen } from '../sheets/printKots'
import { useStep } from '../sheets/useStep'
import { escposGuestBill } from '../slips/escposGuestBill'
import { guestBill } from '../slips/guestBill'
import { printForStation } from '../slips/printForStation'
import { bringTo } from '../rules/bringTo'

/**
 * Several lines are joined into one message. Nothing, or an empty string, leaves the message
 * blank.
 */
type Said = string | readonly string[] | void

/** What the buttons of an order do, one at a time, and what the last one has to say. */
export function useOrderActions(
  order: RestOrder,
  where: string,
  courses: ReturnType<typeof useCourseMarks>,
) {
  const { busy, run } = useStep()
  const [message, setMessage] = useState('')
  // The message is cleared inside the step and before the work, so text that the work sets itself
  // is not wiped afterwards.
  const act = (work: () => Promise<Said>): Promise<boolean> =>
    run(tr('That did not work'), async () => {
      setMessage('')
      const said = await work()
      if (said) setMessage(typeof said === 'string' ? said : said.join('\n'))
    })

  /** Hands the tickets to the printers; what was marked for a course goes with them. */
  async function print(sent: readonly SentKot[]): Promise<void> {
    // Taken before the marks are cleared on the next line, because the printed tickets still need
    // them.
    const { marks } = courses
    courses.clear(sent.flatMap(({ items }) => items.map(({ id }) => id)))
    // As it was saved last: it may have been typed a moment before the dishes went.
    const { flag } = (await orderExtras())[order.id] ?? {}
    // A dish that comes on another one takes that dish's course: with comesOn 'd1' the mark of
    // 'd1' is read, not its own.
    const courseOf = ({ id, comesOn }: RestItem) => marks[comesOn ?? id]?.course ?? null
    // Not awaited, so the buttons are not held up by a slow printer. What it has to say arrives
    // later through setMessage.
    tellKitchen(sent, where, setMessage, flag || null, courseOf).catch(() => {
      // The board has the tickets all the same.
    })
  }

  return {
    busy,
    message,
    send: (dishes: readonly RestItem[]) =>
      act(async () => print(await sendKot(order, new Set(dishes.map(({ id }) => id))))),
    accept: () => act(async () => print(await acceptGuestOrder(order))),
    add: (dishes: readonly NewDish[]) => act(() => addDishes(order, dishes)),
    addQueued: ({ productId, name, quantity }: QueuedDish) =>
      act(async () => {
        // The queued dish carries the server's id, so the product is looked up by that and not by
        // the local id. If this phone lacks it, the throw ends the step before anything is added.
        const [product] = await products.query(eq('server_id', productId)).fetch()
        if (!product) throw new Error(trf('Not found: {0}', name))
        await addDish(order, product, quantity)
      }),
    // Runs outside the wrapper, so saving a note neither makes the buttons busy nor clears the
    // message. Sync is asked for only after the save has worked, and a failure is passed over
    // silently.
    saveFlag: (flag: string) => void setGuestFlag(order, flag).then(syncSoon, () => undefined),
    printBill: (priced: PricedOrder) =>
      act(async () => {
        const bill = await guestBill(priced, where)
        const { said } = await printForStation({
          stationId: null,
          // A function and not finished bytes, because the layout depends on the paper width,
          // which is passed in at printing.
          bytes: (paperMm) => escposGuestBill({ ...bill, bringTo: bringTo(order) }, paperMm),
          label: tr('Bill'),
        })
        // Comes after printing: if that throws, the order is not marked as printed.
        await markBillPrinted(order)
        return said
      }),
    messageBill: (priced: PricedOrder) =>
      act(async () => {
        const text = tableBillText(await guestBill(priced, where), formatPaise, {
          bill: tr('Bill'),
          subtotal: tr('Dishes'),
          discount: tr('Discount'),
          service: tr('Service charge'),
          gst: tr('GST'),
          roundOff: tr('Round off'),
          total: tr('Total'),
          thanks: tr('Thank you'),
        })
        // Caught here so that a link that does not open gives its own alert and not the wrapper's
        // general failure.
        await openLink(waLink(order.customerPhone, text)).catch(() =>
          alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
        )
      }),
    // The value that the server call resolves to fills the {0} in the message.
    chargeRoom: (stayId: string) =>
      act(async () =>
        trf(
          'Charged to stay {0}. The dishes are on its checkout bill.',
          await chargeToRoom(order.id, stayId),
        ),
      ),
  }
}

export type OrderActions = ReturnType<typeof useOrderActions>
