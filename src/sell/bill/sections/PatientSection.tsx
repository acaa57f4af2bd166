import type { SectionProps } from './SectionProps'

/** The patient and the doctor of a bill with medicines or treatment. Still to come. */
export function PatientSection(_section: SectionProps) {
  return null
}
