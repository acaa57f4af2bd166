import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface EventFactsProps {
  job: JobOrder
}

export const EventFacts: ComponentType<EventFactsProps> = () => null
