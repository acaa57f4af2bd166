import type { SectionProps } from './SectionProps'

/** The order, the vehicle and the e-way bill. Still to come. */
export function TransportSection(_section: SectionProps) {
  return null
}
