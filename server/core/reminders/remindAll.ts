/*
 * Reminds customers with overdue money, and follows up quotations, when somebody asks for it
 * rather than by rules. remindAllPreview shows who would be written to, with what text and what
 * stands in the way; remindAll queues messages for the chosen ones; remindLink gives a link for
 * one customer to send from the user's own WhatsApp. Preview and queueing both choose the channel
 * through wayTo and take their customers from overdue, so they agree as long as the data and the
 * wanted channels do.
 */
import { indiaDay } from '#/billing/indiaDay'
import { townOf } from '#/masters/parties/rules/inTown'
import type { MessageChannel, RemindAllPreview } from '#/money/messaging/client'
import { MESSAGE_CHANNELS } from '#/money/messaging/rules/messageKinds'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openingOf } from '../books/openings'
import { type OwedInAll, owedInAll } from '../figures/owedInAll'
import { chatLink } from '../messages/chatLink'
import { overdueFacts, quotationFacts } from '../messages/facts'
import { withPayLink } from '../messages/payLink'
import { preferencesOf } from '../messages/preferences'
import { type Message, messages, queueMessage } from '../messages/queue'
import { whyNotTo } from '../messages/reach'
import { PER_MINUTE } from '../messages/sendWaiting'
import { connectedChannels, isConnected } from '../messages/settings'
import { languageOfParty } from '../messages/spokenTo'
import { withOwedToThem } from '../messages/standardWordings'
import { messageText } from '../messages/wordings'
import { contacts } from '../parties/parties'
import { owedToParties } from '../purchases/payables'
import { followUpId, quotationsToFollow } from '../quotations/followUps'
import { remindedToday } from './remindedToday'
import { toRemind } from './toRemind'

/**
 * Dues that are not late yet are left out here, and so are customers whose wallet covers
 * everything, because toRemind drops them.
 */
const overdue = (shop: Shop, contactId?: string): OwedInAll[] =>
  toRemind(shop, contactId).filter(({ overduePaise }) => overduePaise > 0)

interface Way {
  channel: MessageChannel
  /** Why the customer cannot be reached by it, nor by any other. */
  reason: string | null
}

/** The first channel on which a customer may be reminded: one reminder a day, not one on each. */
function wayTo(
  shop: Shop,
  contactId: string,
  channels: readonly MessageChannel[],
  asksForMoney = true,
): Way {
  const contact = contacts(shop).find(contactId)
  const ways = channels.map((channel) => ({
    channel,
    reason: contact ? whyNotTo(shop, contact, channel, asksForMoney) : 'suppressed',
  }))
  // The first free channel wins, in the order given; if all are blocked, the first comes back with
  // its reason. With no channels at all the answer is whatsapp without a reason, so a preview in a
  // shop with nothing connected still has a text and shows no block.
  return ways.find(({ reason }) => !reason) ?? ways[0] ?? { channel: 'whatsapp', reason: null }
}

const linkTo = (shop: Shop, contactId: string, text: string): string =>
  chatLink(contacts(shop).find(contactId)?.phone, text)

/**
 * For the user's own WhatsApp: the message, and what the shop owes its reader for what it bought. What stood between them
 * from before is among his dues.
 */
function reminderLinks(shop: Shop): (contactId: string, message: string) => string {
  const owed = owedToParties(shop.whole)
  return (contactId, message) => {
    const party = contacts(shop.whole).find(contactId)
    const opening = party ? openingOf(party) : 0
    // The opening balance is taken off, as it is counted among the dues already: 50000 paise owed
    // with an opening of 20000 tells 30000. A party without an entry in the map comes to 0.
    const owedPaise = (owed.get(contactId) ?? opening) - opening
    const lang = languageOfParty(shop, contactId)
    return linkTo(shop, contactId, withOwedToThem(message, owedPaise, lang))
  }
}

export function remindAllPreview(shop: Shop): RemindAllPreview {
  const channels = connectedChannels(shop)
  const connected = MESSAGE_CHANNELS.filter((channel) => channels[channel])
  const had = remindedToday(shop)
  const reminderLink = reminderLinks(shop)
  const parties = overdue(shop).map((dues) => {
    const { contactId, owedPaise, overduePaise } = dues
    const { channel, reason } = wayTo(shop, contactId, connected)
    const message = messageText(shop, 'reminder', channel, overdueFacts(shop, dues))
    const party = contacts(shop).find(contactId)
    // Only an opt-out takes the link away. Under any other blockedReason the user can still write
    // from their own WhatsApp.
    return {
      contactId,
      message,
      overduePaise,
      name: party?.displayName ?? '',
      town: party && townOf(party),
      balancePaise: owedPaise,
      oldPaise: dues.openingPaise,
      invoiceCount: dues.bills.filter(({ daysLate }) => daysLate > 0).length,
      remindedToday: had.has(contactId),
      blockedReason: reason,
      waLink: reason === 'opted_out' ? null : reminderLink(contactId, message),
    }
  })
  // The total covers every party listed, also those who are blocked or were reminded today, so it
  // can be more than what remindAll will ask for.
  return {
    channels,
    parties,
    quotations: quotationsToFollow(shop).map((quotation) => {
      const { id: estimateId, contactId, estimateNumber, totalPaise } = quotation
      const { channel, reason } = wayTo(shop, contactId, connected, false)
      const facts = quotationFacts(shop, quotation)
      const message = messageText(shop, 'quotation_followup', channel, facts)
      return {
        estimateId,
        number: estimateNumber,
        totalPaise,
        message,
        name: contacts(shop).find(contactId)?.displayName ?? '',
        blockedReason: reason,
        waLink: reason === 'opted_out' ? null : linkTo(shop, contactId, message),
      }
    }),
    totalOverduePaise: parties.reduce((sum, { overduePaise }) => sum + overduePaise, 0),
    perMinute: PER_MINUTE,
  }
}

/** For the user's own WhatsApp. */
export function remindLink(shop: Shop, contactId: string): { waLink: string } {
  const { id } = contacts(shop).get(contactId)
  const [dues] = overdue(shop, id)
  if (!dues) {
    // owedInAll does not look at wallets, which tells the two cases apart: an overdue sum here
    // that overdue left out means that the wallet covers it.
    const isLate = owedInAll(shop, id).some(({ overduePaise }) => overduePaise > 0)
    const why = isLate ? 'Their wallet pays all that they owe.' : 'Nothing is overdue any more'
    return refuse(409, 'NOTHING_OVERDUE', why)
  }
  const facts = withPayLink(shop, overdueFacts(shop, dues))
  const text = messageText(shop, 'reminder', 'whatsapp', facts)
  return { waLink: reminderLinks(shop)(id, text) }
}

interface Chosen {
  contactIds: readonly string[]
  estimateIds: readonly string[]
}

export function remindAll(
  shop: Shop,
  { contactIds, estimateIds }: Chosen,
  wanted: readonly MessageChannel[],
): { queued: number } {
  // Asked only when customers were chosen for their dues; with quotations alone, as followUp calls
  // it, the switch does not matter.
  if (contactIds.length > 0 && !preferencesOf(shop).receivableRemindersEnabled) {
    refuse(
      409,
      'REMINDERS_OFF',
      'Turn on "Remind customers who owe money" in Notifications first. Nothing was queued.',
    )
  }
  const channels = wanted.filter((channel) => isConnected(shop, channel))
  if (channels.length === 0) return { queued: 0 }
  let queued = 0
  const queue = (id: string, wish: Pick<Message, 'kind' | 'contactId' | 'documentId'>) => {
    const { channel, reason } = wayTo(shop, wish.contactId, channels, wish.kind === 'reminder')
    // Queued first and marked afterwards, since the change needs a record under that id. Skipped
    // ones are not in the returned count.
    queueMessage(shop, id, { ...wish, channel })
    // Kept all the same: the log says why somebody heard nothing.
    if (reason) messages(shop).change(id, { status: 'SKIPPED', reason })
    else queued++
  }
  const had = remindedToday(shop)
  const owing = new Set(overdue(shop).map(({ contactId }) => contactId))
  // The Set drops repeated ids, and whoever had a reminder today or has nothing overdue is passed
  // over without an error. With the Indian day in the id, a customer has one such id a day.
  for (const contactId of new Set(contactIds)) {
    if (had.has(contactId) || !owing.has(contactId)) continue
    const id = `reminder:${contactId}:${indiaDay(shop.db.now())}`
    queue(id, { kind: 'reminder', contactId, documentId: null })
  }
  // Goes through the quotations that are still to be followed, not the ids sent: one that has
  // dropped off that list since the preview is ignored, and a repeated id queues once.
  for (const { id, contactId } of quotationsToFollow(shop)) {
    if (!estimateIds.includes(id)) continue
    queue(followUpId(id), { kind: 'quotation_followup', contactId, documentId: id })
  }
  return { queued }
}
