/*
 * Turns a platform code into a translated word; an unlisted code goes to tr unchanged.
 */
import { tr, trk } from '#/i18n/tr'

const WORDS: Readonly<Partial<Record<string, string>>> = {
  MOB: trk('Phone'),
  DESK: trk('Counter PC / web'),
  POS: trk('POS'),
}

export const platformWord = (platform: string): string => tr(WORDS[platform] ?? platform)
