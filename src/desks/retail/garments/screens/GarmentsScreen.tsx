/*
 * Shows the garments panels by `tab`, with payment terms added for a shop whose sections include
 * `textile`.
 */
import { Panels } from '#/desks/kit/Panels'
import { tr } from '#/i18n/tr'
import { useSections } from '#/trade/useSections'
import { PANELS, TERMS } from './panels'

/** The desk of a clothes or cloth shop. */
export function GarmentsScreen({ tab }: { tab: string | undefined }) {
  const isClothTrader = useSections()?.includes('textile') ?? false
  const panels = isClothTrader ? [...PANELS, TERMS] : PANELS
  // A tab that is not on offer, such as `terms` without `textile`, opens `attributes` instead.
  const isOffered = tab === undefined || panels.some(({ key }) => key === tab)
  return (
    <Panels
      title={tr('Garments')}
      sub={tr('Commission and sales by brand')}
      panels={panels}
      tab={isOffered ? tab : 'attributes'}
    />
  )
}
