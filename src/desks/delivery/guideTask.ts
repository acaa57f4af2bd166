import { GuideSaveError } from '#/assistant/rules/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import { tr } from '#/i18n/tr'
import { createDelivery } from './client'
import { cleanQty } from './rules/days'
import { EVERY_DAY_RHYTHM, rhythmBody } from './rules/rhythm'

export const deliveryTasks: GuideTasks<'delivery_customer_new'> = {
  delivery_customer_new: {
    async save({ party, lines }, { online, keyed }) {
      if (!online) throw new GuideSaveError(tr('This needs the internet. Nothing was saved.'))
      if (!party) throw new GuideSaveError(tr('Say who it is for.'))
      const line = lines?.find(({ match }) => match)
      const quantity = cleanQty(line?.quantity ?? '')
      if (!line?.match || quantity === null || quantity === '0') {
        throw new GuideSaveError(tr('Say the item and how much a day.'), { needsForm: true })
      }
      const subscription = {
        contactId: party.contactId,
        productId: line.match.productId,
        quantity,
        ...rhythmBody(EVERY_DAY_RHYTHM),
        route: null,
        routeOrder: 0,
        note: null,
        tracksCans: false,
      }
      await createDelivery(subscription, keyed)
      return { name: party.name, queued: false }
    },
    screen: () => ({ name: 'delivery' }),
  },
}
