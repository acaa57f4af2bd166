import type { ComponentType } from 'react'
import type { LabourExtras } from '../rules/labourExtras'

interface LabourFieldsProps {
  value: LabourExtras
  onChange: (value: LabourExtras) => void
  disabled: boolean
}

export const LabourFields: ComponentType<LabourFieldsProps> = () => null
