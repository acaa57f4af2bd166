/*
 * Holds a shop's messaging settings: the schema for what may be changed, the defaults, and the
 * record under the shop's id. Reads go through messagingOf, which lays what is stored over the
 * defaults. Which channels are connected is not stored here but asked of the senders each time, so
 * the choice of a WhatsApp provider and its connection can differ.
 */
import { z } from 'zod'
import { AUTO_KINDS, MESSAGE_CHANNELS } from '#/money/messaging/rules/messageKinds'
import type { MessageChannel, MessagingSettings } from '#/money/messaging/client'
import { isQuietTime } from '#/money/reminders/rules/quietTime'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { PROVIDERS, connectedProviders } from './senders'

export const quietTime = z.string().refine(isQuietTime, 'Write the times like 21:00 and 08:00.')

const addresses = z.array(z.email()).max(5)

/**
 * All fields are optional, so a screen can save just the ones it changes; null clears a setting
 * where it is allowed.
 */
export const messagingInput = z
  .object({
    autoSend: z.partialRecord(z.enum([...AUTO_KINDS, 'alerts']), z.array(z.enum(MESSAGE_CHANNELS))),
    transactionAlerts: z.boolean(),
    whatsappProvider: z.string().nullable(),
    emailFromName: z.string().trim().max(80).nullable(),
    emailReplyTo: z.union([z.literal(''), z.email()]).nullable(),
    emailCc: addresses,
    emailBcc: addresses,
    quotationFollowUpDays: z.int().min(1).max(90).nullable(),
    quotationFollowUpAuto: z.boolean(),
    quietStart: quietTime.nullable(),
    quietEnd: quietTime.nullable(),
    foreignNumbers: z.boolean(),
  })
  .partial()

/**
 * The origin stands outside the input schema, so a client cannot set it as a setting; callers pass
 * it separately.
 */
interface Kept extends Required<z.output<typeof messagingInput>> {
  /** Where customers open what the shop sends them. */
  origin: string
}

const START: Kept = {
  autoSend: {},
  transactionAlerts: false,
  whatsappProvider: null,
  emailFromName: null,
  emailReplyTo: null,
  emailCc: [],
  emailBcc: [],
  quotationFollowUpDays: null,
  quotationFollowUpAuto: false,
  quietStart: null,
  quietEnd: null,
  foreignNumbers: false,
  origin: 'http://localhost',
}

const kept = (shop: Shop) => shop.records<Kept>('messagingSettings')

/**
 * A field missing from the stored record gets its default, but a stored null stays null.
 */
export const messagingOf = (shop: Shop): Kept => ({ ...START, ...kept(shop).find(shop.id) })

export function saveMessaging(
  shop: Shop,
  changes: z.output<typeof messagingInput>,
  origin: string,
): void {
  const provider = changes.whatsappProvider
  // The schema takes any string as provider, so the key is checked here. Null passes, as it
  // withdraws the choice.
  if (provider && !PROVIDERS.some(({ key }) => key === provider)) {
    refuse(422, 'UNKNOWN_PROVIDER', 'This server does not know that provider.')
  }
  kept(shop).put(shop.id, { ...changes, origin }, START)
}

/** Links in what goes out later lead to where the shop itself reached this server. */
export function noteOrigin(shop: Shop, origin: string): void {
  // Writes only when the origin differs, so calling it again with the same one costs no write.
  if (messagingOf(shop).origin !== origin) kept(shop).put(shop.id, { origin }, START)
}

/** The one that was chosen, else the first that is connected. */
export function activeWhatsApp(shop: Shop): string | null {
  const connected = connectedProviders(shop, 'whatsapp')
  const { whatsappProvider } = messagingOf(shop)
  // With wati chosen but only interakt connected, the answer is interakt; with none connected it
  // is null.
  return connected.find((key) => key === whatsappProvider) ?? connected[0] ?? null
}

export const isConnected = (shop: Shop, channel: MessageChannel): boolean =>
  // The outbox stands in for the post, and is always there.
  channel === 'email' || connectedProviders(shop, channel).length > 0

export const connectedChannels = (shop: Shop): Record<MessageChannel, boolean> => ({
  whatsapp: isConnected(shop, 'whatsapp'),
  sms: isConnected(shop, 'sms'),
  email: isConnected(shop, 'email'),
})

export function toldMessaging(shop: Shop, canEdit: boolean): MessagingSettings {
  // The origin is taken out, as it is no setting that the screen shows or edits.
  const { origin: _origin, ...settings } = messagingOf(shop)
  const connected = connectedProviders(shop, 'whatsapp')
  return {
    ...settings,
    canEdit,
    channels: connectedChannels(shop),
    activeWhatsApp: activeWhatsApp(shop),
    whatsappProviders: PROVIDERS.filter(({ channel }) => channel === 'whatsapp').map(
      ({ key, name }) => ({ key, name, connected: connected.includes(key) }),
    ),
  }
}
