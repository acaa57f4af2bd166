import { Board } from './Board'
import { Enquiries } from './Enquiries'

/** The desk of a dealer in new vehicles: its bookings, or the people who have only asked so far. */
export const BookingBoard = ({ enquiries }: { enquiries: boolean }) =>
  enquiries ? <Enquiries /> : <Board />
