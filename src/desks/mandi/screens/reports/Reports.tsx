/*
 * Shows a row of chips and, below it, the one report that is chosen. Most reports need nothing
 * from here and come from a lookup table; the summary and the two statements are drawn by hand
 * because they take callbacks or a party. The party of each statement is held here, so it outlives
 * a change of chip and can be set from the summary.
 */
import { type ComponentType, useState } from 'react'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { COMMITTEE_VIEWS, committeeChips, type CommitteeKey } from '../committee/views'
import type { FilterChoice } from './filters'
import {
  ArrivalRegisterView,
  CommissionByProduceView,
  DailyRateView,
  SaleRegisterView,
} from './registers'
import { BuyerStatementView, FarmerStatementView } from './statements'
import { SummaryReport } from './SummaryReport'
import { AgeingView, PattisDueView } from './waiting'

/**
 * A new key needs a chip and either an entry in VIEWS or a branch in Reports. VIEWS is partial, so
 * the compiler does not point out a key without a view.
 */
type ReportKey =
  | 'summary'
  | 'register'
  | 'arrivals'
  | 'daily'
  | 'ageing'
  | 'due'
  | 'commission'
  | 'farmer'
  | 'buyer'
  | CommitteeKey

/**
 * Labels are kept untranslated here and go through tr on each render.
 */
const REPORT_CHIPS: readonly [ReportKey, string][] = [
  ['summary', trk('Summary')],
  ['register', trk('Sale register')],
  ['arrivals', trk('Arrival register')],
  ['daily', trk('Daily rate')],
  ['ageing', trk('Ageing')],
  ['due', trk('Pattis due')],
  ['commission', trk('Commission by produce')],
  ['farmer', trk('Farmer statement')],
  ['buyer', trk('Buyer statement')],
]

/** Those that stand by themselves. */
const VIEWS: Partial<Record<ReportKey, ComponentType>> = {
  register: SaleRegisterView,
  arrivals: ArrivalRegisterView,
  daily: DailyRateView,
  ageing: AgeingView,
  due: PattisDueView,
  commission: CommissionByProduceView,
  ...COMMITTEE_VIEWS,
}

export function Reports({ onFarmer }: { onFarmer: (id: string) => void }) {
  const [chosen, setChosen] = useState<ReportKey>('summary')
  const [farmer, setFarmer] = useState<FilterChoice | null>(null)
  const [buyer, setBuyer] = useState<FilterChoice | null>(null)
  // Picks the party and switches the chip in one step, so a farmer pressed in the summary lands on
  // his own statement. The other side's party stays as it was.
  const showStatement = (kind: 'farmer' | 'buyer', party: FilterChoice) => {
    if (kind === 'farmer') setFarmer(party)
    else setBuyer(party)
    setChosen(kind)
  }
  // Undefined for the summary and both statements, which have their own branches below, so the
  // last line then draws nothing.
  const View = VIEWS[chosen]
  const options = [
    ...REPORT_CHIPS.map(([key, label]): [ReportKey, string] => [key, tr(label)]),
    ...committeeChips(),
  ]
  return (
    <>
      <Note>
        {tr(
          'Arrivals, sales by buyer and by produce, pattis by farmer, your commission, the market fee, hamali and what buyers owe. Each one can be saved as CSV, Excel or PDF.',
        )}
      </Note>
      <Chips options={options} value={chosen} onChange={setChosen} />
      {chosen === 'summary' && <SummaryReport onFarmer={onFarmer} onStatement={showStatement} />}
      {chosen === 'farmer' && (
        <FarmerStatementView party={farmer} setParty={setFarmer} onFarmer={onFarmer} />
      )}
      {chosen === 'buyer' && <BuyerStatementView party={buyer} setParty={setBuyer} />}
      {View && <View />}
    </>
  )
}
