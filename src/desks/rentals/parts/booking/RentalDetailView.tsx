/*
 * Loads one booking and stacks its sections on a single page. Nearly all of them receive the same
 * loaded booking, so they agree with each other; the photos get only the id. Editing and recording
 * the return are left to the caller through onEdit and onReturn.
 */
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { useLoad } from '#/ui/page/useLoad'
import { getRental } from '../../client'
import { RENTAL_OPEN } from '../../rules/rental'
import { RentalAdvances } from './RentalAdvances'
import { RentalBill } from './RentalBill'
import { RentalDeposit } from './RentalDeposit'
import { RentalFacts } from './RentalFacts'
import { RentalLines } from './RentalLines'
import { RentalMessage } from './RentalMessage'
import { RentalPhotos } from './RentalPhotos'
import { RentalSlips } from './RentalSlips'
import { RentalSteps } from './RentalSteps'

interface RentalDetailViewProps {
  id: string
  onEdit: () => void
  onReturn: () => void
}

/** One booking, from the day on which it was made to its bill. */
export function RentalDetailView({ id, onEdit, onReturn }: RentalDetailViewProps) {
  // The id is listed as a dependency so that a change of booking asks for the new one.
  const load = useLoad(() => getRental(id), [id])
  return (
    <Answer load={load}>
      {(booking) => {
        // Worked out once and shared, so that taking a deposit, taking an advance and editing are
        // offered or withdrawn together.
        const isOpen = RENTAL_OPEN.some((open) => open === booking.status)
        return (
          <>
            <RentalFacts booking={booking} />
            <RentalSteps booking={booking} onReturn={onReturn} />
            <RentalLines booking={booking} />
            <RentalBill booking={booking} />
            <RentalDeposit booking={booking} isOpen={isOpen} />
            <RentalAdvances booking={booking} isOpen={isOpen} />
            <RentalPhotos id={id} />
            <RentalSlips booking={booking} />
            <RentalMessage booking={booking} />
            {isOpen && <Btn kind="ghost" label={tr('Edit')} onPress={onEdit} />}
          </>
        )
      }}
    </Answer>
  )
}
