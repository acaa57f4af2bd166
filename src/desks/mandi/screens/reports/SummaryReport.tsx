/*
 * Draws the summary for a period, optionally narrowed to a farmer, a produce and a buyer. The
 * period and the three filters form one question to the server; a change in any of them asks
 * again. Each answer is turned into tables once, and every part gets the report together with its
 * own table for sharing. The parts can also set a filter themselves, through the same function
 * that the filter fields use, so a press in a list and a pick in a field have the same effect.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { mandiReports } from '#/desks/mandi/client'
import type { MandiReportFigures } from '#/desks/mandi/types/reports'
import { mandiReportTables } from '#/desks/mandi/rules/tables/summary'
import { type FilterChoice, PartyFilter, ProduceFilter } from './filters'
import { PeriodBar } from './PeriodBar'
import { WORDS } from './registers'
import { ReportBody } from './ReportBody'
import { ArrivalsPart, BuyersPart, ProducePart } from './summarySales'
import { ChargesPart, DuesPart, FarmersPart } from './summaryMoney'
import { usePeriodEnds } from './usePeriodEnds'

/**
 * The party goes along with the kind, so the parent can open the statement already filled in.
 */
interface SummaryReportProps {
  onFarmer: (id: string) => void
  onStatement: (kind: 'farmer' | 'buyer', party: FilterChoice) => void
}

/**
 * Serves as the starting state, as the reset for all three filters at once, and as the source of
 * their key names.
 */
const NOTHING = { farmer: null, produce: null, buyer: null }

/** The agent's period: what came, what was sold, and who is owed what. */
export function SummaryReport({ onFarmer, onStatement }: SummaryReportProps) {
  const period = usePeriodEnds('month')
  const [only, setOnly] = useState<Record<keyof typeof NOTHING, FilterChoice | null>>(NOTHING)
  const { from, to } = period
  const { farmer, produce, buyer } = only
  // Makes a setter for one filter. It builds on the latest state, so the other two filters stay:
  // picking a buyer while a farmer is set asks for both.
  const narrow = (what: keyof typeof NOTHING) => (choice: FilterChoice | null) =>
    setOnly((now) => ({ ...now, [what]: choice }))
  // An unset filter becomes undefined but keeps its key, so the list of values given as the
  // question has five entries in the same order each time.
  const asked = { from, to, farmerId: farmer?.id, productId: produce?.id, buyerId: buyer?.id }
  return (
    <>
      <PeriodBar {...period} />
      <PartyFilter
        label={tr('Only this farmer')}
        side="VENDOR"
        value={farmer}
        onChange={narrow('farmer')}
      />
      <ProduceFilter value={produce} onChange={narrow('produce')} />
      <PartyFilter
        label={tr('Only this buyer')}
        side="CUSTOMER"
        value={buyer}
        onChange={narrow('buyer')}
      />
      {(farmer || produce || buyer) && (
        <Btn kind="ghost" label={tr('Show everything')} onPress={() => setOnly(NOTHING)} />
      )}
      <ReportBody load={() => mandiReports(asked)} question={Object.values(asked)}>
        {(report) => {
          // Keyed by name, so the parts do not depend on the order in which the tables are built.
          const tables = new Map(
            mandiReportTables(report, WORDS).map(({ key, table }) => [key, table]),
          )
          return (
            <>
              <ScopeNote scope={report.scope} />
              <Headline report={report} />
              <ArrivalsPart report={report} table={tables.get('arrivals')} />
              <BuyersPart report={report} table={tables.get('buyers')} onOnly={narrow('buyer')} />
              <ProducePart
                report={report}
                table={tables.get('produce')}
                onOnly={narrow('produce')}
              />
              <FarmersPart
                report={report}
                table={tables.get('farmers')}
                onOnly={narrow('farmer')}
                onStatement={(party) => onStatement('farmer', party)}
                onFarmer={onFarmer}
              />
              <ChargesPart report={report} table={tables.get('charges')} />
              <DuesPart report={report} table={tables.get('dues')} />
            </>
          )
        }}
      </ReportBody>
    </>
  )
}

function ScopeNote({ scope }: Pick<MandiReportFigures, 'scope'>) {
  // Nothing is said when both sides are in the report. With a buyer picked, a scope that holds
  // only the buyer side leads to the first sentence; one that holds only the farmer side leads to
  // the second.
  if (!scope || (scope.buyerSide && scope.farmerSide)) return null
  return (
    <Note>
      {scope.buyerSide
        ? tr(
            'With a buyer picked, the arrivals and the pattis are left out: they have no buyer in them.',
          )
        : tr(
            "With a farmer or a produce picked, the buyers' bills (their commission, market fee and hamali) are left out: a bill carries several farmers.",
          )}
    </Note>
  )
}

/**
 * Takes its figures from three places in the report: lots, sales and dues from the totals,
 * commission and market fee from their own sections. Amounts come in paise and are formatted only
 * here.
 */
function Headline({ report }: { report: MandiReportFigures }) {
  const { totals, commission, marketFee } = report
  return (
    <Card gap={8}>
      <KV label={tr('Lots')} value={String(totals.lots)} />
      <KV label={tr('Sale value')} value={formatPaise(totals.saleValuePaise)} strong />
      <KV label={tr('Commission earned')} value={formatPaise(commission.totalPaise)} />
      <KV label={tr('Market fee collected')} value={formatPaise(marketFee.totalPaise)} />
      <KV label={tr('Still to pay farmers')} value={formatPaise(totals.pattiDuePaise)} />
      <KV label={tr('Buyers owe')} value={formatPaise(totals.buyerDuePaise)} />
    </Card>
  )
}
