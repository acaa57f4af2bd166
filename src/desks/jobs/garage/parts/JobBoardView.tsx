import type { ComponentType } from 'react'
interface JobBoardViewProps {
  onOpen: (jobId: string) => void
}

/** The open jobs of a garage by what they wait for. */
export const JobBoardView: ComponentType<JobBoardViewProps> = () => null
