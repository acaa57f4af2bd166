import { useSteps } from '#/documents/sales/parts/useSteps'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'

export interface Runner {
  busy: boolean
  /** Whether it was done. What is changed is named, so that each has a key of its own. */
  run: (what: string, send: (keyed: Keyed) => Promise<unknown>) => Promise<boolean>
}

/** The small changes of a section, one at a time; what they changed is read again. */
export function useRunner(reload: () => Promise<unknown>): Runner {
  const { running, take } = useSteps()
  const run: Runner['run'] = async (what, send) => {
    const done = await take(
      what,
      async (keyed) => {
        await send(keyed)
        return true
      },
      (sentence) => alert(tr('That did not work'), sentence),
    )
    if (done) await reload()
    return done === true
  }
  return { busy: running !== null, run }
}
