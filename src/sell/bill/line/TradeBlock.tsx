import type { LineProps } from './LineProps'

/** The boxes that the shop's trade adds to a line. Still to come. */
export function TradeBlock(_line: LineProps) {
  return null
}
