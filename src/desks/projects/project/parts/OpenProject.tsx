import type { ReactNode } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getProject } from '../../client'
import type { ContractProject } from '../../types/project'

interface OpenProjectProps {
  id: string
  children: (project: ContractProject) => ReactNode
}

/** A form of a project begins with it as it is now: another phone, or a variation order, may have changed it. */
export function OpenProject({ id, children }: OpenProjectProps) {
  const load = useLoad(() => getProject(id), [id])
  return (
    <Answer load={load}>
      {(project) =>
        project.status === 'CLOSED' ? (
          <Note>{tr('This project is closed — it cannot be changed.')}</Note>
        ) : (
          children(project)
        )
      }
    </Answer>
  )
}
