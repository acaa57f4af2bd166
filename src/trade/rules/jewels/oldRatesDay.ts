import type { RateBoard } from './jewelLine'

/**
 * The day of the rates on a board that nobody has set today; null for today's. Whoever saves the board sets all of it,
 * and a metal that the shop has given up keeps its last day.
 */
export function oldRatesDay({ items }: RateBoard, today: string): string | null {
  const day = items.reduce((newest, { rateDay }) => (rateDay > newest ? rateDay : newest), '')
  return day && day < today ? day : null
}
