import { StationPrinters } from '#/desks/restaurant/parts/StationPrinters'
import { ThermalPrinterCard } from '#/devices/print/ThermalPrinterCard'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'

/** Where a till gets its receipt printer: the screens of devices belong to the owner's application. */
export function PrinterSheet({ onClose }: { onClose: () => void }) {
  return (
    <Sheet visible title={tr('Printer')} onClose={onClose}>
      <SheetScroll>
        <ThermalPrinterCard />
        <StationPrinters />
      </SheetScroll>
      <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={{ marginTop: 12 }} />
    </Sheet>
  )
}
