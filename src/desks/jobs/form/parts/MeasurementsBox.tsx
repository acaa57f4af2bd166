import type { ComponentType } from 'react'
import type { MeasureRow } from '../rules/measurements'

interface MeasurementsBoxProps {
  /** Null while no customer is chosen. */
  customerId: string | null
  rows: readonly MeasureRow[]
  onChange: (rows: readonly MeasureRow[]) => void
  /** What the set is called unless another name is typed. */
  garment: string
}

export const MeasurementsBox: ComponentType<MeasurementsBoxProps> = () => null
