/*
 * Connects the report screens to the shell: each route takes the shell and its inputs and hands
 * the screen callbacks that open other routes. Screens therefore never navigate by themselves, and
 * what the shell may not show reaches them as an undefined callback or a false `canOpen`.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { dashboardRoute } from '#/shell/menuRoutes'
import { ReportsScreen } from './screens/all/ReportsScreen'
import { DashboardScreen } from './screens/home/DashboardScreen'
import { InsightsScreen } from './screens/insights/InsightsScreen'

export interface ReportsInputs {
  home: NoInputs
  reports: NoInputs
  /**
   * Filled when a report is picked on the reports screen; without it the insights open with none
   * named.
   */
  insights: { report?: string }
}

export const reportsRoutes: AreaRoutes<ReportsInputs> = {
  home: ({ shell }) => (
    <DashboardScreen
      bottomPad={shell.bottomPad}
      onNewInvoice={() => shell.open({ name: 'newInvoice' })}
      onOpenInvoices={() => shell.open({ name: 'invoices' })}
      onOpenInvoice={(id) => shell.open({ name: 'invoice', id })}
      onScanDocument={
        shell.mayShow({ name: 'docScan' }) ? () => shell.open({ name: 'docScan' }) : undefined
      }
      canOpen={(key) => shell.mayShow(dashboardRoute(key))}
      onSelect={(key) => shell.open(dashboardRoute(key))}
    />
  ),
  reports: ({ shell }) => (
    <ReportsScreen
      bottomPad={shell.bottomPad}
      onOpenReport={(report) => shell.open({ name: 'insights', report })}
      openerOf={(route) => (shell.mayShow(route) ? () => shell.open(route) : undefined)}
    />
  ),
  insights: ({ inputs, shell }) => <InsightsScreen report={inputs.report} onBack={shell.back} />,
}
