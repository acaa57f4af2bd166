/*
 * Loads the stays that are checked in and offers each as a chip, so that an order can be put on a
 * guest's room. A tap only hands the stay to the parent, which does the charging and sets `busy`
 * to hold back further taps.
 */
import { listRoomStays } from '#/desks/rooms/client'
import type { RoomStayRow } from '#/desks/rooms/rules/stay'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'

export interface ChargeToRoomPickerProps {
  busy: boolean
  onPick: (stay: RoomStayRow) => void
}

/**
 * Stands outside the component, so useLoad is given the same function in each render.
 */
const guestsIn = () => listRoomStays({ status: 'CHECKED_IN' })

/** The hotel guests who are in, to put a meal on one of their rooms. */
export function ChargeToRoomPicker({ busy, onPick }: ChargeToRoomPickerProps) {
  const { data, error, loading } = useLoad(guestsIn)
  // The warning and the loading rows need `data` to be undefined, so a list that is already there
  // stays without them. The text for no guests needs a loaded, empty list and cannot show while
  // loading.
  return (
    <>
      <Note whole>
        {tr(
          'The dishes go on the guest’s checkout bill at the prices ordered. This order closes; no bill is made now.',
        )}
      </Note>
      {data === undefined && error !== undefined && (
        <Note tone="warning">{problemText(error, tr('the rooms'))}</Note>
      )}
      {data === undefined && loading && <LoadingRows rows={2} />}
      {data?.items.length === 0 && <Body>{tr('No guest is checked in right now.')}</Body>}
      <Chips>
        {data?.items.map((stay) => (
          <Chip
            key={stay.id}
            label={dotted([
              trf('Room {0}', stay.roomNumber ?? '—'),
              stay.customerName,
              stay.number,
            ])}
            disabled={busy}
            onPress={() => onPick(stay)}
          />
        ))}
      </Chips>
    </>
  )
}
