import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'

/** What the button is called that saves such work. */
export function saveLabel(action: PreparedAction['action']): string {
  if (action === 'sale') return tr('Save bill')
  if (action === 'quotation') return tr('Save quotation')
  return action === 'purchase' ? tr('Save purchase bill') : tr('Save')
}
