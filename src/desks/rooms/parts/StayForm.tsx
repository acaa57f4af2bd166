/*
 * Draws the booking form for a new stay or an existing one. The room list is loaded here once and
 * goes two ways: to the chips, which show it, and to the form hook, which gets the bare rooms.
 * Values typed so far come back from that hook and shape the rest of the form before anything is
 * saved.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { Start } from '#/desks/kit/rules/form'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listRooms } from '../client'
import type { STAY } from '../rules/fields'
import type { RoomStay } from '../rules/records'
import { stayNights } from '../rules/stay'
import { nightsText } from './stayTexts'
import { RoomChips } from './RoomChips'
import { useStayForm } from './useStayForm'

interface StayFormProps {
  /** The booking to change. */
  existing?: RoomStay
  /** What is known of a new one. */
  start?: Start<typeof STAY>
  onSaved: (stay: RoomStay) => void
}

/** Books a guest into a room. Nothing is billed by it. */
export function StayForm({ existing, start = {}, onSaved }: StayFormProps) {
  const rooms = useLoad(listRooms)
  // A hook can't wait for the load, so until the rooms arrive, or if they fail to, it works with
  // an empty list.
  const form = useStayForm({ existing, start, rooms: rooms.data?.items ?? [], onSaved })
  // These are the unsaved entries. The check-in day becomes the earliest day of the check-out
  // picker, and the box for the last 4 of the ID is hidden while the proof type is an empty
  // string.
  const { busy, values } = form
  // Guest and room are taken out one by one because each has its own control instead of a box.
  const guest = form.of('guest')
  const room = form.of('roomId')
  // Worked out anew from the two days on each render, so the guest can be told the nights before
  // saving. Null means there is no count to show, and the line is left out.
  const nights = stayNights(values.checkInOn, values.checkOutOn)
  return (
    <>
      <Section>{tr('Guest')}</Section>
      <CustomerField value={guest.value} onChange={guest.onChange} disabled={busy} />
      <Section>{tr('The stay')}</Section>
      <Card gap={4}>
        <RoomChips load={rooms} value={room.value} onChange={room.onChange} />
        <Boxes of={form} names={['checkInOn']} />
        <DatePick {...form.of('checkOutOn')} min={values.checkInOn ?? undefined} />
        {nights !== null && <Words>{trf('Nights billed: {0}', nightsText(nights))}</Words>}
        <Boxes of={form} names={['guests']} />
      </Card>
      <Section>{tr('ID proof')}</Section>
      <Card gap={4}>
        <Boxes of={form} names={['idProofType']} />
        {values.idProofType !== '' && <Boxes of={form} names={['idProofLast4']} />}
        <Words>{tr('Only the last 4 are kept. Keep the full ID in your guest register.')}</Words>
      </Card>
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot form={form} label={tr('Save booking')} />
      <Words>{tr('Save the stay (nothing is billed)')}</Words>
    </>
  )
}
