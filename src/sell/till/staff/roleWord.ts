/*
 * Turns a role code into its translated word; an unknown code reads as cashier.
 */
import { tr } from '#/i18n/tr'

export function roleWord(role: string): string {
  switch (role) {
    case 'admin':
      return tr('Admin')
    case 'manager':
      return tr('Manager')
    case 'floor':
      return tr('Floor staff')
    default:
      return tr('Cashier')
  }
}
