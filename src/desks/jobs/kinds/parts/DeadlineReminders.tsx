import type { ComponentType } from 'react'
interface DeadlineRemindersProps {
  onOpen: (jobId: string) => void
}

export const DeadlineReminders: ComponentType<DeadlineRemindersProps> = () => null
