/*
 * Provides the labels screen as a route, offering the way to change items only where the shell may
 * show bulk editing.
 */
import type { AreaRoutes, NoInputs } from '../shell/areaRoutes'
import { setFieldScanner } from '../trade/parts/FieldScanner'
import { LabelsScreen } from './labels/LabelsScreen'
import { ScanButton } from './scan/ScanButton'

// Runs on import, so loading the routes is what registers the button.
setFieldScanner(ScanButton)

export interface DevicesInputs {
  labels: NoInputs
}

export const devicesRoutes: AreaRoutes<DevicesInputs> = {
  labels: ({ shell }) => (
    <LabelsScreen
      onBack={shell.back}
      onChangeItems={
        shell.mayShow({ name: 'bulkEdit' }) ? () => shell.open({ name: 'bulkEdit' }) : undefined
      }
    />
  ),
}
