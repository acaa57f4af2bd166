/*
 * Saves a new delivery customer, prepared by the assistant, as one daily subscription for each
 * item. It needs a connection and a known party, and checks all lines before the first is written.
 * The lines are then created one after the other, and the names saved so far decide whether a
 * failure is thrown or told as a partial result.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { tr, trf } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { partOfPress } from '#/net/requestHeaders'
import { createDelivery } from './client'
import { cleanQty } from './rules/days'
import { EVERY_DAY_RHYTHM, rhythmBody } from './rules/rhythm'

/** What somebody gets each day. One line that cannot be read stops all of them: nobody would miss it here. */
function dailyOf({ lines }: PreparedTask<'delivery_customer_new'>) {
  // A line without a matched product, or with an amount that is unreadable or zero, becomes null
  // so that it can be counted below.
  const daily = (lines ?? []).map(({ match, quantity }) => {
    const cleaned = cleanQty(quantity)
    return match && cleaned !== null && cleaned !== '0' ? { ...match, quantity: cleaned } : null
  })
  // Three lines with one unreadable give 2 against 3 and are refused; so is an empty list.
  const good = daily.filter((line) => line !== null)
  if (good.length > 0 && good.length === daily.length) return good
  throw new GuideSaveError(tr('Say the item and how much a day.'), { needsForm: true })
}

export const deliveryTasks: GuideTasks<'delivery_customer_new'> = {
  delivery_customer_new: {
    async save(prepared, { online, keyed }) {
      needInternet({ online })
      const { party } = prepared
      if (!party) throw new GuideSaveError(tr('Say who it is for.'))
      const saved: string[] = []
      for (const [at, { productId, name, quantity }] of dailyOf(prepared).entries()) {
        const subscription = {
          contactId: party.contactId,
          productId,
          quantity,
          ...rhythmBody(EVERY_DAY_RHYTHM),
          route: null,
          routeOrder: 0,
          note: null,
          tracksCans: false,
        }
        try {
          await createDelivery(subscription, partOfPress(keyed, at))
        } catch (error) {
          // With nothing saved the plain error says it all. A call without an answer may still
          // have reached the server, so "was not saved" could be untrue, and it is thrown even
          // after earlier successes.
          if (saved.length === 0 || isUnanswered(error)) throw error
          const why = error instanceof Error ? error.message : ''
          // This takes the place of the customer's name in a normal result. With Milk saved and
          // Curd refused it begins "Only Milk. Curd was not saved:".
          const part = trf(
            'Only {0}. {1} was not saved: {2} Add the rest under Delivery.',
            saved.join(', '),
            name,
            why,
          )
          return { name: part, queued: false }
        }
        saved.push(name)
      }
      return { name: party.name, queued: false }
    },
    screen: () => ({ name: 'delivery' }),
  },
}
