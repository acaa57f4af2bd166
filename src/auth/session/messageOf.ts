/*
 * Turns whatever was thrown into text, with one fallback sentence.
 */
import { tr } from '#/i18n/tr'

export const messageOf = (error: unknown): string =>
  error instanceof Error ? error.message : tr('Something went wrong')
