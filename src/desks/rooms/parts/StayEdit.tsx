import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'
import { getRoomStay } from '../client'
import type { RoomStay } from '../rules/records'
import { StayForm } from './StayForm'

interface StayEditProps {
  id: string
  onSaved: (stay: RoomStay) => void
}

/** It begins with the booking as it is now: another phone may have been at work. */
export function StayEdit({ id, onSaved }: StayEditProps) {
  const load = useLoad(() => getRoomStay(id), [id])
  return <Answer load={load}>{(stay) => <StayForm existing={stay} onSaved={onSaved} />}</Answer>
}
