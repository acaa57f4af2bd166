/*
 * Carries out two spoken or typed tasks of the rooms desk, checking a guest in and checking one
 * out. Each runs its checks first and throws a sentence for the person when something is missing,
 * with a flag where the form can help further; only then does it write to the server. Check-in
 * takes two writes, a booking and a change of status, so it can end half done and says so in its
 * result.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks, SaveTask } from '#/assistant/rules/guideTask'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { partOfPress } from '#/net/requestHeaders'
import { fmtDay } from '#/ui/doc/fmtDay'
import { createRoomStay, getRoomStay, listRooms, setRoomStayStatus } from './client'
import type { Room } from './rules/records'
import {
  GUESTS_MAX,
  ID_PROOF_TYPES,
  nextStaySteps,
  stayNights,
  stayStepProblem,
} from './rules/stay'
import { stayStartOf } from './rules/stayStart'

/**
 * Throws and never returns; callers write "return refuse(...)" so that the compiler knows the
 * value is present afterwards.
 */
const refuse = (sentence: string, needsForm = false): never => {
  throw new GuideSaveError(sentence, { needsForm })
}

/** Books the guest from today on, and gives out the key. */
const checkIn: SaveTask<'room_checkin'> = async (prepared, { type, last4 }, { online, keyed }) => {
  needInternet({ online })
  const { party, values } = prepared
  if (!party) return refuse(tr('Say who it is for.'))
  const roomId = String(values.roomId ?? '')
  if (roomId === '') return refuse(tr('Say which room.'), true)
  const idProofType = ID_PROOF_TYPES.find((one) => one === type)
  const idProofLast4 = last4.trim().toUpperCase()
  // Checked after trimming and upper-casing: " 12ab" passes as "12AB", "123" is refused.
  if (!idProofType || !/^[0-9A-Z]{4}$/.test(idProofLast4)) {
    return refuse(tr('Choose the ID proof and type its last 4 characters.'))
  }
  const today = indiaDay()
  const { outDay, guests: said } = stayStartOf(prepared, today)
  if (outDay === null || stayNights(today, outDay) === null) {
    return refuse(tr('Say the check-out day or the nights.'), true)
  }
  // One guest is assumed only when no number was given at all. A value that could not be read
  // leaves an empty text, which becomes 0 and is refused below.
  const guests = said === '' && values.guests == null ? 1 : Number(said)
  if (!Number.isInteger(guests) || guests < 1 || guests > GUESTS_MAX) {
    return refuse(tr('Say how many guests.'), true)
  }
  const room = (await listRooms()).items.find(({ id, isActive }) => id === roomId && isActive)
  if (!room) return refuse(tr('Say which room.'), true)
  checkFits(room, guests)
  const stay = { contactId: party.contactId, roomId, guests, checkInOn: today, checkOutOn: outDay }
  const { id, number } = await createRoomStay({ ...stay, idProofType, idProofLast4 }, keyed)
  // The booking exists from here on. A clear refusal of the check-in therefore ends as a result
  // that names the booking, since an error would look as if nothing had been booked.
  try {
    await setRoomStayStatus(id, 'CHECKED_IN', {}, partOfPress(keyed, 'in'))
  } catch (error) {
    // The guest may be in: the next press asks, under the same keys.
    if (isUnanswered(error)) throw error
    const why = error instanceof Error ? error.message : ''
    const name = trf('{0} is booked but not checked in: {1} Open Rooms to check in.', number, why)
    return { name, queued: false }
  }
  return { name: number, queued: false }
}

/**
 * A full room still fits: 2 guests in a room for 2 pass, 3 are sent to the form.
 */
function checkFits({ number, maxGuests }: Room, guests: number): void {
  if (guests <= maxGuests) return
  const full = trf('Room {0} takes {1} guests; {2} are booked.', number, maxGuests, guests)
  refuse(`${full} ${tr('Open the form to book anyway.')}`, true)
}

const checkOut: SaveTask<'room_checkout'> = async ({ target }, { online, keyed }) => {
  needInternet({ online })
  if (!target) return refuse(tr('Say which room or guest.'))
  const { status, invoiceId, customerName, checkOutOn } = await getRoomStay(target.id)
  // An earlier press did it, and its answer was lost.
  if (status === 'CHECKED_OUT') return { name: customerName || target.label, queued: false }
  const hasBill = Boolean(invoiceId)
  const canLeave = nextStaySteps(status, hasBill).includes('CHECKED_OUT')
  if (!canLeave || stayStepProblem(status, 'CHECKED_OUT', { hasBill }) !== null) {
    return refuse(tr('This stay cannot be checked out now. Open it to see why.'), true)
  }
  // A guest due out today passes; one due yesterday is refused, because the real day of leaving
  // has to be said. The refusal throws, so the status below stays untouched.
  if (checkOutOn < indiaDay()) {
    refuse(
      trf(
        'The guest was to leave on {0}. Open the stay to say until when the room was used.',
        fmtDay(checkOutOn),
      ),
      true,
    )
  }
  await setRoomStayStatus(target.id, 'CHECKED_OUT', { confirmWarnings: true }, keyed)
  const name = customerName || target.label
  // The stay's page has the button for it. Whoever never opens that lets the guest go unbilled.
  const toBill = trf('{0}. The checkout bill is still to be made: open Rooms.', name)
  return { name: hasBill ? name : toBill, queued: false }
}

export const roomsTasks: GuideTasks<'room_checkin' | 'room_checkout'> = {
  room_checkin: {
    save: checkIn,
    screen: () => ({ name: 'rooms' }),
    // Opens the form with what was already said; the room is left out unless it is a non-empty
    // text.
    form: (prepared, { today }) => {
      const { roomId } = prepared.values
      const start = stayStartOf(prepared, today)
      return { name: 'rooms', start, ...(typeof roomId === 'string' && roomId && { roomId }) }
    },
  },
  room_checkout: { save: checkOut, screen: () => ({ name: 'rooms' }) },
}
