import type { ComponentType } from 'react'
import type { MaterialRow } from '../rules/materials'

interface MaterialsBoxProps {
  rows: readonly MaterialRow[]
  onChange: (rows: readonly MaterialRow[]) => void
  disabled: boolean
}

/** Paper and ink that a job uses up: they leave the stock when it is saved. */
export const MaterialsBox: ComponentType<MaterialsBoxProps> = () => null
