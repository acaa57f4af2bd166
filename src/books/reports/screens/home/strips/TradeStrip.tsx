import type { ComponentType } from 'react'
import type { DashboardKey } from '#/shell/menuRoutes'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { KiranaExpiryStrip } from './KiranaExpiryStrip'
import { LorryStrip } from './LorryStrip'
import { MandiStrip } from './MandiStrip'
import { MilkStrip } from './MilkStrip'
import { ParcelStrip } from './ParcelStrip'
import { PharmacyStrip } from './PharmacyStrip'
import { StoreStrip } from './StoreStrip'
import type { StripProps } from './TileStrip'

/** By trade, with the desk that it leads to. */
const STRIPS: Readonly<Record<string, readonly [ComponentType<StripProps>, DashboardKey]>> = {
  kirana: [KiranaExpiryStrip, 'stockPro:expiry'],
  pharmacy: [PharmacyStrip, 'pharmacy:register'],
  transport: [LorryStrip, 'lorryReceipts'],
  mandi: [MandiStrip, 'mandi'],
}

interface SectionStrip {
  trade: string
  section: string
  Strip: ComponentType<StripProps>
  desk: DashboardKey
}

/** For what a shop does beside its trade's usual work, or in its place. */
const OF_SECTIONS: readonly SectionStrip[] = [
  { trade: 'transport', section: 'courier', Strip: ParcelStrip, desk: 'courier' },
  { trade: 'mandi', section: 'warehouse', Strip: StoreStrip, desk: 'warehouse' },
  { trade: 'mandi', section: 'dairy', Strip: MilkStrip, desk: 'dairy' },
]

interface TradeStripProps extends StripProps {
  canOpen: (key: DashboardKey) => boolean
}

/** What the shop's trade has to see to, for those who may open its desk. */
export function TradeStrip({ canOpen, ...props }: TradeStripProps) {
  const trade = useTrade()
  const sections = useSections() ?? []
  const own = OF_SECTIONS.filter((one) => one.trade === trade && sections.includes(one.section))
  // Somebody who brings parcels alone writes no lorry receipts, and a milk centre has no pattis.
  const isUsual = own.length === 0 || sections.includes('general')
  const [Usual, usualDesk] = (isUsual && STRIPS[trade ?? '']) || []
  return (
    <>
      {own.map(({ Strip, desk }) => canOpen(desk) && <Strip key={desk} {...props} />)}
      {Usual && usualDesk && canOpen(usualDesk) && <Usual {...props} />}
    </>
  )
}
