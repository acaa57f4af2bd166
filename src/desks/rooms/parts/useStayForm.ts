/*
 * Holds the form in which a room is booked or a booking is changed, and decides when it may be
 * sent. Saving first looks for a problem that stops it, then for warnings that can be confirmed,
 * and only then hands over to the desk form. That form calls `send`, which creates or updates
 * depending on whether there is an existing stay. On the way out the form's guest and ID type are
 * turned into what the server takes.
 */
import { indiaDay } from '#/billing/indiaDay'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import type { Start, Values } from '#/desks/kit/rules/form'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { confirm } from '#/ui/doc/confirm'
import { useToday } from '#/ui/useToday'
import { createRoomStay, updateRoomStay } from '../client'
import { STAY, startOfStay, stayProblem } from '../rules/fields'
import type { Room, RoomStay, RoomStayBody } from '../rules/records'
import { bookingWarnings } from './warnings'

type StayValues = Values<typeof STAY>

/** As it is sent. Of a booking that is changed only what was changed. */
function bodyOf({ guest, idProofType, ...stay }: Partial<StayValues>): Partial<RoomStayBody> {
  // A guest that is not among the changes leaves `contactId` out. For the ID type, undefined means
  // unchanged and sends nothing, while '' means none was taken and sends null to clear it.
  // `confirmWarnings` goes with each body because `save` below has already shown what there was to
  // warn of.
  return {
    ...(stay as Partial<RoomStayBody>),
    ...(guest && { contactId: guest.serverId }),
    ...(idProofType !== undefined && { idProofType: idProofType || null }),
    confirmWarnings: true,
  }
}

interface StayFormWords {
  /** The booking to change. */
  existing: RoomStay | undefined
  start: Start<typeof STAY>
  rooms: readonly Room[]
  onSaved: (stay: RoomStay) => void
}

export function useStayForm({
  existing,
  start,
  rooms,
  onSaved,
}: StayFormWords): DeskForm<typeof STAY> {
  // The day in India, not that of the phone's own time zone. It is the default check-in day and
  // the day the warnings are measured against.
  const today = indiaDay(useToday())
  const form = useDeskForm({
    sends: existing ? (`PATCH /room-stays/${existing.id}` as const) : 'POST /room-stays',
    record: existing?.id ?? 'new',
    fields: STAY,
    start: existing ? startOfStay(existing) : { checkInOn: today, guests: 1, ...start },
    began: existing?.updatedAt,
    doing: tr('book rooms'),
    send: (body, keyed) =>
      existing
        ? updateRoomStay(existing.id, bodyOf(body), keyed)
        : // `stayProblem` has seen to it that nothing is missing.
          createRoomStay(bodyOf(body) as RoomStayBody, keyed),
    tell: ({ number }) => number,
    onSaved,
  })
  const save = () => {
    // Problems come before warnings: `stayProblem` refuses a missing guest, room or day, and the
    // cast to a full `RoomStayBody` in `send` relies on that.
    const { values } = form
    const problem = stayProblem(values)
    if (problem) {
      alert(problem.title, problem.text)
      return
    }
    // A room that is not in the list gives undefined, and then there is no capacity to warn of.
    const room = rooms.find(({ id }) => id === values.roomId)
    const warnings = bookingWarnings(
      {
        checkInOn: values.checkInOn ?? today,
        guests: values.guests ?? 1,
        room,
        isNew: !existing,
      },
      today,
    )
    // With warnings the form is saved only from the confirm dialog, so whoever dismisses it has
    // sent nothing.
    if (warnings.length === 0) form.save()
    else confirm(tr('Check the booking'), warnings.join(' '), tr('Save anyway'), () => form.save())
  }
  // `save` must come after the spread: it replaces the form's own `save`, which would send without
  // these checks.
  return { ...form, save }
}
