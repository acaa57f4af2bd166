import type { ComponentType } from 'react'
import type { DashboardKey } from '#/shell/menuRoutes'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { KiranaExpiryStrip } from './KiranaExpiryStrip'
import { LorryStrip } from './LorryStrip'
import { MandiStrip } from './MandiStrip'
import { ParcelStrip } from './ParcelStrip'
import { PharmacyStrip } from './PharmacyStrip'
import type { StripProps } from './TileStrip'

/** By trade, with the desk that it leads to. */
const STRIPS: Readonly<Record<string, readonly [ComponentType<StripProps>, DashboardKey]>> = {
  kirana: [KiranaExpiryStrip, 'stockPro:expiry'],
  pharmacy: [PharmacyStrip, 'pharmacy:register'],
  transport: [LorryStrip, 'lorryReceipts'],
  mandi: [MandiStrip, 'mandi'],
}

interface TradeStripProps extends StripProps {
  canOpen: (key: DashboardKey) => boolean
}

/** What the shop's trade has to see to, for those who may open its desk. */
export function TradeStrip({ canOpen, ...props }: TradeStripProps) {
  const trade = useTrade()
  const sections = useSections() ?? []
  const isCourier = trade === 'transport' && sections.includes('courier')
  // Somebody who brings parcels alone writes no lorry receipts.
  const [Strip, desk] =
    isCourier && !sections.includes('general') ? [] : (STRIPS[trade ?? ''] ?? [])
  return (
    <>
      {isCourier && canOpen('courier') && <ParcelStrip {...props} />}
      {Strip && desk && canOpen(desk) && <Strip {...props} />}
    </>
  )
}
