import type { ComponentType } from 'react'
import type { JobOrder } from '../../rules/jobOrder'

interface TailorFactsProps {
  job: JobOrder
}

export const TailorFacts: ComponentType<TailorFactsProps> = () => null
