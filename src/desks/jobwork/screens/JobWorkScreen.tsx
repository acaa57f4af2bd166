/*
 * Puts the challans and the ITC-04 figures side by side as two panels of one screen, and starts on
 * the one named by the initial input.
 */
import { useInputs } from '#/desks/kit/Desk'
import { type Panel, Panels } from '#/desks/kit/Panels'
import type { JobworkInputs } from '#/desks/jobwork/routes'
import { tr, trk } from '#/i18n/tr'
import { Challans } from '../parts/Challans'
import { Itc04Tab } from '../parts/Itc04Tab'

/**
 * Labels are kept as English keys, since this list is built once, when the module loads. The keys
 * are what initial refers to.
 */
const PANELS: readonly Panel[] = [
  { key: 'challans', label: trk('Challans'), Body: Challans },
  { key: 'itc04', label: trk('ITC-04 data'), Body: Itc04Tab },
]

export function JobWorkScreen() {
  const { initial } = useInputs<JobworkInputs['jobwork']>()
  return (
    <Panels
      title={tr('Job work')}
      sub={tr('Goods sent out or received to process, and ITC-04')}
      what={tr('Job-work challans')}
      panels={PANELS}
      tab={initial}
    />
  )
}
