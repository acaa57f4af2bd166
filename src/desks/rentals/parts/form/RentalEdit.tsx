import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'
import { getRental } from '../../client'
import { RentalForm } from './RentalForm'

/** It begins with the booking as it is now: another phone may have been at work. */
export function RentalEdit({ id }: { id: string }) {
  const load = useLoad(() => getRental(id), [id])
  return <Answer load={load}>{(booking) => <RentalForm existing={booking} />}</Answer>
}
