/*
 * Describes each service as one entry: the texts for its card, and the functions that tell its
 * state, test it or disconnect it. The entries for messages, payments and the two portals are
 * mapped from short lists, the others are written out in SERVICES. No state is kept here: the
 * functions take the shop and ask the module that holds the connection whenever they are called.
 */
import type { RegistrationFamily } from '#/growth/rules/registration'
import type { IntegrationCard } from '#/growth/client'
import type { Shop } from '../../frame/shop'
import { toldDrive } from '../backups/drive'
import { gateways, testGateway } from '../collect/gateways'
import { gspConnection } from '../einvoice/gspLogin'
import { channelProblem } from '../messages/testMessage'
import { connectedProviders, connectSender, PROVIDERS } from '../messages/senders'

type State = Pick<IntegrationCard, 'status'> & { lastError?: string | null }

/** One service, as the parts of the server that use it know it. */
export interface Service extends Pick<
  IntegrationCard,
  'key' | 'category' | 'name' | 'iconKey' | 'scope' | 'usedFor'
> {
  /** It is open to nobody before the server is registered for it. */
  family?: RegistrationFamily
  needs: readonly string[]
  manageAt?: NonNullable<IntegrationCard['manageAt']>
  stateOf: (shop: Shop) => State
  /** Null in place of the sentence when it works. */
  test?: (shop: Shop) => string | null
  /** What whoever tests it gets of it. */
  worked?: string
  /**
   * Without it disconnectService refuses, and the card has null for its values instead of an empty
   * object.
   */
  disconnect?: (shop: Shop) => void
}

const isOn = (connected: boolean): State => ({ status: connected ? 'connected' : 'not_connected' })

const MESSAGE_NEEDS = {
  whatsapp: [
    'A phone number that is not used in the WhatsApp app',
    'Your business verified with Meta',
  ],
  sms: ['Your sender name registered on DLT', 'The wording of each SMS approved on DLT'],
} as const

const senders = PROVIDERS.map(({ key, name, channel }): Service => {
  const isWhatsApp = channel === 'whatsapp'
  // A provider key that begins with its channel stays as it is, any other gets the channel in
  // front: "abc" for sms becomes "sms_abc". So this key may differ from the provider's own, which
  // stateOf and disconnect have to pass on.
  return {
    key: key.startsWith(channel) ? key : `${channel}_${key}`,
    category: 'messaging',
    name: isWhatsApp ? `WhatsApp Business (${name})` : `SMS (${name})`,
    iconKey: channel,
    scope: 'shop',
    usedFor: isWhatsApp
      ? 'Bills, reminders and greetings from your own WhatsApp number.'
      : 'Bills and reminders by SMS from your own sender name.',
    family: channel,
    needs: MESSAGE_NEEDS[channel],
    stateOf: (shop) => isOn(connectedProviders(shop, channel).includes(key)),
    test: (shop) => channelProblem(shop, channel),
    worked: 'look at the message on your phone',
    disconnect: (shop) => connectSender(shop, key, false),
  }
})

const payments = (
  [
    ['razorpay', 'Razorpay'],
    ['cashfree', 'Cashfree Payments'],
  ] as const
).map(([key, name]): Service => {
  // Looked up at each call, since the shop may have added or removed the gateway since.
  const found = (shop: Shop) =>
    gateways(shop)
      .list()
      .find(({ provider }) => provider === key)
  return {
    key,
    category: 'payments',
    name,
    iconKey: key,
    scope: 'shop',
    usedFor: 'Payment links that customers pay by UPI, card or net banking.',
    family: 'collect',
    needs: ['Your own account with them'],
    manageAt: 'online-payments',
    // Only a plain false is an error. A gateway that has no test result yet counts as connected,
    // and one that is not in the list as not connected.
    stateOf: (shop) =>
      found(shop)?.lastTestOk === false
        ? { status: 'error', lastError: 'The last test of its keys failed.' }
        : isOn(found(shop) !== undefined),
    test: (shop) => (testGateway(shop, key).lastTestOk ? null : 'They did not take the keys.'),
  }
})

/**
 * "none" is the one status that is translated, to not_connected, and its lastError is dropped; the
 * others go on to the card as they are.
 */
function portalState(shop: Shop): State {
  const { status, lastError } = gspConnection(shop)
  return status === 'none' ? isOn(false) : { status, lastError }
}

/**
 * Both entries ask the same gspConnection, so they show one state and fail together.
 */
const portal = (
  [
    ['irp', 'E-invoice portal', 'The government’s number (IRN) and QR code on your bills.'],
    ['eway', 'E-way bill portal', 'E-way bills for goods on the road.'],
  ] as const
).map(([key, name, usedFor]): Service => ({
  key,
  category: 'gst',
  name,
  iconKey: key,
  scope: 'shop',
  usedFor,
  family: 'einvoice',
  needs: ['Your GSTIN', 'An API user name and password from the portal'],
  manageAt: 'e-invoice',
  stateOf: portalState,
  // Anything but "connected" is a failure, told by the connection's own error or, where that is
  // null, by the general sentence.
  test: (shop) => {
    const { status, lastError } = gspConnection(shop)
    return status === 'connected' ? null : (lastError ?? 'The portal did not take the login.')
  },
}))

/** In the order in which they are listed. */
export const SERVICES: readonly Service[] = [
  ...senders,
  {
    key: 'email',
    category: 'messaging',
    name: 'Email',
    iconKey: 'email',
    scope: 'platform',
    usedFor: 'Bills, reports and reminders by email.',
    needs: [],
    // The shop is not asked, as this belongs to the platform; with no family either, the card is
    // never held back.
    stateOf: () => isOn(true),
    test: (shop) => channelProblem(shop, 'email'),
    worked: 'look into your e-mail',
  },
  ...payments,
  ...portal,
  {
    key: 'gstin',
    category: 'verification',
    name: 'GSTIN search',
    iconKey: 'gstin',
    scope: 'platform',
    usedFor: 'Name and address of a party from its GSTIN.',
    family: 'gstin',
    needs: ['Nothing from you: we register for all shops'],
    // On for every shop as far as this entry goes: it is the family above that makes cardOf show
    // it as not connected until the registration is there.
    stateOf: () => isOn(true),
  },
  {
    key: 'gdrive',
    category: 'backup',
    name: 'Google Drive',
    iconKey: 'gdrive',
    scope: 'shop',
    usedFor: 'A copy of your books in your own Google Drive, every day.',
    needs: [],
    manageAt: 'drive-backup',
    stateOf(shop) {
      // An error comes before the connection: with lastError set the card shows the error even
      // where connected is false.
      const { connected, lastError } = toldDrive(shop)
      return lastError ? { status: 'error', lastError } : isOn(connected)
    },
    test: (shop) => toldDrive(shop).lastError,
  },
]
