import type { LineProps } from './LineProps'

/** Medicines with the same salt, to put one in place of the line's. Still to come. */
export function SameSalt(_line: LineProps) {
  return null
}
