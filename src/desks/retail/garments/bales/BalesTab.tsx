/*
 * Switches between the bale register, the LR book and the dispatch by godown. Only the chosen view
 * is mounted, so the period and the bales' state are held here, above the views: picks and filter
 * survive a look at another view, and both reports share one period.
 */
import { useState } from 'react'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { BaleRegister } from './BaleRegister'
import { ByGodown } from './ByGodown'
import { LrBookView } from './LrBookView'
import { usePickedBales } from './usePickedBales'

type View = 'bales' | 'lr' | 'godown'

/** Bales on their way to buyers, and the lorry receipts that they travel on. */
export function BalesTab() {
  const [view, setView] = useState<View>('bales')
  const period = usePeriod()
  const bales = usePickedBales()
  return (
    <>
      <Chips<View>
        options={[
          ['bales', tr('Bale register')],
          ['lr', tr('LR book')],
          ['godown', tr('Dispatch by godown')],
        ]}
        value={view}
        onChange={setView}
      />
      {view === 'bales' && <BaleRegister bales={bales} />}
      {view === 'lr' && <LrBookView period={period} />}
      {view === 'godown' && <ByGodown period={period} />}
    </>
  )
}
