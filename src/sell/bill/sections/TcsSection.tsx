import type { SectionProps } from './SectionProps'

/** Income tax that is collected on this bill. Shown while its switch is open. Still to come. */
export function TcsSection(_section: SectionProps) {
  return null
}
