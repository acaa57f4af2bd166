import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'

/** Where somebody connects a printer: the till has its own place for it. */
export const printerMenu = (): string =>
  APP_MODE === 'counter' ? tr('Menu › Printer') : tr('Menu › Devices & sync')
