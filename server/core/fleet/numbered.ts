import { renderNumber } from '#/settings/business/rules/seriesFormat'
import type { Records } from '../../frame/records'
import { fiscalYearOf, USUAL_FORMAT } from '../documents/numbers'

/** The next number of the shop's own papers, such as trips and claims, of which none is ever removed. */
export function numbered<Paper extends { year: string }>(
  papers: Records<Paper>,
  series: string,
  day: string,
): { number: string; year: string } {
  const year = fiscalYearOf(day)
  const count = papers.count({ year } as Partial<Record<keyof Paper, string>>)
  return { year, number: renderNumber(USUAL_FORMAT, year, count + 1, series) }
}
