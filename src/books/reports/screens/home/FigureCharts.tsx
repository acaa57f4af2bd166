import { Bars } from './Bars'
import { Donut } from './Donut'
import type { BusinessFigures } from './useBusinessFigures'

/** How the months went, and whether the period's bills are paid. */
export function FigureCharts({ figures: { report } }: { figures: BusinessFigures }) {
  if (!report) return null
  return (
    <>
      <Bars months={report.monthlySeries} />
      <Donut report={report} />
    </>
  )
}
