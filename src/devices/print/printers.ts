import { bluetoothLe } from '#/platform/bluetoothLe'
import { mayUseNearby, mayUsePaired } from '#/platform/bluetoothPermissions'
import { serialPrinters } from '#/platform/serialPrinters'
import { createPrinterLink } from './printerLink'

/** The printers of this phone. */
export const { bluetoothPrintingAvailable, printBytes, scanPrinters } = createPrinterLink({
  serial: serialPrinters,
  le: bluetoothLe,
  mayUsePaired,
  mayUseNearby,
})
