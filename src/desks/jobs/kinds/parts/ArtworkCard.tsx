import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface ArtworkCardProps {
  job: JobOrder
  /** Given the job as the server answers it after a change. */
  onChange: (job: JobOrder) => void
}

/** The file that the customer sent to be printed. */
export const ArtworkCard: ComponentType<ArtworkCardProps> = () => null
