/*
 * Seats a booked or waiting party in two steps: openAt opens a dine-in order at the table, then
 * the seat request joins the party to that order. The map in opened comes from the caller and
 * remembers table and order between the steps, so a second try after a failure uses the same
 * order. While it has an entry for the party, one button for that table stands in place of the
 * free tables.
 */
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import type { RestTable } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Row } from '#/ui/page/Row'
import { seatReservation, seatWaiting } from '../client'
import { flagOfCaller } from '../orders/flagOfCaller'
import { openOrder } from '../orders/openOrder'
import type { SeatBody } from '../types/setup'

export interface Party {
  kind: 'booking' | 'waiting'
  id: string
  guestName: string
  phone: string | null
  partySize: number
}

interface SeatPartyProps {
  party: Party
  free: readonly RestTable[]
  /**
   * Keeps the hint about open orders away from a shop that has no tables at all, where free is
   * empty too.
   */
  hasTables: boolean
  placeOf: (tableId: string | null) => string | undefined
  /** Where the tables that were opened for parties are remembered: of none a second one is opened. */
  opened: Map<string, SeatBody>
  onSeated: (orderId: string) => void
}

/** Gives guests a free table: their order begins on this phone, and then the list learns of it. */
export function SeatParty({ party, free, hasTables, placeOf, opened, onSeated }: SeatPartyProps) {
  const { kind, id, guestName, phone, partySize } = party
  const list = kind === 'booking' ? 'reservations' : 'waiting'
  const { busy, problem, run } = useDeed<SeatBody, `POST /restaurant/${string}/seat`>({
    sends: `POST /restaurant/${list}/${id}/seat`,
    doing: tr('give guests a table'),
    onSaved: ({ orderId }) => {
      // Forgotten only after success. After a failed request the entry stays, and the next press
      // finds it.
      opened.delete(id)
      onSeated(orderId)
    },
  })
  const place = opened.get(id)

  const seat = (tableId: string) =>
    void run(async (keyed) => {
      // What is remembered wins over the tableId that was pressed.
      const given = opened.get(id) ?? (await openAt(tableId))
      // The kind also chose the path in sends above, so a new kind has to be added in both places.
      await (kind === 'booking' ? seatReservation : seatWaiting)(id, given, keyed)
      return given
    })
  async function openAt(tableId: string): Promise<SeatBody> {
    const order = await openOrder({
      orderType: 'DINE_IN',
      tableId,
      guests: partySize,
      customerName: guestName,
      customerPhone: phone,
      guestFlag: await flagOfCaller(phone),
    })
    const given = { tableId, orderId: order.id }
    // Set after the order exists and before the seat request goes out. If openOrder throws,
    // nothing is remembered and the next press opens an order afresh.
    opened.set(id, given)
    return given
  }
  return (
    <>
      <Err text={problem} />
      {place ? (
        <Btn
          label={`${placeOf(place.tableId) ?? ''} · ${tr('Try again')}`}
          busy={busy}
          onPress={() => seat(place.tableId)}
        />
      ) : (
        free.map((table, at) => (
          <Row key={table.id} first={at === 0} onPress={() => !busy && seat(table.id)}>
            <Body strong>{`${placeOf(table.id) ?? table.name} (${table.seats})`}</Body>
          </Row>
        ))
      )}
      {!place && hasTables && free.length === 0 && (
        <Body>{tr('Every table has an order open. Bill one first.')}</Body>
      )}
    </>
  )
}
