import { tr } from '#/i18n/tr'
import { EVENT_SLOTS } from '../rules/event'

/** The part of the day, in the language of the screen. */
export function slotText(slot: string | null | undefined): string | undefined {
  const found = EVENT_SLOTS.find(([code]) => code === slot)
  return found && tr(found[1])
}
