import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface JobPhotosCardProps {
  job: Pick<JobOrder, 'id' | 'status' | 'damageMarks'>
}

/** How the vehicle looked when it came in. */
export const JobPhotosCard: ComponentType<JobPhotosCardProps> = () => null
