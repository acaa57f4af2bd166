/*
 * Holds the device setup of this phone and the last test result of each role, and runs the printer
 * tests. A test builds the bytes for its role, sends them to the saved printer and records the
 * outcome. Recording updates the screen and the store together, so results are there again on the
 * next mount.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { store } from '#/net/session'
import { LABEL_SIZES, labelJob } from '../labels/rules/labelJob'
import { DRAWER_KICK } from '../print/escpos'
import { printBytes } from '../print/printers'
import { cashDrawerOn, savedPrinter } from '../print/printerSettings'
import type { SavedPrinter } from '../print/savedPrinter'
import { testSlip } from '../print/testSlip'
import { nowText, outcomeText } from '../print/useThermalPrinter'
import { type DeviceRole, ROLE_ORDER } from './rules/deviceRoles'
import { type DeviceTestResult, parseTestResult } from './testResult'

export type PrinterRole = Extract<DeviceRole, 'bill' | 'kitchen' | 'label' | 'drawer'>

/**
 * Results are found again under this key, so changing it or a role's name drops the ones already
 * kept.
 */
const keyOf = (role: DeviceRole): string => `ql.deviceTest.${role}`

const [TEST_SIZE] = LABEL_SIZES

/**
 * Only the slip depends on the paper width. Bill and kitchen share it, while the label has a size
 * of its own and the drawer gets just its opening signal.
 */
function jobOf(role: PrinterRole, { width }: SavedPrinter): Uint8Array {
  switch (role) {
    case 'drawer':
      return Uint8Array.from(DRAWER_KICK)
    case 'label': {
      const label = { name: 'Orvanta test', code: '123456789', price: 'Rs 1.00', copies: 1 }
      return labelJob(TEST_SIZE, [label])
    }
    default:
      return testSlip(width, nowText())
  }
}

const sentText = (role: PrinterRole): string =>
  role === 'drawer'
    ? tr('Open signal sent. Check the drawer.')
    : role === 'label'
      ? tr('Test label sent. Check the label.')
      : tr('Test slip sent. Check the paper.')

/** How the devices of this phone are set up, and how their last tests ended. */
export function useDeviceRoles() {
  const [printer, setPrinter] = useState<SavedPrinter | null>(null)
  const [hasDrawer, setDrawer] = useState(false)
  const [results, setResults] = useState<Partial<Record<DeviceRole, DeviceTestResult>>>({})
  const [testing, setTesting] = useState<PrinterRole | null>(null)

  useEffect(() => {
    void savedPrinter().then(setPrinter)
    void cashDrawerOn().then(setDrawer)
    // Each role loads on its own, so one failed read leaves the others alone. Spreading the
    // current results last lets a test recorded during loading win over the older stored one.
    for (const role of ROLE_ORDER) {
      void store
        .get(keyOf(role))
        .catch(() => null)
        .then(parseTestResult)
        .then((result) => result && setResults((now) => ({ [role]: result, ...now })))
    }
  }, [])

  // Shows the result before storing it, so a failed write costs only the memory of it after a
  // restart.
  function record(role: DeviceRole, ok: boolean, text: string): void {
    const result = { ok, text, at: Date.now() }
    setResults((now) => ({ ...now, [role]: result }))
    store.set(keyOf(role), JSON.stringify(result)).catch(() => {
      // It was seen on the screen.
    })
  }

  return {
    printer,
    hasDrawer,
    results,
    testing,
    record,
    test: async (role: PrinterRole): Promise<void> => {
      if (!printer) return
      // Set before the wait, since this is what disables the test buttons meanwhile.
      setTesting(role)
      const outcome = await printBytes(jobOf(role, printer), printer)
      setTesting(null)
      record(role, outcome.ok, outcome.ok ? sentText(role) : outcomeText(outcome))
    },
  }
}

export type DeviceRoles = ReturnType<typeof useDeviceRoles>
