/*
 * Opens the projects screen as a desk, passing on the project to open at once, and gives the desk
 * the writes in FORM_WRITES.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { FORM_WRITES } from './rules/againMode'
import { ProjectsScreen } from './screens/ProjectsScreen'

export interface ProjectsInputs {
  /** A project to open at once. */
  projects: { projectId?: string }
}

export const projectsRoutes: AreaRoutes<ProjectsInputs> = {
  projects: deskOf<ProjectsInputs['projects']>(FORM_WRITES, ({ projectId }) => (
    <ProjectsScreen openId={projectId} />
  )),
}
