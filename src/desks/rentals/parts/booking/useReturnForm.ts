import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { rentalReturnQuote, returnRental } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { allBack, hasDamage, RETURN, returnFault } from '../../rules/returned'
import { sendPhotos } from './sendPhotos'

/** What the items' own penalties come to, for the counts that stand on the form now. */
function usePenalty(id: string, counts: RentalBooking['lines'] | readonly object[]): number {
  const { online } = useConnection()
  const typed = JSON.stringify(counts)
  const asked = usePaused(typed)
  const lines = JSON.parse(asked) as ReturnType<typeof allBack>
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
  return typed === asked ? (load.data?.totalPaise ?? 0) : 0
}

export function useReturnForm(booking: RentalBooking) {
  const { id } = booking
  const form = useDeskForm({
    sends: `POST /rentals/${id}/return`,
    fields: RETURN,
    start: { lines: allBack(booking) },
    doing: tr('take goods back'),
    send: async ({ photos = [], damageRecoveryPaise, ...goods }, keyed) => {
      const body = { ...goods, ...(damageRecoveryPaise && { damageRecoveryPaise }) }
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
    if (fault) alert(fault.title, fault.text)
    else form.save()
  }
  return { form: { ...form, save }, boxes, penaltyPaise }
}
