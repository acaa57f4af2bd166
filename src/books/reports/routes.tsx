import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { dashboardRoute } from '../../shell/menuRoutes'
import { DashboardScreen } from './screens/home/DashboardScreen'

export interface ReportsInputs {
  home: NoInputs
  reports: NoInputs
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
        shell.isBuilt({ name: 'docScan' }) ? () => shell.open({ name: 'docScan' }) : undefined
      }
      canOpen={(key) => shell.isBuilt(dashboardRoute(key))}
      onSelect={(key) => shell.open(dashboardRoute(key))}
    />
  ),
  reports: notBuilt,
  insights: notBuilt,
}
