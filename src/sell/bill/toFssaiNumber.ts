import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { CHANGE_IN_ORVANTA } from '../counter/rules/changeInOrvanta'

/** The way to where the number is typed. A till does not change what the shop is: the owner's application does. */
export function toFssaiNumber(open: () => void): void {
  if (APP_MODE !== 'counter') {
    open()
    return
  }
  alert(
    tr(CHANGE_IN_ORVANTA),
    tr(
      'The owner types the FSSAI number in Orvanta, under Menu › Your business. Then open this bill again: it is kept here.',
    ),
  )
}
