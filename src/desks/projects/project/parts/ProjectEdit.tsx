import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getProject } from '../../client'
import { ProjectForm } from './ProjectForm'

/** It begins with the project as it is now: another phone may have been at work. */
export function ProjectEdit({ id }: { id: string }) {
  const load = useLoad(() => getProject(id), [id])
  return (
    <Answer load={load}>
      {(project) =>
        project.status === 'CLOSED' ? (
          <Note>{tr('This project is closed — it cannot be changed.')}</Note>
        ) : (
          <ProjectForm existing={project} />
        )
      }
    </Answer>
  )
}
