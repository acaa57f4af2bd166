/*
 * Lists the rooms with their tariffs, offers a form to add one and opens each in its edit form.
 * One answer on whether tariffs hold the GST is worked out at the top and feeds both the toggle
 * and the word after each tariff, so the two agree. A shop without GST gets neither.
 */
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { View } from 'react-native'
import { roomsLeftToAdd } from '#/auth/setup/rules/setupFacts'
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { tr, trf } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { listRooms } from '../client'
import type { Room } from '../rules/records'
import { AddRoom, EditRoom } from './RoomForm'
import { RoomRatesAnswer } from './RoomRatesAnswer'
import { roomText } from './stayTexts'

/** The rooms with what they cost a night, and whether the GST is in that. */
export function RoomSetup() {
  const { ready, prefOn } = useTradeView()
  const hasGst = !useNoGst()
  // Three answers: null when the shop has no GST or the preferences are not ready, otherwise true
  // or false. Reading the preference only once ready keeps a wrong GST word off the tariffs in the
  // meantime.
  const isInclusive = hasGst && ready ? prefOn('room.inclusive') : null
  return (
    <Register
      read={listRooms}
      top={
        hasGst && (
          <>
            <Words>
              {tr(
                'Each room and its tariff a night. A tariff is a service (SAC 996311) with its price. The GST follows the value of the room a night: up to ₹7,500 5%, above ₹7,500 18%.',
              )}
            </Words>
            <View style={{ height: 10 }} />
            <RoomRatesAnswer on={isInclusive} />
          </>
        )
      }
      add={{ label: tr('+ Add room'), form: <AddRoom /> }}
      empty={{ title: tr('No rooms yet'), body: tr('No rooms yet. Add the first one.') }}
      renderSummary={({ items }) => <StillToAdd added={items.length} />}
      renderEntry={(room) => <RoomEntry key={room.id} room={room} isInclusive={isInclusive} />}
    />
  )
}

/** Of the rooms that the owner named when the shop was set up. */
function StillToAdd({ added }: { added: number }) {
  // Facts that are not there yet, or that name no number of rooms, count as 0 rooms.
  const count = useShopFacts()?.roomsCount ?? 0
  // A missing result is read as nothing left, which hides the line.
  const left = roomsLeftToAdd(count, added) ?? 0
  if (left === 0) return null
  return <Words>{trf('You told us you have {0} rooms. {1} still to add.', count, left)}</Words>
}

/**
 * Null stays null so that the tariff text can drop the word altogether.
 */
function gstWord(isInclusive: boolean | null): string | null {
  if (isInclusive === null) return null
  return isInclusive ? tr('with GST') : tr('+ GST')
}

function RoomEntry({ room, isInclusive }: { room: Room; isInclusive: boolean | null }) {
  const { number, roomType, floor, tariffPaise, tariffName, maxGuests, isActive } = room
  // The filter removes a null GST word before joining. A tariff of 185000 paise gives "₹1,850.00 +
  // GST" for false and plain "₹1,850.00" for null. A room with no tariff gets a dash, while a
  // tariff of 0 is still printed as an amount.
  const tariff =
    tariffPaise == null
      ? '—'
      : [formatPaise(tariffPaise), gstWord(isInclusive)].filter(Boolean).join(' ')
  return (
    <Entry
      item={room}
      name={dotted([roomText(number), roomType])}
      what={tariff}
      form={<EditRoom room={room} />}
    >
      <Words>
        {dotted([
          tariffName,
          floor && `${tr('Floor')} ${floor}`,
          trf('Room {0} takes {1} guests.', number, maxGuests),
          !isActive && tr('Not in use'),
        ])}
      </Words>
    </Entry>
  )
}
