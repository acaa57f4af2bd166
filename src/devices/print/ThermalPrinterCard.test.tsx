/*
 * Takes the printer card from search to forgetting against a fake serial port set on navigator,
 * and reads the slip back from the bytes that the port collected. One port object serves the whole
 * file, so its bytes and its switched-off state carry over from step to step.
 */
import { render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { printed, textsOf } from '#test/receiptPrinter'
import { savedPrinter } from './printerSettings'
import { ThermalPrinterCard } from './ThermalPrinterCard'

/** A serial port that keeps what it is told. */
function recordedPort() {
  const bytes: number[] = []
  let fails = false
  const port = {
    writable: null as WritableStream<Uint8Array> | null,
    getInfo: () => ({ bluetoothServiceClassId: '1101' }),
    open: async () => {
      if (fails) throw new Error('No such port')
      // Each opening gets a fresh stream because close drops the old one, but all streams append
      // to the same bytes.
      port.writable = new WritableStream({ write: (chunk) => void bytes.push(...chunk) })
    },
    close: async () => {
      port.writable = null
    },
  }
  // Only the next open fails; a stream that is already open goes on taking bytes.
  return { port, bytes, switchOff: () => void (fails = true) }
}

const printer = recordedPort()
beforeEach(() => {
  const serial = { getPorts: async () => [printer.port], requestPort: async () => printer.port }
  Object.defineProperty(navigator, 'serial', { value: serial, configurable: true })
})
afterEach(() => void Reflect.deleteProperty(navigator, 'serial'))

it('finds a printer, keeps it and prints on it', async () => {
  const user = userEvent.setup()
  render(<ThermalPrinterCard />)
  await user.click(await screen.findByText('Find printers'))
  await user.click(await screen.findByText('Bluetooth'))
  await screen.findByText("Bluetooth is now this counter's printer.")
  await user.click(screen.getByText('80mm'))
  expect(await savedPrinter()).toEqual({
    id: 'Bluetooth',
    name: 'Bluetooth',
    width: 80,
    kind: 'classic',
  })

  await user.click(screen.getByText('Print a test slip'))
  await screen.findByText('Test slip sent. If nothing printed, try the other paper width.')
  // Without any slip the first element is undefined, which the guard below turns into a failed
  // expectation instead of a type error.
  const [slip] = printed(Uint8Array.from(printer.bytes), 80)
  expect(slip && textsOf(slip)).toContain('80mm paper, 48 columns')

  // From here on open throws, and its text must reach the user after the general sentence.
  printer.switchOff()
  await user.click(screen.getByText('Print a test slip'))
  await screen.findByText('The printer did not answer. No such port')

  await user.click(screen.getByText('Forget this printer'))
  await user.click(await screen.findByText('Forget'))
  await screen.findByText(/^No printer picked/)
  expect(await savedPrinter()).toBeNull()
})
