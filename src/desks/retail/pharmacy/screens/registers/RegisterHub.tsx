/*
 * Switches between the registers with a strip of chips and draws the chosen one below it. One
 * table ties each key to its label and its component, so a new register needs just an entry there.
 */
import { useState } from 'react'
import { tr, trk } from '#/i18n/tr'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { FreeGoods } from './FreeGoods'
import { H1Return } from './H1Return'
import { PurchaseRegister } from './PurchaseRegister'
import { Register } from './Register'
import { StockRegister } from './StockRegister'

/**
 * The first entry is also the fallback when no key matches.
 */
export const REGISTER_VIEWS = [
  { key: 'sale', label: trk('Sales'), View: Register },
  { key: 'stock', label: trk('Schedule X / NDPS stock'), View: StockRegister },
  { key: 'purchases', label: trk('H1 / X purchases'), View: PurchaseRegister },
  { key: 'h1', label: trk('Monthly H1 return'), View: H1Return },
  { key: 'free', label: trk('Free goods'), View: FreeGoods },
] as const

type ViewKey = (typeof REGISTER_VIEWS)[number]['key']

/** The registers that a pharmacy has to show, one at a time. */
export function RegisterHub() {
  const [view, setView] = useState<ViewKey>('sale')
  // The capital letter lets JSX treat the value as a component. Changing it unmounts the former
  // register, so a schedule chosen there is forgotten.
  const { View } = REGISTER_VIEWS.find(({ key }) => key === view) ?? REGISTER_VIEWS[0]
  return (
    <>
      <ChipStrip
        label={tr('Registers')}
        items={REGISTER_VIEWS.map(({ key, label }) => ({ key, label: tr(label) }))}
        value={view}
        onChange={setView}
      />
      <View />
    </>
  )
}
