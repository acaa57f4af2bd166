/*
 * Gives the garage screens one shared sentence for when there is no connection, translated at each
 * call.
 */
import { tr } from '#/i18n/tr'

export const offlineWords = (): string =>
  tr('The garage lists are read from the server, so they need the internet. Reconnect to see them.')
