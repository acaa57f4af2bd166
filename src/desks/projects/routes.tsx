import { notBuilt, type AreaRoutes } from '#/shell/areaRoutes'

export interface ProjectsInputs {
  projects: { projectId?: string }
}

export const projectsRoutes: AreaRoutes<ProjectsInputs> = {
  projects: notBuilt,
}
