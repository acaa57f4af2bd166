import { useEffect, useState } from 'react'
import { DRAWER_KICK } from '#/devices/print/escpos'
import { printBytes } from '#/devices/print/printers'
import { cashDrawerOn, savedPrinter } from '#/devices/print/printerSettings'
import { outcomeText } from '#/devices/print/useThermalPrinter'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { MenuEntry } from '#/sell/till/look/MenuEntry'
import type { AskManager } from '#/sell/till/staff/useAskManager'

/**
 * Opens the drawer without a sale, to give change or to put some in; nothing where none hangs on the printer.
 * @param isSetUpOpen the printer may be another one afterwards
 */
export function useDrawer(askManager: AskManager, isSetUpOpen: boolean): MenuEntry[] {
  const [hasDrawer, setDrawer] = useState(false)
  useEffect(() => {
    if (isSetUpOpen) return
    void Promise.all([savedPrinter(), cashDrawerOn()]).then(([printer, isOn]) =>
      setDrawer(printer !== null && isOn),
    )
  }, [isSetUpOpen])

  async function open(): Promise<void> {
    const printer = await savedPrinter()
    if (!printer || !(await askManager('openDrawer'))) return
    const outcome = await printBytes(Uint8Array.from(DRAWER_KICK), printer)
    if (!outcome.ok) alert(tr('The cash drawer did not open'), outcomeText(outcome))
  }
  return hasDrawer ? [{ label: tr('Open the cash drawer'), onPress: () => void open() }] : []
}
