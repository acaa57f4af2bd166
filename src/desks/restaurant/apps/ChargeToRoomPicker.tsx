import type { RoomStayRow } from '#/desks/rooms/rules/stay'

export interface ChargeToRoomPickerProps {
  busy: boolean
  onPick: (stay: RoomStayRow) => void
}

/** The hotel guests who are in, to put a meal on one of their rooms. */
export const ChargeToRoomPicker = (_props: ChargeToRoomPickerProps) => null
