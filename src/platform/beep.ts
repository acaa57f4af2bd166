import { tillPrinter } from './tillPrinter'
import { vibrate } from './vibrate'

/** Heard by a cashier who looks at the goods: the last code was not taken. */
export function beep(): void {
  vibrate(60, 80, 60)
  tillPrinter()?.beep?.()
}
