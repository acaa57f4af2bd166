/*
 * Shows the day's room board: one answer from the server gives the day, the counts by state and a
 * row for each room. Without rooms it offers the setup instead of the day's sentence and the
 * counts. A press on a row goes to the caller, either with the stay in that room or with the room
 * to be booked.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { roomBoard } from '../client'
import type { RoomBoard } from '../rules/records'
import { daysText, guestText, roomText } from './stayTexts'
import { boardTag } from './tags'

interface BoardProps {
  onStay: (stayId: string) => void
  onBook: (roomId: string) => void
  onSetup: () => void
}

/**
 * Sets the order of the counts line; a state missing from the answer shows as 0.
 */
const COUNTED = [
  ['FREE', trk('Free')],
  ['OCCUPIED', trk('Occupied')],
  ['DUE_OUT', trk('Due out today')],
  ['ARRIVING', trk('Arriving today')],
] as const

/** Every room as it stands today. */
export function Board({ onStay, onBook, onSetup }: BoardProps) {
  // The request names no day, so the day is a dependency only to load the board again once it
  // changes.
  const load = useLoad(() => roomBoard(), [useToday()])
  return (
    <Answer load={load}>
      {({ day, counts, items }) => (
        <>
          {items.length === 0 ? (
            <EmptyState
              title={tr('No rooms yet')}
              body={tr(
                'Add your rooms with their tariff a night. Then book guests, check them in and out, and make one bill a stay.',
              )}
              actionLabel={tr('Add rooms')}
              onAction={onSetup}
            />
          ) : (
            <Words>{trf('Today, {0}: who is in, who leaves and who arrives.', fmtDay(day))}</Words>
          )}
          {items.length > 0 && counts && (
            <Words>
              {dotted(COUNTED.map(([state, word]) => `${trc('room', word)} ${counts[state] ?? 0}`))}
            </Words>
          )}
          <View style={{ height: 10 }} />
          {items.map((item) => (
            <RoomRow key={item.room.id} item={item} onStay={onStay} onBook={onBook} />
          ))}
        </>
      )}
    </Answer>
  )
}

interface RoomRowProps extends Pick<BoardProps, 'onStay' | 'onBook'> {
  item: RoomBoard['items'][number]
}

function RoomRow({ item: { room, state, stay }, onStay, onBook }: RoomRowProps) {
  // Only a missing tariff reads as not set; a tariff of 0 is shown as an amount.
  const tariff =
    room.tariffPaise == null
      ? tr('No tariff set')
      : trf('{0} a night', formatPaise(room.tariffPaise))
  // A stay goes before booking. The row can be pressed only with a stay or when the room is FREE,
  // so no room in another state leads to a booking.
  const open = () => (stay ? onStay(stay.id) : onBook(room.id))
  return (
    <DocRow
      title={dotted([roomText(room.number), room.roomType])}
      sub={stay ? dotted([guestText(stay.customerName), daysText(stay)]) : tariff}
      subLines={2}
      tag={boardTag(state)}
      onPress={stay || state === 'FREE' ? open : undefined}
    />
  )
}
