/*
 * A sheet with two faces: the bookings and the waiting list, or the seating of one party. `party`
 * decides which is drawn; both lists set it when somebody arrives, and closing the seating clears
 * it again. One door feeds both faces, so they agree on tables and connection. Once a party is
 * seated the sheet closes and the caller gets the id of the order.
 */
import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/page/Note'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import type { SeatBody } from '../types/setup'
import { Bookings } from './Bookings'
import { type Party, SeatParty } from './SeatParty'
import { useDoor } from './useDoor'
import { WaitingList } from './WaitingList'

export interface FloorBoardSheetProps {
  visible: boolean
  onClose: () => void
  /** A party has its table, and an order there. */
  onSeated: (orderId: string) => void
}

/** Bookings, and who waits at the door. */
export function FloorBoardSheet({ visible, onClose, onSeated }: FloorBoardSheetProps) {
  // Called before the early return below, as hooks must run in the same order on each render; this
  // also keeps the loaded floor while the faces change.
  const door = useDoor(visible)
  const [party, setParty] = useState<Party | null>(null)
  // Kept here because `SeatParty` is unmounted when the party is cleared. The map outlives that
  // and is handed to the next seating, and a change to it draws nothing anew.
  const opened = useRef(new Map<string, SeatBody>())
  const { floor, online, stale } = door
  if (party) {
    return (
      <Sheet
        tall
        visible={visible}
        title={trf('Seat {0} ({1} people)', party.guestName, party.partySize)}
        onClose={() => setParty(null)}
      >
        <SheetScroll>
          <SeatParty
            party={party}
            free={door.free}
            hasTables={door.tables.length > 0}
            placeOf={door.placeOf}
            opened={opened.current}
            onSeated={(orderId) => {
              // The party is cleared before closing, because this component can stay mounted while
              // hidden and would otherwise open again on the guest who already sits.
              setParty(null)
              // Not awaited, so a slow connection does not hold up the way to the new order.
              void door.refresh()
              onClose()
              onSeated(orderId)
            }}
          />
        </SheetScroll>
      </Sheet>
    )
  }
  // An undefined floor is still loading, while null means this phone has none kept. The lists are
  // drawn only with a real floor, and an old one still shows when offline, under the warning.
  return (
    <Sheet tall visible={visible} title={tr('Bookings and waiting list')} onClose={onClose}>
      <SheetScroll>
        {!online && (
          <Note tone="warning">
            {tr(
              'No connection: you see the last list this phone heard. Booking, seating and the waiting list need the internet.',
            )}
          </Note>
        )}
        {online && stale && (
          <Note>
            {tr('Could not reach the server just now. This is the last list this phone heard.')}
          </Note>
        )}
        {floor === undefined && <LoadingRows rows={3} />}
        {floor === null && (
          <Note>
            {tr('The list has not been loaded on this phone yet. Connect once to see bookings.')}
          </Note>
        )}
        {floor && (
          <>
            <Bookings door={door} onArrived={setParty} />
            <WaitingList door={door} onArrived={setParty} />
          </>
        )}
      </SheetScroll>
    </Sheet>
  )
}
