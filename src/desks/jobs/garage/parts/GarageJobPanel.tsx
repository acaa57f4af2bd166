import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface GarageJobPanelProps {
  job: JobOrder
  /** Given the job as the server answers it after each change. */
  onChange: (job: JobOrder) => void
  /** Left out where no estimates can be opened. */
  onMakeEstimate: ((job: JobOrder) => void) | undefined
  onOpenEstimate: ((estimateId: string) => void) | undefined
}

/** Where a vehicle's job stands, what the customer agreed to, and its estimates. */
export const GarageJobPanel: ComponentType<GarageJobPanelProps> = () => null
