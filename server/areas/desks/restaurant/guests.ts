/*
 * Serves the menu page of a table to guests and takes their orders and their calls for the bill.
 * The address names the shop, the table and a secret, and both requests check that secret before
 * they show or change anything. Each one first waits for the reader, whose language the page uses,
 * and then returns a function that does the rest without waiting.
 */
import { z } from 'zod'
import { readerOf } from '#server/core/parties/reader'
import { askForBill } from '#server/core/restaurant/billCalls'
import { orderAsGuest, orderAt } from '#server/core/restaurant/guestMenu'
import { closedMenu, guestMenuPage, guestThanks } from '#server/core/restaurant/guestPage'
import { opensTable } from '#server/core/restaurant/tableCodes'
import { area } from '#server/frame/area'
import { Refusal } from '#server/frame/refusal'

/**
 * Any field besides these three is taken as a product id with a count of one or two digits, so 0
 * to 99.
 */
const sent = z
  .object({
    bill: z.string().optional(),
    press: z
      .string()
      .regex(/^[\w-]{12}$/)
      .optional(),
    note: z.string().trim().max(200).optional(),
  })
  .catchall(z.string().regex(/^\d{1,2}$/))

/** Whoever holds the code of a table reads the menu and orders there. */
export const answers = area({
  pages: {
    'GET /menu/{shop}/{table}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params } = call
          const shop = house.shop(params.shop)
          const { table, secret } = params
          return opensTable(shop, table, secret)
            ? guestMenuPage(shop, table, reader)
            : closedMenu(reader)
        }
      },
    },
    'POST /menu/{shop}/{table}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params, body } = call
          const shop = house.shop(params.shop)
          const { table, secret } = params
          if (!opensTable(shop, table, secret)) return closedMenu(reader)
          const { bill, press, note = '', ...counts } = body(sent)
          // A call for the bill comes before everything else in the form: counts sent with it are
          // not ordered. Without an open order the guest is thanked just the same.
          if (bill) {
            const order = orderAt(shop, table)
            if (order) askForBill(shop, order.id)
            return guestThanks(shop, table, reader.tr('The staff will bring your bill.'), reader)
          }
          // Without the key of a press nothing is ordered, and the menu is shown again.
          if (!press) return guestMenuPage(shop, table, reader)
          // Leaves out what was not picked: counts of 2 and 0 give a map with only the first dish.
          const chosen = new Map(
            Object.entries(counts).flatMap(([id, count]): [string, number][] =>
              Number(count) > 0 ? [[id, Number(count)]] : [],
            ),
          )
          try {
            orderAsGuest(shop, table, { chosen, note: note || null, press })
          } catch (error) {
            // Only a refusal is for the guest, who gets the menu back with the picks, the note and
            // the reason. Any other error goes on up.
            if (!(error instanceof Refusal)) throw error
            return guestMenuPage(shop, table, reader, { chosen, note, refusal: error })
          }
          const taken = reader.tr('Your order is with the staff. They confirm it in a moment.')
          return guestThanks(shop, table, taken, reader)
        }
      },
    },
  },
})
