/*
 * Reaches printers through the browser's Web Serial API, with names made from the ports' ids as
 * addresses. `paired` asks for a port and lists all that are granted; the operations that take an
 * address look it up in that list afresh on each call. `connect` has to come before `write`, which
 * finds no stream to write to otherwise.
 */
import type { SerialPrinters } from './serialPrinters.types'

interface Port {
  getInfo: () => { usbVendorId?: number; usbProductId?: number; bluetoothServiceClassId?: string }
  open: (options: { baudRate: number }) => Promise<void>
  close: () => Promise<void>
  readonly writable: WritableStream<Uint8Array> | null
}

interface Serial {
  getPorts: () => Promise<Port[]>
  requestPort: () => Promise<Port>
}

const BAUD_RATE = 9600

const serial = (): Serial | null => ('serial' in navigator ? (navigator.serial as Serial) : null)

/** Ports have no names: two of one make are told apart by their order. */
const namesOf = (ports: readonly Port[]): string[] => {
  const seen = new Map<string, number>()
  return ports.map((port) => {
    const { usbVendorId = 0, usbProductId = 0, bluetoothServiceClassId } = port.getInfo()
    const make = bluetoothServiceClassId
      ? 'Bluetooth'
      : `USB ${[usbVendorId, usbProductId].map((id) => id.toString(16).padStart(4, '0')).join(':')}`
    // Ids 1 and 2 give `USB 0001:0002`, and a second such port `USB 0001:0002 (2)`. When the first
    // is gone, the second takes over its name.
    const count = (seen.get(make) ?? 0) + 1
    seen.set(make, count)
    return count > 1 ? `${make} (${count})` : make
  })
}

async function portAt(ports: Serial, address: string): Promise<Port> {
  const granted = await ports.getPorts()
  // An unknown address gives index -1, where an array holds nothing, so the check below catches
  // it.
  const port = granted[namesOf(granted).indexOf(address)]
  if (!port) throw new Error(`${address} is not plugged in.`)
  return port
}

/** Leaving the browser's list without a choice is no failure. */
async function askForPort(ports: Serial): Promise<void> {
  try {
    await ports.requestPort()
  } catch (error) {
    if (!(error instanceof DOMException) || error.name !== 'NotFoundError') throw error
  }
}

/** The computer's serial ports, a paired Bluetooth printer's among them. */
export function serialPrinters(): SerialPrinters | null {
  const ports = serial()
  if (!ports) return null
  return {
    isOn: async () => true,
    async paired() {
      // Browsers open this list only just after a click or a key, so `paired` has to be called
      // from one.
      await askForPort(ports)
      return namesOf(await ports.getPorts()).map((name) => ({ address: name, name }))
    },
    isConnected: async (address) => (await portAt(ports, address)).writable !== null,
    connect: async (address) => (await portAt(ports, address)).open({ baudRate: BAUD_RATE }),
    async write(address, base64) {
      const writer = (await portAt(ports, address)).writable?.getWriter()
      if (!writer) throw new Error(`${address} is not connected.`)
      try {
        // `atob` gives one character per byte, with codes from 0 to 255, so the bytes come out
        // unchanged.
        await writer.write(Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0)))
      } finally {
        // While the lock is held, no other writer can be had and the port cannot close, so it goes
        // even when writing fails.
        writer.releaseLock()
      }
    },
    disconnect: async (address) => (await portAt(ports, address)).close(),
  }
}
