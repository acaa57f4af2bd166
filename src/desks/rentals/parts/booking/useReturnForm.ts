/*
 * Holds the state and the saving of the return form, and asks the server what the damaged and
 * missing goods would cost. Saving runs in a fixed order: check the form, ask for a time if the
 * return is late and none is given, send the return, then send the photos. The answer about the
 * time travels in a ref, from the question to the send.
 */
import { useRef } from 'react'
import { askWay, untilWhen } from '#/desks/kit/askWay'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { rentalReturnQuote, returnRental } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { isBackLate } from '../../rules/rental'
import { allBack, hasDamage, RETURN, returnFault } from '../../rules/returned'
import { timeText } from '../rentalTexts'
import { sendPhotos } from './sendPhotos'

/** What the items' own penalties come to, for the counts that stand on the form now. */
function usePenalty(id: string, counts: RentalBooking['lines'] | readonly object[]): number {
  const { online } = useConnection()
  // As text, equal counts compare as equal even when the list is a new object, so it can serve as
  // a dependency of the load.
  const typed = JSON.stringify(counts)
  const asked = usePaused(typed)
  const lines = JSON.parse(asked) as ReturnType<typeof allBack>
  // Offline, or with nothing damaged or missing, no quote is asked for and the penalty is 0.
  const isAsked = online && hasDamage(lines)
  const load = useLoad(
    isAsked
      ? () =>
          rentalReturnQuote(
            id,
            lines.map(({ back, damaged, missing }) => ({
              back: back.trim(),
              damaged: damaged.trim(),
              missing: missing.trim(),
            })),
          )
      : null,
    [id, asked, isAsked],
  )
  // A quote belongs to the counts it was asked for. While the user is still typing, the paused
  // text lags behind and 0 is given rather than the amount for older counts.
  return typed === asked ? (load.data?.totalPaise ?? 0) : 0
}

export function useReturnForm(booking: RentalBooking) {
  const { id, dueBackAt } = booking
  // Said on saving: the box may stay empty.
  const cameBackAt = useRef<string>(undefined)
  const form = useDeskForm({
    sends: `POST /rentals/${id}/return`,
    fields: RETURN,
    start: { lines: allBack(booking) },
    doing: tr('take goods back'),
    // Photos are taken out of the body because they go one by one afterwards. An unset time and a
    // recovery of zero are left out of the body altogether.
    send: async ({ photos = [], damageRecoveryPaise, ...goods }, keyed) => {
      // A time in the box wins over the answer to the question. With neither, the body carries no
      // time.
      const returnedAt = goods.returnedAt ?? cameBackAt.current
      const body = {
        ...goods,
        ...(returnedAt && { returnedAt }),
        ...(damageRecoveryPaise && { damageRecoveryPaise }),
      }
      // The return goes first, since the photos are proof for it. If sendPhotos throws, the whole
      // send fails and may be pressed again; each photo has its own fixed key for that case.
      const saved = await returnRental(id, body, keyed)
      await sendPhotos(id, photos)
      return saved
    },
    tell: ({ number }) => number,
  })
  const boxes = {
    lines: form.of('lines'),
    returnedAt: form.of('returnedAt'),
    recovery: form.of('damageRecoveryPaise'),
    charge: form.of('extraLines'),
    photos: form.of('photos'),
  }
  const penaltyPaise = usePenalty(id, boxes.lines.value)

  const save = () => {
    const fault = returnFault(
      booking,
      {
        counts: boxes.lines.value,
        at: boxes.returnedAt.value,
        charge: boxes.charge.value,
        recovery: boxes.recovery.value,
      },
      Date.now(),
    )
    if (fault) return alert(fault.title, fault.text)
    const now = new Date().toISOString()
    const isSaid = boxes.returnedAt.value.day !== ''
    // The question is for a late return with an empty time box. When form.isLost is set it is
    // skipped too, and an answer already held in the ref is used again.
    if (isSaid || form.isLost || !isBackLate(booking, now)) return form.save()
    const asks = trf(
      'These goods were due back on {0}. Until when were they out?',
      timeText(dueBackAt),
    )
    askWay(tr('Save the return'), asks, untilWhen(dueBackAt, now, timeText), (at) => {
      // Set before saving, and in a ref, because state set here would not be readable until the
      // next render.
      cameBackAt.current = at
      form.save()
    })
  }
  // The form's own save is replaced, so that whoever presses save goes through the check and the
  // question.
  return { form: { ...form, save }, boxes, penaltyPaise }
}
