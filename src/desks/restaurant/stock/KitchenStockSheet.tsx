/*
 * Gathers the kitchen's stock work in one tall sheet with four tabs: two forms that change stock
 * and two views that report on it. Only the chosen tab is mounted, so what a tab keeps in its own
 * state is gone after a switch.
 */
import { useState } from 'react'
import { tr, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Note } from '#/ui/page/Note'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { FoodCostCard } from '../parts/FoodCostCard'
import { ChallanForm } from './ChallanForm'
import { DailyConsumption } from './DailyConsumption'
import { useStockRows } from './useStockRows'
import { WastageForm } from './WastageForm'

export interface KitchenStockSheetProps {
  visible: boolean
  onClose: () => void
}

/**
 * The keys serve as tab values and their order here is the order of the chips. A new key also
 * needs its own line in KitchenStock, or its tab stays empty.
 */
const TABS = {
  wastage: trk('Wastage (stock thrown away)'),
  challan: trk('Stock in by challan'),
  consumption: trk('Daily consumption'),
  cost: trk('Food cost'),
}
type Tab = keyof typeof TABS

/** What was thrown away, what came in, and what was used. */
export const KitchenStockSheet = ({ visible, onClose }: KitchenStockSheetProps) => (
  <Sheet tall visible={visible} title={tr('Kitchen stock')} onClose={onClose}>
    <KitchenStock />
  </Sheet>
)

function KitchenStock() {
  const { online } = useConnection()
  const [tab, setTab] = useState<Tab>('wastage')
  // Held above the tabs, so that rows already typed outlive a switch and are shared by the wastage
  // and challan forms.
  const rows = useStockRows()
  return (
    <SheetScroll>
      <ChipStrip
        label={tr('Kitchen stock')}
        items={(Object.keys(TABS) as Tab[]).map((key) => ({ key, label: tr(TABS[key]) }))}
        value={tab}
        onChange={setTab}
      />
      {!online && (
        <Note tone="warning">{tr('Stock entries and the sheets need the internet.')}</Note>
      )}
      {tab === 'wastage' && <WastageForm {...rows} />}
      {tab === 'challan' && <ChallanForm {...rows} />}
      {tab === 'consumption' && <DailyConsumption />}
      {tab === 'cost' && <FoodCostCard />}
    </SheetScroll>
  )
}
