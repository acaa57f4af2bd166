import type { ComponentType } from 'react'
import type { JobLineBody, ServicePackage } from '../../client'

interface PackageBarProps {
  /** The job's lines as they are sent; none where they cannot be read. */
  lines: () => readonly JobLineBody[]
  onApply: (chosen: ServicePackage) => void
  disabled: boolean
}

/** The services that a garage does again and again, each with its labour and parts. */
export const PackageBar: ComponentType<PackageBarProps> = () => null
