/*
 * Words a mark that waits on the phone for a signal.
 */
import { tr } from '#/i18n/tr'

export const queuedMark = (): string =>
  tr('Saved on this phone — the mark is sent once you are back online.')
