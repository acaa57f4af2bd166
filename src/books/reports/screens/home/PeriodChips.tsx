/*
 * Offers three periods to pick from and keeps no state: the choice comes in as preset, and a tap
 * goes out through onPreset.
 */
import { tr } from '#/i18n/tr'
import { Segment } from '#/ui/page/Segment'
import type { FigurePeriod } from './useBusinessFigures'

interface PeriodChipsProps {
  preset: FigurePeriod
  onPreset: (preset: FigurePeriod) => void
}

export const PeriodChips = ({ preset, onPreset }: PeriodChipsProps) => (
  <Segment
    items={[
      ['month', tr('This month')],
      ['lastMonth', tr('Last month')],
      ['last7', tr('Last 7 days')],
    ]}
    value={preset}
    onChange={onPreset}
  />
)
