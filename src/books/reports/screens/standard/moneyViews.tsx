/*
 * Builds the money reports, each from a request and a function that turns the reply into a table
 * for TableCard. Reports over a span go through PeriodView; the cash sheet and the trial balance
 * go through DayView, which holds a single day. Both ask again when the period or the day changes,
 * so a view here only says what to ask and how to draw it.
 */
import { type ReactNode, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { listExpenseCategories } from '#/documents/purchases/expenses/client'
import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { getLang, tr } from '#/i18n/tr'
import { getDashboardReport, getTurnoverCash } from '#/money/dues/client'
import { returnReasonWords } from '#/trade/rules/reasons'
import { useMaySave } from '#/settings/team/useMaySave'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { useWay } from '#/ui/page/ways'
import { getCashSheet, getProfitLoss, getTrialBalance } from '#/books/accounting/client'
import { UnderProfit } from '#/books/accounting/parts/UnderProfit'
import { getSaleBills } from '#/books/reports/client'
import { Loaded } from '#/books/reports/parts/Loaded'
import { TableCard } from '#/books/reports/parts/TableCard'
import {
  cashSheetTable,
  profitLossTable,
  trialBalanceTable,
} from '#/books/reports/rules/bookTables'
import type { DayRange } from '#/books/reports/rules/dayRange'
import { expenseCategoryTable } from '#/books/reports/rules/partyTables'
import { momentsOf } from '#/books/reports/rules/periodRange'
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { saleBillsTable, saleTable, turnoverCashTable } from '#/books/reports/rules/saleTables'
import { DayField } from '#/books/reports/parts/DayField'
import { PeriodView } from './PeriodView'

/**
 * This request takes two moments and not days, so the range is converted first.
 */
function saleFigures(days: Required<DayRange>) {
  const { from, to } = momentsOf(days)
  return getDashboardReport(from, to)
}

/** The bills behind the figures. Where they cannot be read, the figures stand alone. */
function SaleBills({ days, caption }: { days: Required<DayRange>; caption: string }) {
  const { data } = useLoad(() => getSaleBills(days), [days.from, days.to])
  // Loading and failing look the same here: nothing is drawn, and the figures above are not
  // disturbed.
  if (!data) return null
  return (
    <TableCard table={saleBillsTable(data, caption, tr)} empty={tr('Nothing in this period.')} />
  )
}

/**
 * PeriodView draws renderBelow outside its own load, so the bills are asked for without waiting
 * for the figures. Both get the same days and caption.
 */
export const Sale = () => (
  <PeriodView
    ask={saleFigures}
    renderReport={(reply, caption) => <TableCard table={saleTable(reply, caption, tr)} />}
    renderBelow={(days, caption) => <SaleBills days={days} caption={caption} />}
  />
)

/**
 * The table and UnderProfit get the same reply, so they cannot speak of different days.
 */
export const ProfitLossView = () => (
  <PeriodView
    start="fy"
    ask={(days) => getProfitLoss(false, days)}
    renderReport={(reply, caption) => (
      <>
        <TableCard table={profitLossTable(reply, caption, tr)} />
        <UnderProfit statement={reply} />
      </>
    )}
  />
)

/**
 * The request takes the days as they are, so it is passed on without a wrapper.
 */
export const TurnoverCashView = () => (
  <PeriodView
    start="fy"
    ask={getTurnoverCash}
    renderReport={(reply, caption) => <TableCard table={turnoverCashTable(reply, caption, tr)} />}
  />
)

export function ExpenseCategoryView() {
  // A hook, so it is called here and not inside renderReport; the function it returns is then
  // handed to the table.
  const nameOf = useCategoryName()
  return (
    <PeriodView
      ask={listExpenseCategories}
      renderReport={(reply, caption) => (
        <TableCard
          table={expenseCategoryTable(reply, caption, tr, nameOf)}
          empty={tr('No expenses in this period.')}
        />
      )}
    />
  )
}

interface DayViewProps<Reply> {
  label: string
  ask: (day: string) => Promise<Reply>
  tableOf: (reply: Reply, day: string) => ReportTable
  /**
   * Gets the reply and is called only once there is one, unlike the renderBelow of PeriodView,
   * which gets the days and does not wait.
   */
  renderBelow?: (reply: Reply) => ReactNode
}

/** A report as of one day. */
function DayView<Reply>({ label, ask, tableOf, renderBelow }: DayViewProps<Reply>) {
  // Starts at today in India, worked out once on mount. Null means that no day is chosen.
  const [day, setDay] = useState<string | null>(() => indiaDay())
  // Null in place of a function means there is nothing to ask for while no day is chosen.
  const load = useLoad(day === null ? null : () => ask(day), [day])
  // The day is checked again beside the reply, because tableOf needs a real day: with null,
  // neither the table nor what follows it is drawn.
  return (
    <>
      <DayField label={label} onDay={setDay} />
      <Loaded load={load}>
        {(reply) =>
          day && (
            <>
              <TableCard table={tableOf(reply, day)} />
              {renderBelow?.(reply)}
            </>
          )
        }
      </Loaded>
    </>
  )
}

/** Nobody has said what lay in the drawer: the sheet may end below zero. */
function NoCashAccount() {
  const toBanking = useWay({ name: 'banking' })
  const mayAdd = useMaySave('POST /bank-accounts')
  // The note stands for everyone. The button needs both the right to add an account and a way to
  // the banking page.
  return (
    <>
      <Note whole>
        {tr(
          'What lay in the drawer at the start is not in this sheet. Add a cash account with it.',
        )}
      </Note>
      {mayAdd && toBanking && <Btn ghost label={tr('Cash & Bank')} onPress={toBanking} />}
    </>
  )
}

export function CashSheetView() {
  const categoryOf = useCategoryName()
  // A text in the sheet may be the reason of a refund or the category of an expense. It is first
  // put into the current language as a reason, and the result is then looked up as a category. In
  // a Gujarati shop 'Colour issue' comes out in Gujarati.
  const nameOf = (text: string) => categoryOf(returnReasonWords(text, getLang()))
  // Compared with false itself, so a reply that leaves hasCashAccount out brings no note.
  return (
    <DayView
      label={tr('Day')}
      ask={getCashSheet}
      tableOf={(reply, day) => cashSheetTable(reply, day, tr, nameOf)}
      renderBelow={({ hasCashAccount }) => hasCashAccount === false && <NoCashAccount />}
    />
  )
}

/**
 * The day goes into the caption just as DayView holds it, not through shortDate.
 */
export const TrialBalanceView = () => (
  <DayView
    label={tr('As at')}
    ask={getTrialBalance}
    tableOf={(reply, day) => trialBalanceTable(reply, `${tr('As at')} ${day}`, tr)}
  />
)
