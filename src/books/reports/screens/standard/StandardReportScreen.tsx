/*
 * Opens one standard report as a page. The key picks the view from VIEWS and the title from
 * STANDARD_REPORTS, and the view loads and draws everything inside the page.
 */
import type { ComponentType } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Page } from '#/ui/page/Page'
import { STANDARD_REPORTS, type StandardReport } from '#/books/reports/rules/standardReports'
import {
  CashSheetView,
  ExpenseCategoryView,
  ProfitLossView,
  Sale,
  TrialBalanceView,
  TurnoverCashView,
} from './moneyViews'
import { AllParties, PartyTotalsView } from './partyViews'
import { Statement } from './Statement'
import { Expiry, Hsn, Stock } from './stockViews'

/**
 * The views take no props, so each holds its own period, day or party. The Record type makes a
 * report key without a view a type error.
 */
const VIEWS: Readonly<Record<StandardReport, ComponentType>> = {
  sale: Sale,
  'profit-loss': ProfitLossView,
  'turnover-cash': TurnoverCashView,
  'cash-sheet': CashSheetView,
  'trial-balance': TrialBalanceView,
  'party-statement': Statement,
  'all-parties': AllParties,
  'party-totals': PartyTotalsView,
  'expense-category': ExpenseCategoryView,
  'stock-summary': Stock,
  'stock-expiry': Expiry,
  'hsn-summary': Hsn,
}

interface StandardReportScreenProps {
  reportKey: StandardReport
  onBack: () => void
}

export function StandardReportScreen({ reportKey, onBack }: StandardReportScreenProps) {
  const { online } = useConnection()
  // The capital letter matters: JSX reads a lower-case name as a built-in tag. Another key gives
  // another component, so the choices made in the last view are dropped.
  const View = VIEWS[reportKey]
  // The list is searched at run time, so a key without an entry gets the title 'Reports'.
  const label = STANDARD_REPORTS.find(({ key }) => key === reportKey)?.label ?? 'Reports'
  return (
    <Page
      title={tr(label)}
      sub={tr('From your books, not this phone')}
      onBack={onBack}
      online={online}
    >
      <View />
    </Page>
  )
}
