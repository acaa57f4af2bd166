/*
 * Shows the stock tools as one screen with tabs, or as a bare list of counts when a counter opened
 * it. The entry being typed is held here and not in its tab, so changing tabs or opening a count
 * sheet leaves it as it was. Opening a count puts its sheet in place of the whole screen until the
 * sheet closes.
 */
import { useState } from 'react'
import { tr, trk } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { useConnection } from '#/store/useConnection'
import type { StockTab } from '#/trade/rules/screenTemplate'
import { useTemplate } from '#/trade/useTemplate'
import { KeptNote } from '#/trade/parts/KeptNote'
import { Chips } from '#/ui/compact/Chips'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { Counts } from '../counts/Counts'
import { type CounterCount, CountSheetView } from '../counts/CountSheetView'
import { ExpiryReturns } from '../parts/ExpiryReturns'
import { Reorder } from '../reorder/Reorder'
import { Reports } from '../reports/Reports'
import { Serials } from '../reports/serials/Serials'
import { InOut } from './inout/InOut'
import { useStockEntry } from './inout/useStockEntry'

interface StockProScreenProps {
  onBack: () => void
  /** Of a supplier; the counter has none. */
  onOpenBill?: ((id: string) => void) | undefined
  onReturns?: (() => void) | undefined
  initialTab?: string | undefined
  /** What an entry begins with, as it would be sent. */
  start?: Readonly<Record<string, unknown>> | undefined
  /** An entry that the server refused. */
  again?: Again | undefined
  /** Given by the counter, which opens the desk to count and for nothing else. */
  counter?: CounterCount | undefined
}

/**
 * The order here is the order of the chips. Labels are translated where they are drawn, because
 * this list is built once, when the module loads.
 */
const TABS = [
  ['inout', trk('Stock in / out')],
  ['count', trk('Stock count')],
  ['reorder', trk('Reorder')],
  ['reports', trk('Reports')],
  ['expiry', trk('Expiry & Returns')],
  ['serials', trk('Serial / IMEI')],
] as const satisfies readonly (readonly [StockTab, string])[]

type Tab = (typeof TABS)[number][0]

/** The desk for moving stock by hand, and for what the shop wants to know of it. */
export function StockProScreen({
  onBack,
  onOpenBill,
  onReturns,
  initialTab,
  start,
  again,
  counter,
}: StockProScreenProps) {
  const { online } = useConnection()
  const { stockTabs } = useTemplate()
  // The wanted tab is looked up among all of TABS, not just those the trade's template shows. A
  // missing or unknown key opens 'inout'.
  const [tab, setTab] = useState<Tab>(TABS.find(([key]) => key === initialTab)?.[0] ?? 'inout')
  // Called before the early returns below, as hooks must run in the same order on each render.
  const entry = useStockEntry(again, start)
  const back = useAskedBack(entry.isTyped, onBack)
  // Null shows the lists and tabs; an id shows that sheet.
  const [countId, setCountId] = useState<string | null>(null)
  const title = counter ? tr('Stock count') : tr('Stock tools')
  if (countId) {
    return (
      <CountSheetView
        key={countId}
        id={countId}
        title={title}
        counter={counter}
        onOpenBill={onOpenBill}
        onClose={() => setCountId(null)}
      />
    )
  }
  // Made once for two places: alone on the counter's screen, and under the 'count' tab.
  const counts = <Counts online={online} isCounter={counter !== undefined} onOpen={setCountId} />
  // The counter goes back by the plain onBack, as it has no entry form here to lose.
  if (counter) {
    return (
      <Screen title={title} onBack={onBack} online={online}>
        {counts}
      </Screen>
    )
  }
  return (
    <Screen title={title} onBack={back} online={online}>
      <Chips
        label={tr('Stock tools')}
        items={TABS.filter(([key]) => stockTabs.includes(key)).map(([key, label]) => ({
          key,
          label: tr(label),
        }))}
        value={tab}
        onChange={setTab}
      />
      {tab === 'inout' && (
        <>
          {/* The desk says itself what an entry does without a connection. */}
          <KeptNote what={tr('Stock tools')} online />
          <InOut form={entry} online={online} onOpenBill={onOpenBill} />
        </>
      )}
      {tab === 'reorder' && <Reorder />}
      {tab === 'count' && counts}
      {tab === 'reports' && <Reports online={online} />}
      {tab === 'expiry' && <ExpiryReturns onReturns={onReturns} />}
      {tab === 'serials' && <Serials online={online} />}
    </Screen>
  )
}
