import type { SectionProps } from './SectionProps'

/** What a jeweller must know of a customer before a large bill. Still to come. */
export function KycSection(_section: SectionProps) {
  return null
}
