import type { SectionProps } from './SectionProps'

interface HoldStripProps extends SectionProps {
  /** Starts the next bill. The one that was open has been held, or is given here. */
  onBegin: (draft: SectionProps['draft']) => void
}

/** Puts the bill aside for the next customer, and brings back one that waits. Still to come. */
export function HoldStrip(_strip: HoldStripProps) {
  return null
}
