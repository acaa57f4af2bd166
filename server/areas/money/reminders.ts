/*
 * Answers for payment reminders: the rules they follow, the queue of those due, and checking,
 * sending or cancelling them. The queue is cut down to the customers the member may see before
 * anything is counted or paged. The work on the reminders themselves is done in the core, to which
 * the answers hand the shop.
 */
import type { DueReminderPage, ReminderStatus } from '#/money/reminders/client'
import {
  cancelReminder,
  dueReminders,
  evaluateReminders,
  sendDueReminders,
} from '../../core/reminders/dueReminders'
import { originOf } from '../../core/documents/originOf'
import { preferencesOf } from '../../core/messages/preferences'
import { noteOrigin } from '../../core/messages/settings'
import { seesParty } from '../../core/parties/parties'
import { MOST_A_DAY, rulesInput, rulesOf, saveRules } from '../../core/reminders/rules'
import { area } from '../../frame/area'
import { pageOf } from '../../frame/pages'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * The counts are made from this list, so a status without reminders still shows 0, and one left
 * out here would have no count.
 */
const STATUSES: readonly ReminderStatus[] = ['QUEUED', 'SKIPPED', 'SENT', 'CANCELLED']

/**
 * Filters by status before paging, but counts over all that the member sees. With 3 queued and 2
 * sent, `status=SENT` gives 2 items, while the counts stay QUEUED 3, SENT 2 and 0 for the others.
 */
function queue(shop: Shop, query: Record<string, string | undefined>): DueReminderPage {
  const sees = seesParty(shop)
  const all = dueReminders(shop)
    .list({ newestFirst: true })
    .filter(({ contactId }) => sees(contactId))
  // A status that no reminder has gives an empty page, not a refusal.
  const wanted = query.status ? all.filter(({ status }) => status === query.status) : all
  const { items, pagination } = pageOf(query, wanted, 20)
  const counts = Object.fromEntries(
    STATUSES.map((status) => [status, all.filter((one) => one.status === status).length]),
  )
  return { items, counts, meta: pagination }
}

export const answers = area({
  answers: {
    'GET /payment-reminders/rules': may('payments.read', ({ shop }) => {
      // Picked out one by one, because the whole preferences are for the owner and admins only,
      // and this answer goes to anyone with `payments.read`. Don't spread the object here.
      const {
        receivableRemindersEnabled,
        customerReminderConsentRequired,
        quietHoursStart,
        quietHoursEnd,
      } = preferencesOf(shop)
      // The daily limit is a constant of the rules, told beside the shop's own choices, and can't
      // be changed through the preferences.
      return {
        rules: rulesOf(shop),
        controls: {
          receivableRemindersEnabled,
          customerReminderConsentRequired,
          quietHoursStart,
          quietHoursEnd,
          maxPerContactPerDay: MOST_A_DAY,
        },
      }
    }),
    'PUT /payment-reminders/rules': only(['owner', 'admin'], ({ shop, body }) =>
      saveRules(shop, body(rulesInput)),
    ),
    'GET /payment-reminders/due': may('payments.read', ({ shop, query }) => queue(shop, query)),
    'POST /payment-reminders/evaluate': may('payments.write', ({ shop, log }) => {
      log({ type: 'REMINDERS_CHECKED', summary: 'checked who is due for a reminder' })
      return evaluateReminders(shop)
    }),
    'POST /payment-reminders/send-due': may('payments.write', (call) => {
      const { shop, log } = call
      // Noted before the sending starts, so that the origin is on record by the time messages are
      // made.
      noteOrigin(shop, originOf(call))
      log({ type: 'REMINDERS_SENT', summary: 'sent the reminders that were due' })
      return sendDueReminders(shop)
    }),
    'POST /payment-reminders/due/{id}/cancel': may('payments.write', ({ shop, params }) =>
      cancelReminder(shop, params.id),
    ),
  },

  deeds: {
    'changed the messages to customers': ['PUT /payment-reminders/rules'],
    'reminded customers who owe money': [
      'POST /payment-reminders/evaluate',
      'POST /payment-reminders/send-due',
    ],
    'stopped a reminder': ['POST /payment-reminders/due/{id}/cancel'],
  },
})
