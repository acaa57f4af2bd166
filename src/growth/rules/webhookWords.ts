import { trk } from '#/i18n/tr'

/** The callback that a provider must be told, and how its own site asks for it. */
export const WEBHOOK_WORDS = {
  title: trk('Payment notices'),
  why: trk('Give them this address, so that your shop hears of each payment by itself.'),
  copyOrShare: trk('Copy or share'),
  howTo: trk('How to set it up'),
} as const

export type WebhookKind = 'razorpay' | 'cashfree'

export const WEBHOOK_HOWTO: Readonly<Record<WebhookKind, { steps: readonly string[] }>> = {
  razorpay: {
    steps: [
      trk('Log in to your Razorpay dashboard and open Webhooks in its settings.'),
      trk('Add a webhook, and paste the address above as its URL.'),
      trk('Tick the events named above, and save.'),
    ],
  },
  cashfree: {
    steps: [
      trk('Log in to your Cashfree dashboard and open Webhooks under Developers.'),
      trk('Add a webhook, and paste the address above as its URL.'),
      trk('Tick the events named above, and save.'),
    ],
  },
}

const isKind = (key: string): key is WebhookKind => Object.hasOwn(WEBHOOK_HOWTO, key)

/** Null for a provider that calls nobody back. */
export const webhookKindOf = (key: string): WebhookKind | null => (isKind(key) ? key : null)
