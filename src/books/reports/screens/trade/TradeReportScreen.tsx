/*
 * Shows one trade report, either as a register with a component of its own or as a table read from
 * the server. For a table, useChoice turns the report's kind of input into fields and a query, the
 * query is loaded, and the card draws the answer. A null query means that something is still to be
 * chosen, and nothing is asked until then. News from the desks loads the table again.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { useNews } from '#/desks/kit/news'
import { Doctors } from '#/desks/retail/pharmacy/parts/doctors/Doctors'
import { useTemplate } from '#/trade/useTemplate'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { tradeReport } from '#/books/reports/client'
import { Loaded } from '#/books/reports/parts/Loaded'
import { usePeriod } from '#/books/reports/parts/usePeriod'
import { reportInput, TRADE_REPORTS, type TradeReportKey } from '#/books/reports/rules/tradeReports'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { DayField } from '#/books/reports/parts/DayField'
import { FindField } from './FindField'
import { RegisterPage } from './RegisterPage'
import { REGISTERS } from './registers'
import { TradeReportCard } from './TradeReportCard'

type Query = Readonly<Record<string, string | undefined>>
type SizeView = 'sales' | 'stock' | 'out'

interface Choice {
  /** What is asked; null while something is missing for it. */
  query: Query | null
  /**
   * Drawn above the result even while the query is null, since the missing choice is made here.
   */
  fields: ReactNode
  /** Says in the file what the figures are of. */
  subtitle?: string
}

/** What can be chosen on the screen of a report. */
function useChoice(reportKey: TradeReportKey): Choice {
  // All the state is set up before the first branch, because hooks must run in the same order
  // whichever report is shown.
  const { range, picker } = usePeriod()
  const [day, setDay] = useState<string | null>(() => indiaDay())
  const [search, setSearch] = useState('')
  const [party, setParty] = useState<PartyPick>()
  const [view, setView] = useState<SizeView>('sales')

  if (reportKey === 'variantSales') {
    // Sales need a period, so without a range the query is null. Stock and sizes out of stock are
    // of today: the picker goes, no dates are sent, and the subtitle says so in the shared table.
    return {
      query: view === 'sales' ? range && { view, ...range } : { view },
      fields: (
        <>
          <ChoiceChips
            options={[
              ['sales', tr('Sales by size')],
              ['stock', tr('Stock by size')],
              ['out', tr('Sizes out of stock')],
            ]}
            value={view}
            onChange={setView}
          />
          {view === 'sales' && picker}
        </>
      ),
      ...(view !== 'sales' && { subtitle: tr('As it stands today') }),
    }
  }
  switch (reportInput(reportKey)) {
    case 'none':
      // An empty query is not null, so the report is asked for at once.
      return { query: {}, fields: null }
    case 'day':
      // Starts on today's Indian day; a null day holds the report back until there is one again.
      return {
        query: day === null ? null : { date: day },
        fields: <DayField label={tr('Day')} onDay={setDay} />,
      }
    case 'search':
      // Before the first search q is '', so the report is asked for without waiting for Find.
      return {
        query: { q: search },
        fields: <FindField label={tr('Serial / IMEI / part no.')} capitals onFind={setSearch} />,
      }
    case 'periodSearch':
      return {
        query: range && { ...range, q: search },
        fields: (
          <>
            {picker}
            <FindField label={tr('LR no., party, place, lorry or goods')} onFind={setSearch} />
          </>
        ),
      }
    case 'party':
      // Both the party and the period are needed. The server is given the party's id, while the
      // subtitle carries the name for the reader.
      return {
        query: party && range ? { ...range, q: party.serverId } : null,
        fields: (
          <>
            {picker}
            <View style={styles.party}>
              <CustomerField withSuppliers={false} value={party} onChange={setParty} />
            </View>
            {!party && <Body>{tr('Pick the party to see its statement.')}</Body>}
          </>
        ),
        ...(party && { subtitle: party.name }),
      }
    case 'period':
      return { query: range && { ...range }, fields: picker }
  }
}

interface TradeReportScreenProps {
  reportKey: TradeReportKey
  onBack: () => void
}

/** A report that only some trades have: a register, or a table of the server. */
export function TradeReportScreen({ reportKey, onBack }: TradeReportScreenProps) {
  // Registers take no query. The choice and the loading live in a component of their own, so their
  // hooks never run for a register.
  const Register = REGISTERS[reportKey]
  return Register ? (
    <RegisterPage title={tr(TRADE_REPORTS[reportKey].title)} onBack={onBack}>
      <Register />
    </RegisterPage>
  ) : (
    <GenericTradeReportScreen reportKey={reportKey} onBack={onBack} />
  )
}

function GenericTradeReportScreen({ reportKey, onBack }: TradeReportScreenProps) {
  const { key: trade } = useTemplate()
  const { query, fields, subtitle } = useChoice(reportKey)
  // useChoice builds a new query object at each render, so the object itself as the dependency
  // would load without end. Its text, such as {"date":"2027-02-10"}, changes only when a value
  // does.
  const load = useLoad(query && (() => tradeReport(reportKey, query)), [JSON.stringify(query)])
  // A share that was typed below counts at once.
  useNews(load.reload)
  return (
    <RegisterPage title={tr(TRADE_REPORTS[reportKey].title)} onBack={onBack}>
      {fields}
      <Loaded load={load}>
        {(report) => <TradeReportCard report={report} subtitle={subtitle} />}
      </Loaded>
      {/* A clinic has no desk for them, and labs pay for every patient whom a doctor sends. */}
      {reportKey === 'doctorSales' && trade === 'clinic' && <Doctors />}
    </RegisterPage>
  )
}

const styles = StyleSheet.create({ party: { marginBottom: 14 } })
