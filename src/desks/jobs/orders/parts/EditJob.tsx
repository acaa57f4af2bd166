import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'
import { getJobOrder } from '../../client'
import { JobForm } from '../../form/parts/JobForm'

interface EditJobProps {
  id: string
  onSaved: () => void
}

/** It begins with the job as it is now: another phone may have been at work. */
export function EditJob({ id, onSaved }: EditJobProps) {
  const load = useLoad(() => getJobOrder(id), [id])
  return <Answer load={load}>{(job) => <JobForm existing={job} onSaved={onSaved} />}</Answer>
}
