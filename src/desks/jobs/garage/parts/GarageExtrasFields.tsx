import type { ComponentType } from 'react'
import type { GarageExtras } from '../rules/garageExtras'

interface GarageExtrasFieldsProps {
  value: GarageExtras
  onChange: (value: GarageExtras) => void
  disabled: boolean
}

/** The vehicle's make and year, its insurance claim, and who brings it. */
export const GarageExtrasFields: ComponentType<GarageExtrasFieldsProps> = () => null
