import { trk } from '#/i18n/tr'

/** What the shop's people are alerted to, in the order of the chips. Shown by `tr`. */
export const NOTIFICATION_CATEGORIES = [
  { id: 'PAYMENT', label: trk('Payments') },
  { id: 'INVENTORY', label: trk('Stock') },
  { id: 'GST', label: 'GST' },
  { id: 'TEAM', label: trk('Staff') },
  { id: 'SYSTEM', label: trk('System') },
] as const

/** For `tr`. */
export const categoryLabel = (id: string): string =>
  NOTIFICATION_CATEGORIES.find((category) => category.id === id)?.label ?? id
