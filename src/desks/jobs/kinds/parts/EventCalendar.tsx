import type { ComponentType } from 'react'
interface EventCalendarProps {
  onOpen: (jobId: string) => void
}

export const EventCalendar: ComponentType<EventCalendarProps> = () => null
