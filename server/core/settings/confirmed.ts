import type { Call } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { ticketHolder } from '../signIn/tickets'
import { trustSettingsOf } from './trust'

function decoded(text: string): string {
  try {
    return decodeURIComponent(text).trim()
  } catch {
    return ''
  }
}

/**
 * Guards a change of a finished bill by the shop's rules. Without what they ask for, the application
 * is told to ask the person and to send the change again. Gives the reason, if there is one.
 */
export function confirmedReason(
  { shop, user, header }: Pick<Call, 'shop' | 'user' | 'header'>,
  change: 'edit' | 'cancel' | 'delete',
  given?: string | null,
): string | null {
  const rules = trustSettingsOf(shop)
  const reason = given || decoded(header('X-Edit-Reason') ?? '')
  const asksReason = change === 'edit' ? rules.requireEditReason : rules.requireCancelReason
  const asksPin =
    change !== 'cancel' &&
    rules.requirePinToEdit &&
    (user.role !== 'owner' || rules.pinAlsoForOwner)
  const needReason = asksReason && reason === ''
  const needPin = asksPin && ticketHolder(shop.db, 'stepUp', header('X-Step-Up') ?? '') !== user.id
  if (needReason || needPin) {
    refuse(428, 'CONFIRM_REQUIRED', 'Your shop asks you to confirm this change.', {
      needReason,
      needPin,
    })
  }
  return reason || null
}
