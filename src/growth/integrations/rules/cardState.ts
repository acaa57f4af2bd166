import { trk } from '#/i18n/tr'

export type CardState = 'connected' | 'login' | 'soon'

export const CARD_STATE_WORDS: Readonly<Record<CardState, string>> = {
  connected: trk('Connected'),
  login: trk('Log in'),
  soon: trk('Coming soon'),
}

/** What the way to the screen that manages a service is called. */
export const MANAGE_WORDS = {
  'online-payments': trk('Open Connect payments'),
  'e-invoice': trk('Open E-Invoice'),
  'drive-backup': trk('Open Backup'),
} as const

export type ManageAt = keyof typeof MANAGE_WORDS

export const isManageAt = (at: string | null | undefined): at is ManageAt =>
  at !== null && at !== undefined && Object.hasOwn(MANAGE_WORDS, at)

interface Card {
  key: string
  category: string
  scope: string
  status: string
  availableAfterRegistration: boolean
  manageAt?: string | null
  values?: object | null
  canEdit: boolean
}

/** A service that fails is connected, too: it can be tested, and its settings are looked at. */
export function cardState({ availableAfterRegistration, status, manageAt }: Card): CardState {
  if (availableAfterRegistration) return 'soon'
  if (status !== 'not_connected') return 'connected'
  return manageAt === 'e-invoice' || manageAt === 'drive-backup' ? 'login' : 'soon'
}

export const isEditable = (card: Card): boolean =>
  cardState(card) === 'connected' &&
  !card.manageAt &&
  card.scope !== 'platform' &&
  Boolean(card.values) &&
  card.canEdit

/** Messages that people send themselves, from the link on a bill. */
export const sendsByLinkToday = ({ category, key }: Card): boolean =>
  category === 'messaging' && /^(whatsapp|email)/.test(key)
