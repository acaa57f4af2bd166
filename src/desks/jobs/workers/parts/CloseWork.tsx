/*
 * Closes a job, straight away or after asking for a reason. The reason is asked for as soon as one
 * unit has a pending text other than "0"; otherwise the request goes out without a note.
 */
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { useMayPress } from '#/desks/kit/useMayPress'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/page/Btn'
import { closeJobWork, type JobWork } from '../client'

/** While the worker still holds material, the books have to say what became of it. */
export function CloseWork({ job: { id, units } }: { job: JobWork }) {
  const sends = `POST /job-work/${id}/close` as const
  const { busy, problem, run, mayDo } = useDeed({ sends, doing: tr('close job work') })
  const { mayPress } = useMayPress(sends)
  const close = (note?: string) => void run((keyed) => closeJobWork(id, note, keyed))
  // Cancel has no handler, so nothing is sent.
  const ask = () =>
    alert(
      tr('Close the job'),
      tr('The worker still holds material. Why are you closing the job?'),
      [
        ...[tr('Written off'), tr('Settled in cash')].map((text) => ({
          text,
          // The button's own text becomes the note, in the language on screen at that moment.
          onPress: () => close(text),
        })),
        { text: tr('Cancel'), style: 'cancel' },
      ],
    )
  // This comes after the hooks, which React needs in the same order at each render.
  if (!mayDo) return null
  return (
    <>
      <Err text={problem} />
      <Btn
        ghost
        label={tr('Close the job')}
        busy={busy}
        disabled={!mayPress}
        onPress={() => (units.some(({ pending }) => pending !== '0') ? ask() : close())}
      />
    </>
  )
}
