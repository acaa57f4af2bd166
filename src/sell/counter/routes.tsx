/*
 * Ties the counter to the shell: its two screens by route name, and the overlays that stand beside
 * them. Loading the module also registers a sync step.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { CounterRoute } from './home/CounterRoute'
import { ScansElsewhere } from './home/ScansElsewhere'
import { ManagerQuestion } from '../till/staff/ManagerQuestion'
import { TillCover } from '../till/staff/TillCover'
import { useStaffLock } from '../till/staff/useStaffLock'
import { withdrawBills } from './pay/withdrawBill'
import { SlipPrinter } from './slip/SlipPrinter'
import { PosSettingsScreen } from './settings/PosSettingsScreen'

export interface CounterInputs {
  counter: NoInputs
  posSettings: NoInputs
}

// Runs as a side effect of the import, so the step is there once these routes are loaded.
addSyncSteps({ withdrawBills })

export const counterRoutes: AreaRoutes<CounterInputs> = {
  counter: ({ shell }) => <CounterRoute shell={shell} />,
  // The settings screen hands over a bare name, which shell.open takes inside an object.
  posSettings: ({ shell }) => (
    <PosSettingsScreen onBack={shell.back} onOpen={(name) => shell.open({ name })} />
  ),
}

/** What the counter has beside whatever screen is open. */
export const counterOverlays = {
  TillCover,
  ManagerQuestion,
  SlipPrinter,
  ScansElsewhere,
  useStaffLock,
}
