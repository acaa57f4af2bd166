import type { ComponentType } from 'react'
import type { PrintForm } from '../rules/print'

interface PrintFieldsProps {
  value: PrintForm
  onChange: (value: PrintForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
  disabled: boolean
}

export const PrintFields: ComponentType<PrintFieldsProps> = () => null
