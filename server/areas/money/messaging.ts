/*
 * Answers what the desks ask about messages to customers: the settings, the wordings, the outbox,
 * one customer's alerts, and reminding many at once. An answer names the right it needs, reads its
 * input through a zod schema and leaves the work to the core functions. Apart from these requests,
 * a job runs each minute for a shop and sends what waits. The two meet in the shop's records: a
 * request notes the origin it came in on, which the job, being given the shop alone, could not
 * know.
 */
import { z } from 'zod'
import { MESSAGE_CHANNELS, MESSAGE_KINDS } from '#/money/messaging/rules/messageKinds'
import type { OutboxItem } from '#/money/messaging/client'
import { alertsReach, setPartyAlerts } from '../../core/messages/partyAlerts'
import { MESSAGE_INDEX, messages } from '../../core/messages/queue'
import { sendWaiting } from '../../core/messages/sendWaiting'
import {
  messagingInput,
  noteOrigin,
  saveMessaging,
  toldMessaging,
} from '../../core/messages/settings'
import { sendTest } from '../../core/messages/testMessage'
import { saveWording, templatesOf, wordingInput } from '../../core/messages/wordings'
import { originOf } from '../../core/documents/originOf'
import { contacts, seesParty } from '../../core/parties/parties'
import { followUp } from '../../core/reminders/followUp'
import { remindAll, remindAllPreview, remindLink } from '../../core/reminders/remindAll'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may, MAY_NOT, only } from '../../frame/rights'
import type { Role, Shop } from '../../frame/shop'

/**
 * The limit counts messages before those of unseen customers drop out, so a member who sees few
 * customers may get fewer than this.
 */
const LAST_MESSAGES = 200

const channel = z.enum(MESSAGE_CHANNELS)
const kindAndChannel = z.object({ kind: z.enum(MESSAGE_KINDS), channel })
/**
 * Bounds one list of ids in a request. An empty list passes.
 */
const ids = z.array(z.string()).max(5000)

/**
 * Needed because reading the settings takes only `billing.share`, which others than these two
 * roles may have. Keep the roles the same as in the PUT answers, or the page would offer what the
 * server refuses.
 */
const mayEdit = (role: Role): boolean => role === 'owner' || role === 'admin'

/**
 * Looks up the contact of a message by its `contactId`, then gives the display name in place of
 * both ids. `documentId` comes straight from the query and may be missing.
 */
function newest(shop: Shop, documentId: string | undefined): OutboxItem[] {
  return messages(shop)
    .list({ where: { documentId }, newestFirst: true, limit: LAST_MESSAGES })
    .flatMap(({ contactId, documentId: _document, ...message }) => {
      const party = contacts(shop).find(contactId)
      // Some members see only their own customers.
      return party ? { ...message, partyName: party.displayName } : []
    })
}

export const answers = area({
  tables: MESSAGE_INDEX,
  // `followUp` goes first, so that whatever it queues can leave in the same minute and need not
  // wait for the next.
  everyMinute: (shop) => {
    followUp(shop)
    sendWaiting(shop)
  },

  answers: {
    'GET /messaging/settings': may('billing.share', ({ shop, user }) =>
      toldMessaging(shop, mayEdit(user.role)),
    ),
    'PUT /messaging/settings': only(['owner', 'admin'], (call) => {
      saveMessaging(call.shop, call.body(messagingInput), originOf(call))
      // `true` needs no `mayEdit` here, as `only` lets nobody but the owner and admins get this
      // far.
      return toldMessaging(call.shop, true)
    }),
    'POST /messaging/test': only(['owner', 'admin'], ({ shop, user, body }) => {
      const wanted = body(kindAndChannel)
      return sendTest(shop, user.id, wanted.kind, wanted.channel)
    }),
    'GET /messaging/templates': may('billing.share', ({ shop }) => ({ items: templatesOf(shop) })),
    'PUT /messaging/templates/{kind}/{channel}': only(
      ['owner', 'admin'],
      ({ shop, params, body }) => {
        // Kind and channel come from the address as plain text, so they pass the same schema as
        // the body of the test message. An unknown one is stopped before the wording is read or
        // saved.
        const at = readInput(kindAndChannel, params)
        saveWording(shop, at.kind, at.channel, body(wordingInput))
      },
    ),

    'POST /messaging/skip': may(['billing.write', 'payments.write'], ({ shop, body, log }) => {
      log({ type: 'MESSAGE_HELD_BACK', summary: 'held back a message' })
      const { what, documentId } = body(z.object({ what: z.string(), documentId: z.string() }))
      shop.records<{ what: string }>('heldBackMessage').put(documentId, { what }, { what })
    }),
    'GET /messaging/parties/{contactId}': may('contacts.read', ({ shop, params }) => ({
      transactionAlerts: alertsReach(shop, contacts(shop).get(params.contactId).id),
    })),
    'PUT /messaging/parties/{contactId}': may('contacts.edit', ({ shop, params, body }) => {
      // The body is read before the contact is looked up, and the id saved under is that of the
      // contact found, not the text from the address.
      const alerts = body(z.object({ transactionAlerts: z.boolean() }))
      setPartyAlerts(shop, contacts(shop).get(params.contactId).id, alerts)
    }),
    'GET /messaging/outbox': may('billing.share', ({ shop, query }) => ({
      items: newest(shop, query.documentId),
    })),

    'GET /messaging/remind-all': may('payments.read', ({ shop }) => remindAllPreview(shop)),
    'POST /messaging/remind-all': may('payments.write', (call) => {
      const { shop, body, log } = call
      // Messages may leave later from `everyMinute`, where there is no call to take an origin
      // from, so it is noted while one is at hand.
      noteOrigin(shop, originOf(call))
      log({ type: 'REMINDERS_QUEUED', summary: 'reminded customers who owe money' })
      // Takes the channels apart from whom to remind: `whom` keeps `contactIds` and `estimateIds`.
      // All three lists must be sent, though each may be empty.
      const { channels, ...whom } = body(
        z.object({ contactIds: ids, estimateIds: ids, channels: z.array(channel) }),
      )
      return remindAll(shop, whom, channels)
    }),
    'POST /messaging/remind-all/link': may('payments.read', (call) => {
      const { shop, body, log } = call
      noteOrigin(shop, originOf(call))
      log({ type: 'REMINDER_PREPARED', summary: 'prepared a reminder' })
      const { contactId } = body(z.object({ contactId: z.string() }))
      // Where only the name is shown, the link would tell the phone number and the dues.
      if (!seesParty(shop)(contactId)) refuse(403, 'NOT_ALLOWED', MAY_NOT)
      return remindLink(shop, contactId)
    }),
  },

  deeds: {
    'changed the messages to customers': [
      'PUT /messaging/settings',
      'POST /messaging/test',
      'PUT /messaging/templates/{kind}/{channel}',
      'PUT /messaging/parties/{contactId}',
    ],
    'stopped a reminder': ['POST /messaging/skip'],
    'reminded customers who owe money': [
      'POST /messaging/remind-all',
      'POST /messaging/remind-all/link',
    ],
  },
})
