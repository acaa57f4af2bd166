/*
 * Builds the add form and the edit form of a room over the same ROOM fields and hands either one
 * to a shared set of boxes, so a change to those boxes shows in both. The two differ in their
 * start values, their request and what follows a save.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ServicePick } from '#/desks/kit/ServicePick'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { createRoom, updateRoom } from '../client'
import { ROOM } from '../rules/fields'
import type { Room } from '../rules/records'

interface AddRoomProps {
  onMade?: (room: Room) => void
}

export function AddRoom({ onMade }: AddRoomProps) {
  const form = useDeskForm({
    sends: 'POST /rooms',
    record: 'new',
    fields: ROOM,
    start: { maxGuests: 2, isActive: true },
    doing: tr('change rooms'),
    send: createRoom,
    tell: ({ number }) => number,
    // The caller hears of the room before the form closes; the room chips use that call to choose
    // the new room.
    onSaved: (room, close) => {
      onMade?.(room)
      close()
    },
  })
  return <RoomBoxes form={form} />
}

export function EditRoom({ room }: { room: Room }) {
  const form = useDeskForm({
    sends: `PATCH /rooms/${room.id}`,
    fields: ROOM,
    start: room,
    began: room.updatedAt,
    doing: tr('change rooms'),
    // The form hands over the changes and the key, so the room's id has to be bound here.
    send: (changes, keyed) => updateRoom(room.id, changes, keyed),
    tell: ({ number }) => number,
  })
  return <RoomBoxes form={form} />
}

function RoomBoxes({ form }: { form: DeskForm<typeof ROOM> }) {
  // Taken out by hand because the toggle is not drawn by Boxes. While it has no value the toggle
  // shows on, in line with the true that a new room starts with.
  const isActive = form.of('isActive')
  return (
    <>
      <Boxes of={form} names={['number', 'roomType', 'floor']} />
      <ServicePick
        {...form.of('serviceItemId')}
        chips="price"
        first={tr(
          'Add a service for each tariff first (e.g. "Deluxe room - per night", SAC 996311).',
        )}
      />
      <Boxes of={form} names={['maxGuests']} />
      <ToggleRow
        first
        label={tr('Let this room out (switch off for repairs)')}
        value={isActive.value ?? true}
        onChange={isActive.onChange}
      />
      <FormFoot form={form} label={tr('Save room')} />
    </>
  )
}
