/*
 * Draws the mill page as a set of tabs, handing a fixed panel list and the route's `initial` input
 * to Panels, which gets each tab's body as a component.
 */
import { useInputs } from '#/desks/kit/Desk'
import { type Panel, Panels } from '#/desks/kit/Panels'
import type { MillInputs } from '#/desks/mill/routes'
import { tr, trk } from '#/i18n/tr'
import { Grinding } from '../parts/Grinding'
import { Recovery } from '../parts/Recovery'
import { Runs } from '../parts/Runs'
import { Slips } from '../parts/Slips'

/**
 * The list is built once at module load, so labels are marked with `trk` here, while the texts in
 * MillScreen go through `tr` on each render.
 */
const MILL_PANELS: readonly Panel[] = [
  { key: 'slips', label: trk('Weighbridge slips'), Body: Slips },
  {
    key: 'runs',
    label: trk('Milling runs'),
    Body: Runs,
    writes: ['POST /manufacturing/production'],
  },
  { key: 'recovery', label: trk('Yield and recovery'), Body: Recovery },
  { key: 'grinding', label: trk('Grinding for customers'), Body: Grinding },
]

export function MillScreen() {
  // Undefined when the route was opened without a tab, and passed on as it is.
  const { initial } = useInputs<MillInputs['mill']>()
  return (
    <Panels
      title={tr('Mill')}
      sub={tr('Weighbridge, milling runs, recovery and grinding')}
      what={tr('Milling runs')}
      panels={MILL_PANELS}
      tab={initial}
    />
  )
}
