/*
 * Lets a form choose one active room from a loaded list and shows the nightly price of the chosen
 * one. The parent owns both the load state and the chosen id, so nothing is kept here. When there
 * is no active room, the add form is offered in place, and the id of the room it makes goes
 * through the same onChange that a chip press uses.
 */
import { formatPaise } from '#/billing/units'
import { AddHere } from '#/desks/kit/AddHere'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { ChipStrip } from '#/ui/page/ChipStrip'
import type { LoadState } from '#/ui/page/useLoad'
import type { Room } from '../rules/records'
import { AddRoom } from './RoomForm'

interface RoomChipsProps {
  load: LoadState<{ items: Room[] }>
  value: string | null
  onChange: (roomId: string) => void
}

/** The rooms that are let out, to choose one, and what it costs a night. */
export const RoomChips = ({ load, value, onChange }: RoomChipsProps) => (
  <>
    <FormLabel>{tr('Room')}</FormLabel>
    <Answer load={load} rows={1}>
      {({ items }) => {
        // Rooms that are switched off can't be picked, and the price is looked up in this filtered
        // list, so a value naming such a room shows no price.
        const rooms = items.filter(({ isActive }) => isActive)
        // Undefined while nothing is chosen or no id matches. The null check further down covers
        // that and a room without a tariff, yet still prints a tariff of 0.
        const tariffPaise = rooms.find(({ id }) => id === value)?.tariffPaise
        if (rooms.length === 0) {
          return (
            <>
              <Note>{tr('No rooms yet. Add the first one.')}</Note>
              <AddHere label={tr('+ Add room')}>
                <AddRoom onMade={({ id }) => onChange(id)} />
              </AddHere>
            </>
          )
        }
        return (
          <>
            <ChipStrip
              label={tr('Room')}
              items={rooms.map(({ id, number, roomType }) => ({
                key: id,
                label: dotted([number, roomType]),
              }))}
              value={value ?? ''}
              onChange={onChange}
            />
            {tariffPaise != null && <Words>{trf('{0} a night', formatPaise(tariffPaise))}</Words>}
          </>
        )
      }}
    </Answer>
  </>
)
