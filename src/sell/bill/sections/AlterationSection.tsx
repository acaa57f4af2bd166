import type { SectionProps } from './SectionProps'

/** Adds the stitching that goes with a garment. Still to come. */
export function AlterationSection(_section: SectionProps) {
  return null
}
