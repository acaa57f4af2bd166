/*
 * Answers for the shop's notification preferences and its customers' consents, and serves the page
 * on which a customer stops reminders without signing in. A member with `contacts.read` gets the
 * link to that page, made of the origin and a path. When the link is opened, its parts are turned
 * back into a contact and a channel, and both the showing and the stopping end in the same
 * function that draws the page.
 */
import { z } from 'zod'
import { CONSENT_CHANNELS } from '#/money/reminders/rules/channels'
import { businessOf } from '../../core/business/business'
import {
  consentInput,
  consentOn,
  consentsOf,
  consentSummary,
  openedOptOut,
  optOut,
  optOutPath,
  setConsent,
} from '../../core/messages/contactConsents'
import { optOutPage } from '../../core/messages/optOutPage'
import { preferencesInput, preferencesOf, savePreferences } from '../../core/messages/preferences'
import { originOf } from '../../core/documents/originOf'
import { contacts } from '../../core/parties/parties'
import { type Reader, readerOf } from '../../core/parties/reader'
import { area, type House } from '../../frame/area'
import { readInput } from '../../frame/input'
import { may, only } from '../../frame/rights'

/**
 * The names must match the placeholders in the page addresses, since `call.params` is handed over
 * as it is.
 */
interface Opened {
  shop: string
  link: string
  secret: string
}

/**
 * Draws the page for GET and POST alike, from what the shop's records say at that moment.
 */
function pageOf(house: House, { shop: shopId, link, secret }: Opened, reader: Reader): Response {
  const shop = house.shop(shopId)
  const open = openedOptOut(shop, link, secret)
  // A link that does not open gets a page without the shop's name or the channel, so it tells
  // nothing about either.
  if (!open) return optOutPage(null, reader)
  const { contactId, channel } = open
  const { tradeName, legalName } = businessOf(shop)
  const isStopped = consentOn(shop, contactId, channel) === 'opted_out'
  // `||` rather than `??`, so that a trade name left blank gives way to the legal name too.
  return optOutPage({ shopName: tradeName || legalName, channel, isStopped }, reader)
}

export const answers = area({
  answers: {
    'GET /notification-preferences': only(['owner', 'admin'], ({ shop }) => preferencesOf(shop)),
    'PUT /notification-preferences': only(['owner', 'admin'], ({ shop, body }) =>
      savePreferences(shop, body(preferencesInput)),
    ),
    'GET /notification-consents/summary': may('contacts.read', ({ shop }) => consentSummary(shop)),
    'GET /notification-consents/contacts/{contactId}': may('contacts.read', ({ shop, params }) =>
      consentsOf(shop, contacts(shop).get(params.contactId).id),
    ),
    'PUT /notification-consents/contacts/{contactId}': may(
      'contacts.edit',
      ({ shop, params, body }) => setConsent(shop, params.contactId, body(consentInput)),
    ),
    'GET /notification-consents/contacts/{contactId}/opt-out-link/{channel}': may(
      'contacts.read',
      (call) => {
        // The channel is checked against the known ones before it becomes part of a link.
        const { channel } = readInput(z.object({ channel: z.enum(CONSENT_CHANNELS) }), call.params)
        return { url: originOf(call) + optOutPath(call.shop, call.params.contactId, channel) }
      },
    ),
  },

  deeds: {
    'changed the shop’s settings': ['PUT /notification-preferences'],
  },

  pages: {
    'GET /stop-reminders/{shop}/{link}/{secret}': {
      // Whatever has to be awaited is done in `begin`. The function it returns runs without a
      // pause, so its reads belong together. GET only shows the page: opening or previewing the
      // link stops nothing.
      async begin(call) {
        const reader = await readerOf(call)
        return () => pageOf(call.house, call.params, reader)
      },
    },
    'POST /stop-reminders/{shop}/{link}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params } = call
          const shop = house.shop(params.shop)
          const open = openedOptOut(shop, params.link, params.secret)
          // Has to come before `pageOf`, which reads the consent again and would otherwise still
          // show the reminders as running. A link that does not open changes nothing.
          if (open) optOut(shop, open)
          return pageOf(house, params, reader)
        }
      },
    },
  },
})
