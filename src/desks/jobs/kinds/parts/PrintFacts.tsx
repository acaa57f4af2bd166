import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface PrintFactsProps {
  job: JobOrder
}

export const PrintFacts: ComponentType<PrintFactsProps> = () => null
