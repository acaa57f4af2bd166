import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { DocScanScreen } from './screens/DocScanScreen'

export interface ScanInputs {
  docScan: NoInputs
}

export const scanRoutes: AreaRoutes<ScanInputs> = {
  docScan: ({ shell }) => (
    <DocScanScreen
      onBack={shell.back}
      // The form takes the scan's place: coming back from it leads to where the scan was begun.
      onBill={(scan) => {
        shell.back()
        shell.open({ name: 'newPurchaseBill', scan })
      }}
      onExpense={(scan, scanId) => {
        shell.back()
        shell.open({ name: 'expenses', scan, ...(scanId && { scanId }) })
      }}
      onManual={() => shell.open({ name: 'newPurchaseBill' })}
    />
  ),
}
