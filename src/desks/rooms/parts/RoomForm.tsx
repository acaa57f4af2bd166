import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { listServiceItems } from '#/sell/bill/addons/services/client'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { createRoom, updateRoom } from '../client'
import { ROOM } from '../rules/fields'
import type { Room } from '../rules/records'

export function AddRoom() {
  const form = useDeskForm({
    sends: 'POST /rooms',
    record: 'new',
    fields: ROOM,
    start: { maxGuests: 2, isActive: true },
    doing: tr('change rooms'),
    send: createRoom,
    tell: ({ number }) => number,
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
    send: (changes, keyed) => updateRoom(room.id, changes, keyed),
    tell: ({ number }) => number,
  })
  return <RoomBoxes form={form} />
}

function RoomBoxes({ form }: { form: DeskForm<typeof ROOM> }) {
  const isActive = form.of('isActive')
  return (
    <>
      <Boxes of={form} names={['number', 'roomType', 'floor']} />
      <TariffChips {...form.of('serviceItemId')} />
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

interface TariffChipsProps {
  label: string
  value: string | null
  onChange: (serviceItemId: string) => void
  problem: string | undefined
}

function TariffChips({ label, value, onChange, problem }: TariffChipsProps) {
  const load = useLoad(() => listServiceItems(true))
  return (
    <>
      <FormLabel>{label}</FormLabel>
      <Answer load={load} rows={1}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>
              {tr(
                'Add a service for each tariff first (e.g. "Deluxe room - per night", SAC 996311).',
              )}
            </Note>
          ) : (
            <ChipStrip
              label={label}
              items={items.map(({ id, name, sellingPricePaise: paise }) => ({
                key: id,
                label: dotted([name, paise !== null && formatPaise(paise)]),
              }))}
              value={value ?? ''}
              onChange={onChange}
            />
          )
        }
      </Answer>
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </>
  )
}
