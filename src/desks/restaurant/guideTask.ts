/*
 * Carries out a spoken table order: save adds the dishes to the open order, and form opens that
 * order with the dishes that were matched. Both get them from tableQueueOf, which drops lines
 * without a match, and save refuses to go on if any were dropped.
 */
import { GuideSaveError } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { tr, trf } from '#/i18n/tr'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { eq } from '#/store/clauses'
import { restOrders } from '#/store/database'
import { addDishes, type NewDish } from './orders/dishes'
import type { QueuedDish } from './routes'
import { isOpen } from './rules/statuses'

const forForm = (sentence: string) => new GuideSaveError(sentence, { needsForm: true })

/** The dishes that were said, as far as the shop has them. */
export const tableQueueOf = ({ lines }: PreparedTask<'table_order'>): QueuedDish[] =>
  (lines ?? []).flatMap(({ match, quantity }) =>
    match ? { productId: match.productId, name: match.name, quantity: quantity.trim() } : [],
  )

/**
 * Throws when the phone does not have the product, before addDishes has been called.
 */
async function dishOf({ productId, name, quantity }: QueuedDish): Promise<NewDish> {
  const product = await findLocalProduct(productId)
  if (!product) throw forForm(trf('Not found: {0}', name))
  return { product, qty: quantity }
}

export const restaurantTasks: GuideTasks<'table_order'> = {
  table_order: {
    /** Adds all that was said, or nothing. The kitchen has it when the staff send the ticket. */
    async save(prepared, orderId, { online }) {
      // Without an orderId nothing is looked up, and the test below treats it like a closed order.
      const [order] = orderId ? await restOrders.query(eq('id', orderId)).fetch() : []
      if (!order || !isOpen(order.status)) {
        throw new GuideSaveError(
          tr('No order is open on this table. Seat it on Tables, then ask again.'),
        )
      }
      const queue = tableQueueOf(prepared)
      // A shorter queue means that a line had no match: of three dishes said and two found, 2 < 3
      // throws and none is added. No lines at all ends here too.
      if (queue.length === 0 || queue.length < (prepared.lines?.length ?? 0)) {
        throw forForm(tr('Some dishes were not found. Open the table to add them.'))
      }
      // All products are found before the first row is written, so one missing dish stops the
      // rest.
      await addDishes(order, await Promise.all(queue.map(dishOf)))
      return { name: String(prepared.values.table ?? ''), queued: !online }
    },
    screen: () => ({ name: 'tables' }),
    // Holds only what was matched; the staff add the others on the screen.
    form: (prepared, { orderId }) =>
      orderId ? { name: 'runningOrder', orderId, queued: tableQueueOf(prepared) } : null,
  },
}
