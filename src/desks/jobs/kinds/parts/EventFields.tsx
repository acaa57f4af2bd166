import type { ComponentType } from 'react'
import type { EventForm } from '../rules/event'

interface EventFieldsProps {
  value: EventForm
  onChange: (value: EventForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
  /** What the server says of a venue that is taken: then it can be booked all the same. */
  clash: string | null
  /** A deposit is asked: it is a hall. */
  hall: boolean
  disabled: boolean
}

export const EventFields: ComponentType<EventFieldsProps> = () => null
