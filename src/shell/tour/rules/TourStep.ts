import type { Lang } from '#/i18n/tr'

/** One part of the application, which introduces itself. */
export interface TourStep {
  id: string
  /** The control that it is about; none for the whole application. */
  target?: string
  text: Readonly<Record<Lang, string>>
}

export const step = (
  id: string,
  target: string | undefined,
  en: string,
  hi: string,
  gu: string,
): TourStep => ({ id, ...(target ? { target } : {}), text: { en, hi, gu } })

/** The entry of the menu that opens a screen. */
export const nav = (route: string): string => `[data-nav="${route}"]`
