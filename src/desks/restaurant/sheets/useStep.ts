import { syncNow } from '#/store/sync/syncNow'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'

interface Step {
  busy: boolean
  /** Gives whether it was done. A refusal is told in a dialog under the title. */
  run: (failed: string, work: () => Promise<unknown>) => Promise<boolean>
}

/** A button of the restaurant, which writes on this phone: the other phones hear of it at once. */
export function useStep(): Step {
  const { busy, book } = useBooking({ why: errorText })
  const run: Step['run'] = async (failed, work) => {
    const isDone = (await book(work, { failed })) !== null
    if (isDone) void syncNow()
    return isDone
  }
  return { busy, run }
}
