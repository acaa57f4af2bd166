import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'

/**
 * One change at a time. One that fails is told, and leaves the screen and what was typed as they are.
 * @param form what is changed, as "price list {id}"
 */
export function useWrite(form: string) {
  const { busy, book } = useBooking({ form, why: errText, failed: tr('That did not go through') })
  return {
    busy,
    write: (work: (keyed: Keyed) => Promise<unknown>, step = '') => void book(work, { step }),
  }
}
