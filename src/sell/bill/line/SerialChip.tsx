import type { LineProps } from './LineProps'

/** The serial numbers of the line's pieces, and the sheet in which they are chosen. Still to come. */
export function SerialChip(_line: LineProps) {
  return null
}
