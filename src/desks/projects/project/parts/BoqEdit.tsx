import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getProject } from '../../client'
import { BoqForm } from './BoqForm'

/** It begins with the lines as they are now: a variation order may have changed them. */
export function BoqEdit({ id }: { id: string }) {
  const load = useLoad(() => getProject(id), [id])
  return (
    <Answer load={load}>
      {(project) =>
        project.status === 'CLOSED' ? (
          <Note>{tr('This project is closed — it cannot be changed.')}</Note>
        ) : (
          <BoqForm project={project} />
        )
      }
    </Answer>
  )
}
