import type { ComponentType } from 'react'
import { notBuilt } from '#/shell/areaRoutes'

interface JobWorkCardProps {
  /** Goods that a karigar works on, or a part of a site that somebody else builds. */
  kind: 'JOB_WORK' | 'SUB_CONTRACT'
}

/**
 * What is with outside workers, and what they are owed. The clothes shop and the projects show it, and leave
 * out what leads there until it is built.
 */
export const JobWorkCard: ComponentType<JobWorkCardProps> | typeof notBuilt = notBuilt
