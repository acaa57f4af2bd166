import type { SectionProps } from './SectionProps'

/** The customer's price on medicines, and medicines that do not go together. Still to come. */
export function MedicineNotes(_section: SectionProps) {
  return null
}
