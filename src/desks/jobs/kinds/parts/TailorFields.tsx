import type { ComponentType } from 'react'
import type { TailorForm } from '../rules/tailor'

interface TailorFieldsProps {
  value: TailorForm
  onChange: (value: TailorForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
  disabled: boolean
}

export const TailorFields: ComponentType<TailorFieldsProps> = () => null
