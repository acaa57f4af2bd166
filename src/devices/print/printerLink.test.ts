/*
 * Drives the printer link with fake serial and LE facilities that log their calls, so that the
 * tests can compare the order of connects, writes and disconnects. Time is faked throughout: work
 * that pauses is passed to ended, which moves the clock until no timer is left. The last test
 * covers the pure helpers for saved printers, outcomes and payload sizes.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { BluetoothLe } from '#/platform/bluetoothLe.types'
import type { SerialPrinters } from '#/platform/serialPrinters.types'
import { wait } from '#/platform/wait'
import { payloadFor } from './chunks'
import { createPrinterLink, type FoundPrinter, type PrinterFacilities } from './printerLink'
import { bestOutcome } from './printOutcome'
import { parseSavedPrinter } from './savedPrinter'

// The fake clock also drives Date.now, on which the test of the printing speed relies.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Writes arrive in base64, so the log holds the decoded length and not that of the text.
 */
const sizeOf = (base64: string): number => atob(base64).length

/**
 * Overrides are spread last and replace the logging version, so an overridden write no longer
 * appears in the log.
 */
function serialPrinter(more: Partial<SerialPrinters> = {}) {
  const log: string[] = []
  const serial: SerialPrinters = {
    isOn: async () => true,
    paired: async () => [
      { address: '00:11', name: 'PT-210' },
      { address: '00:22', name: '' },
    ],
    isConnected: async () => false,
    connect: async () => void log.push('connect'),
    write: async (_, data) => void log.push(`${sizeOf(data)}`),
    disconnect: async () => void log.push('disconnect'),
    ...more,
  }
  return { serial, log }
}

/**
 * The first is a standard service that the transport must skip although its characteristic is
 * writable here; the second is the one to print to.
 */
const SERVICE = { access: '00001800-0000-1000-8000-00805f9b34fb', print: 'ff00' }

/**
 * With null the device refuses to negotiate, and the job has to go on with the MTU of 23 from the
 * connection.
 */
function lePrinter(mtu: number | null, more: Partial<BluetoothLe> = {}) {
  const log: string[] = []
  // Writable both ways, so an "acknowledged" in the log would mean that the wrong way was chosen.
  const inlet = { uuid: 'ff02', isWritableWithResponse: true, isWritableWithoutResponse: true }
  const le: BluetoothLe = {
    state: async () => 'PoweredOn',
    connectToDevice: async () => ({ mtu: 23 }),
    requestMTUForDevice: async () => {
      if (mtu === null) throw new Error('no MTU')
      return { mtu }
    },
    discoverAllServicesAndCharacteristicsForDevice: async () => null,
    servicesForDevice: async () => [{ uuid: SERVICE.access }, { uuid: SERVICE.print }],
    characteristicsForDevice: async () => [inlet],
    writeCharacteristicWithResponseForDevice: async () => void log.push('acknowledged'),
    writeCharacteristicWithoutResponseForDevice: async (_, service, __, data) =>
      void log.push(`${service} ${sizeOf(data)}`),
    cancelDeviceConnection: async () => void log.push('cancel'),
    // One device comes twice and another has no name, so a correct scan reports a single printer.
    startDeviceScan: async (_, __, found) => {
      found(null, { id: 'a', name: null, localName: 'BLE-58' })
      found(null, { id: 'a', name: null, localName: 'BLE-58' })
      found(null, { id: 'b', name: null, localName: null })
    },
    stopDeviceScan: async () => void log.push('stop'),
    ...more,
  }
  return { le, log }
}

/**
 * By default both permissions are granted and both facilities are missing; each test adds what it
 * needs.
 */
const linkTo = (more: Partial<PrinterFacilities>) =>
  createPrinterLink({
    serial: () => null,
    le: () => null,
    mayUsePaired: async () => true,
    mayUseNearby: async () => true,
    ...more,
  })

/**
 * The work has started before it gets here. Awaiting it first would hang, because nothing else
 * moves the fake clock.
 */
async function ended<T>(work: Promise<T>): Promise<T> {
  await vi.runAllTimersAsync()
  return work
}

const PAIRED = { id: '00:11', kind: 'classic' } as const
const NEARBY = { id: 'a', kind: 'ble' } as const

it('sends two jobs one after the other, each over its own connection', async () => {
  const { serial, log } = serialPrinter()
  const { printBytes } = linkTo({ serial: () => serial })
  // Both jobs start without waiting for each other, so only the queue of the link keeps them
  // apart. The empty job shows that a connection is opened and closed even without a write.
  const jobs = [printBytes(new Uint8Array(1025), PAIRED), printBytes(new Uint8Array(0), PAIRED)]
  expect(await ended(Promise.all(jobs))).toEqual([{ ok: true }, { ok: true }])
  // 1025 bytes make two pieces of 512 and one of 1.
  const first = ['connect', '512', '512', '1', 'disconnect']
  expect(log).toEqual([...first, 'connect', 'disconnect'])
})

it.each([300, 3000, 60_000])('lets all of %i bytes come out', async (length) => {
  // Room for 16384 bytes at 5 bytes a millisecond means that a write may return up to about 3277
  // ms before its last byte is printed.
  const [bytesPerMs, room] = [5, 16 * 1024]
  let emptyAt = 0
  let left: number | undefined
  const { serial } = serialPrinter({
    // The phone takes what it has room for at once, and sends it on as fast as the printer prints.
    async write(_, data) {
      // The moment at which all bytes so far are printed: a new piece starts after the previous
      // ones, or now if the printer is idle.
      emptyAt = Math.max(emptyAt, Date.now()) + sizeOf(data) / bytesPerMs
      await wait(Math.max(0, emptyAt - Date.now() - room / bytesPerMs))
    },
    async disconnect() {
      // Milliseconds of printing that the disconnect would cut off. It stays undefined if nobody
      // disconnects, which fails the test too.
      left = Math.max(0, emptyAt - Date.now())
    },
  })
  await ended(linkTo({ serial: () => serial }).printBytes(new Uint8Array(length), PAIRED))
  expect(left).toBe(0)
})

it('closes the connection to a printer that is switched off in the middle', async () => {
  let writes = 0
  const { serial, log } = serialPrinter({
    write: async () => {
      // Only the second write fails, so the later job on the same printer meets a working port and
      // proves that a failed job does not block the queue.
      if (++writes === 2) throw new Error('Broken pipe')
    },
  })
  const { printBytes } = linkTo({ serial: () => serial })
  expect(await ended(printBytes(new Uint8Array(2000), PAIRED))).toEqual({
    ok: false,
    reason: 'failed',
    detail: 'Broken pipe',
  })
  expect(log).toEqual(['connect', 'disconnect'])
  expect(await ended(printBytes(new Uint8Array(1), PAIRED))).toEqual({ ok: true })
})

it('tells what is missing before it connects', async () => {
  const { serial } = serialPrinter({ isOn: async () => false })
  const { le } = lePrinter(185, { state: async () => 'PoweredOff' })
  const job = new Uint8Array(1)
  const off = linkTo({ serial: () => serial, le: () => le })
  for (const printer of [PAIRED, NEARBY]) {
    expect(await ended(off.printBytes(job, printer))).toEqual({ ok: false, reason: 'off' })
    // Needs no clock, since a missing facility is answered before anything waits.
    expect(await linkTo({}).printBytes(job, printer)).toEqual({ ok: false, reason: 'unavailable' })
  }
  const refused = linkTo({ serial: () => serial, mayUsePaired: async () => false })
  // This printer's Bluetooth is off as well, so the answer also shows that permission is checked
  // before the power state.
  expect(await refused.printBytes(job, PAIRED)).toEqual({ ok: false, reason: 'permission' })
})

// Each MTU loses 3 bytes to the header and is capped at 180: 200 bytes become 180 and 20 at 185,
// or 97, 97 and 6 at 100. Without an agreed MTU they go in ten pieces of 20.
it.each([
  [185, ['ff00 180', 'ff00 20']],
  [100, ['ff00 97', 'ff00 97', 'ff00 6']],
  [null, Array.from({ length: 10 }, () => 'ff00 20')],
])('writes to the printing service in pieces that an MTU of %s takes', async (mtu, writes) => {
  const { le, log } = lePrinter(mtu)
  const { printBytes } = linkTo({ le: () => le })
  expect(await ended(printBytes(new Uint8Array(200), NEARBY))).toEqual({ ok: true })
  expect(log).toEqual([...writes, 'cancel'])
})

it('says so when a device takes no print data', async () => {
  const { le, log } = lePrinter(185, { servicesForDevice: async () => [{ uuid: SERVICE.access }] })
  expect(await ended(linkTo({ le: () => le }).printBytes(new Uint8Array(1), NEARBY))).toEqual({
    ok: false,
    reason: 'failed',
    detail: 'This device takes no print data.',
  })
  // The connection is given up even though nothing was written.
  expect(log).toEqual(['cancel'])
})

it('finds each printer once, by a name', async () => {
  const found: FoundPrinter[] = []
  const { serial } = serialPrinter()
  const { le, log } = lePrinter(185)
  const { scanPrinters } = linkTo({ serial: () => serial, le: () => le })
  expect(await ended(scanPrinters((printer) => found.push(printer)))).toEqual({ ok: true })
  // Paired printers come first because the scan for nearby ones starts after their list; the one
  // without a name goes by its address.
  expect(found.map(({ name, kind }) => `${name} ${kind}`)).toEqual([
    'PT-210 classic',
    '00:22 classic',
    'BLE-58 ble',
  ])
  expect(log).toEqual(['stop'])
})

it('cleans what was stored and picks what to tell', () => {
  // An empty name falls back to the id, a kind that does not match exactly becomes ble, and
  // unknown fields are dropped.
  const stored = { id: 'x', name: '', width: 80, kind: 'Classic', more: 1 }
  expect(parseSavedPrinter(JSON.stringify(stored))).toEqual({
    id: 'x',
    name: 'x',
    width: 80,
    kind: 'ble',
  })
  expect(['null', '{}', 'no JSON', '', '[]'].map(parseSavedPrinter)).toEqual(Array(5).fill(null))
  const failed = { ok: false, reason: 'failed', detail: 'x' } as const
  const off = { ok: false, reason: 'off' } as const
  // Bluetooth that is off outranks a failure, whatever the order of the tries, because the user
  // can switch it on.
  expect(bestOutcome([failed, off])).toBe(off)
  expect(bestOutcome([{ ok: false, reason: 'unavailable' }, failed])).toBe(failed)
  expect(bestOutcome([off, { ok: true }])).toEqual({ ok: true })
  // 24 leaves 21 after the header, while 23 and a missing MTU give the minimum of 20 and larger
  // ones stop at 180.
  expect([undefined, 23, 24, 185, 517].map(payloadFor)).toEqual([20, 20, 21, 180, 180])
})
