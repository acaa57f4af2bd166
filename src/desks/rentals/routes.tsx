/*
 * Registers the rentals desk with the shell: the screen, what it may be opened with, and the
 * requests that belong to the desk.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import type { RentalStart } from './rules/rentalStart'
import { RentalsScreen } from './screens/RentalsScreen'

export interface RentalsInputs {
  /**
   * Both are optional and go to the screen unchanged.
   */
  rentals: { start?: RentalStart; returnId?: string }
}

/**
 * Paths with {id} are patterns; the forms send them with a real id filled in.
 */
export const rentalsRoutes: AreaRoutes<RentalsInputs> = {
  rentals: deskOf<RentalsInputs['rentals']>(
    [
      'POST /rentals',
      'PATCH /rentals/{id}',
      'POST /rentals/{id}/status',
      'POST /rentals/{id}/return',
      'POST /rentals/{id}/deposit',
      'POST /rentals/{id}/advance',
      'POST /rentals/{id}/return-deposit',
    ],
    ({ start, returnId }) => <RentalsScreen start={start} returnId={returnId} />,
  ),
}
