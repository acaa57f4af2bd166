import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'

export interface Runner {
  busy: boolean
  /** Whether it was done. What is changed is named, so that each has a key of its own. */
  run: (what: string, send: (keyed: Keyed) => Promise<unknown>) => Promise<boolean>
}

/** The small changes of a section, one at a time; what they changed is read again. */
export function useRunner(reload: () => Promise<unknown>): Runner {
  const { busy, book } = useBooking({
    form: 'fleet',
    why: errText,
    failed: tr('That did not work'),
  })
  const run: Runner['run'] = async (what, send) => {
    if ((await book(send, { step: what })) === null) return false
    await reload()
    return true
  }
  return { busy, run }
}
