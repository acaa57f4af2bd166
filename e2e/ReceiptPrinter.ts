import type { Page } from 'playwright-core'
import { printed, type PrintedSlip } from '../scripts/test/receiptPrinter'

declare global {
  /**
   * What the printer in the browser was sent since it was last asked, whether more of it is to come, and after
   * how much it goes off.
   */
  var receiptPrinter: { received: number[]; isOpen: boolean; goesOffAfter: number } | undefined
}

/** A printer at the till's serial line, which keeps what it is sent. */
export class ReceiptPrinter {
  readonly #page: Page

  private constructor(page: Page) {
    this.#page = page
  }

  static async at(page: Page): Promise<ReceiptPrinter> {
    await page.evaluate(() => {
      const printer = { received: [] as number[], isOpen: false, goesOffAfter: Infinity }
      const port = {
        writable: null as WritableStream<Uint8Array> | null,
        getInfo: () => ({ bluetoothServiceClassId: '1101' }),
        async open() {
          printer.isOpen = true
          port.writable = new WritableStream({
            write(bytes) {
              if (printer.received.length + bytes.length > printer.goesOffAfter) {
                throw new Error('The device has been lost.')
              }
              printer.received.push(...bytes)
            },
          })
        },
        async close() {
          port.writable = null
          printer.isOpen = false
        },
      }
      globalThis.receiptPrinter = printer
      const serial = { getPorts: async () => [port], requestPort: async () => port }
      Object.defineProperty(navigator, 'serial', { value: serial })
    })
    return new ReceiptPrinter(page)
  }

  /** Whether a whole slip lies there since the last look. */
  hasPrinted(): Promise<boolean> {
    return this.#page.evaluate(() => {
      const { received = [], isOpen } = globalThis.receiptPrinter ?? {}
      return received.length > 0 && !isOpen
    })
  }

  /** What came out since the last look, one slip for each cut. */
  async slips(width: 58 | 80): Promise<PrintedSlip[]> {
    const bytes = await this.#page.evaluate(
      () => globalThis.receiptPrinter?.received.splice(0) ?? [],
    )
    return printed(Uint8Array.from(bytes), width)
  }

  /** Somebody pulls the plug when so many bytes have come; with none, it is plugged in again. */
  async goOffAfter(bytes = Infinity): Promise<void> {
    await this.#page.evaluate(
      (limit) => {
        const printer = globalThis.receiptPrinter
        // Infinity does not survive the way into the page everywhere.
        if (printer) Object.assign(printer, { received: [], goesOffAfter: limit ?? Infinity })
      },
      Number.isFinite(bytes) ? bytes : null,
    )
  }
}
