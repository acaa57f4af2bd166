/*
 * Keeps what a contact said to messages on each channel, one record per pair under the id
 * `contactId:channel`, and counts the answers over all active customers. Staff input and the
 * customer's own refusal both end in `setConsent`. For a refusal, `optOutPath` gives out a link,
 * `openedOptOut` checks the id and secret that come back, and `optOut` takes the link it returned.
 */
import { z } from 'zod'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type {
  ConsentChannel,
  ConsentStatus,
  ConsentSummary,
  ContactConsent,
} from '#/money/reminders/client'
import { CONSENT_CHANNELS } from '#/money/reminders/rules/channels'
import type { Shop } from '../../frame/shop'
import { newSecret } from '../parties/codedLinks'
import { contacts } from '../parties/parties'

export const consentInput = z.object({
  channel: z.enum(CONSENT_CHANNELS),
  status: z.enum(['granted', 'opted_out', 'unknown']),
  source: z.string().max(60),
  legalBasis: z.string().max(60).nullable(),
})

interface Consent extends z.output<typeof consentInput> {
  contactId: string
}

const consents = (shop: Shop) => shop.records<Consent>('contactConsent')

export const consentOn = (
  shop: Shop,
  contactId: string,
  channel: ConsentChannel,
): ConsentStatus | null => consents(shop).find(`${contactId}:${channel}`)?.status ?? null

export const consentsOf = (shop: Shop, contactId: string): ContactConsent[] =>
  CONSENT_CHANNELS.flatMap((channel) => {
    const consent = consents(shop).find(`${contactId}:${channel}`)
    // A channel without a record is left out, not listed as unknown: the empty array vanishes in
    // `flatMap`.
    return consent ? { channel, status: consent.status, updatedAt: consent.updatedAt } : []
  })

export function setConsent(
  shop: Shop,
  contactId: string,
  consent: z.output<typeof consentInput>,
): void {
  const whole = { ...consent, contactId: contacts(shop).get(contactId).id }
  consents(shop).put(`${contactId}:${consent.channel}`, whole, whole)
}

/** Customers, counted once: who agreed on one channel has agreed. */
export function consentSummary(shop: Shop): ConsentSummary {
  const said = Map.groupBy(consents(shop).list(), ({ contactId }) => contactId)
  const customers = contacts(shop)
    .list()
    .filter(
      ({ type, isActive, displayName, gstin }) =>
        type !== 'VENDOR' &&
        isActive &&
        !isWalkInParty({ name: displayName, gstin: gstin ?? null }),
    )
    .map(({ id }) => said.get(id) ?? [])
  // Each customer gives one answer, so the three counts add up to the number of customers. Someone
  // with `granted` on one channel and `opted_out` on another counts as granted over all channels,
  // but as opted out in the row of that second channel. No record at all counts as unknown.
  const counted = (wanted: readonly ConsentChannel[]) => {
    const answers = customers.map((own) => {
      const statuses = own.flatMap(({ channel, status }) =>
        wanted.includes(channel) ? status : [],
      )
      if (statuses.includes('granted')) return 'granted'
      return statuses.includes('opted_out') ? 'opted_out' : 'unknown'
    })
    const count = (status: ConsentStatus) => answers.filter((one) => one === status).length
    return {
      grantedCount: count('granted'),
      optedOutCount: count('opted_out'),
      unknownCount: count('unknown'),
    }
  }
  return {
    ...counted(CONSENT_CHANNELS),
    byChannel: CONSENT_CHANNELS.map((channel) => ({ channel, ...counted([channel]) })),
  }
}

/** What lets whoever holds the link say no for this customer. */
interface OptOut {
  contactId: string
  channel: ConsentChannel
  secret: string
}

const optOuts = (shop: Shop) => shop.records<OptOut>('optOutLink')

export function optOutPath(shop: Shop, contactId: string, channel: ConsentChannel): string {
  const id = `${contacts(shop).get(contactId).id}:${channel}`
  // An existing link is used again with its secret, so paths already sent to this customer go on
  // working.
  const link =
    optOuts(shop).find(id) ?? optOuts(shop).add({ contactId, channel, secret: newSecret() }, id)
  return `/stop-reminders/${shop.id}/${id}/${link.secret}`
}

export function openedOptOut(shop: Shop, id: string, secret: string): OptOut | null {
  const link = optOuts(shop).find(id)
  // An unknown id and a wrong secret both give null, so the caller can't tell which it was.
  return link?.secret === secret ? link : null
}

export const optOut = (shop: Shop, { contactId, channel }: OptOut): void =>
  setConsent(shop, contactId, {
    channel,
    status: 'opted_out',
    source: 'customer_link',
    legalBasis: null,
  })
