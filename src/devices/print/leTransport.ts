/*
 * Prints over Bluetooth Low Energy and scans for named devices. A job connects, agrees on a packet
 * size, discovers the services, picks a characteristic to write to and sends the bytes in order,
 * piece by piece. Apart from a device without such a characteristic, failures of a job are thrown,
 * and the caller has to turn them into an outcome.
 */
import type { BluetoothLe, LeCharacteristic } from '#/platform/bluetoothLe.types'
import { wait } from '#/platform/wait'
import { chunks, payloadFor, toBase64 } from './chunks'
import type { FoundPrinter } from './printerLink'
import type { PrintOutcome } from './printOutcome'

const CONNECT_MS = 10_000
/**
 * Less the header of 3 bytes this leaves 182, which payloadFor caps at 180.
 */
const WANTED_MTU = 185
/** After a write that nobody acknowledges. */
const PAUSE_MS = 15

/** Access, attributes and device information: a job written there would rename the device at best. */
const STANDARD_SERVICE = /^(?:0000)?(?:1800|1801|180a)(?:-0000-1000-8000-00805f9b34fb)?$/i

interface Inlet {
  service: string
  characteristic: LeCharacteristic
}

/**
 * Takes the first writable characteristic in the order the device lists them, and null when only
 * standard or read-only ones exist.
 */
async function findInlet(le: BluetoothLe, id: string): Promise<Inlet | null> {
  for (const { uuid } of await le.servicesForDevice(id)) {
    if (STANDARD_SERVICE.test(uuid)) continue
    const characteristic = (await le.characteristicsForDevice(id, uuid)).find(
      (found) => found.isWritableWithoutResponse || found.isWritableWithResponse,
    )
    if (characteristic) return { service: uuid, characteristic }
  }
  return null
}

async function write(le: BluetoothLe, id: string, inlet: Inlet, data: string): Promise<void> {
  const { service, characteristic } = inlet
  // The unacknowledged way wins where both exist. Nothing then tells when the device is ready for
  // more, hence the pause after each write.
  if (characteristic.isWritableWithoutResponse) {
    await le.writeCharacteristicWithoutResponseForDevice(id, service, characteristic.uuid, data)
    await wait(PAUSE_MS)
  } else {
    await le.writeCharacteristicWithResponseForDevice(id, service, characteristic.uuid, data)
  }
}

export async function printOverLe(
  le: BluetoothLe,
  id: string,
  bytes: Uint8Array,
): Promise<PrintOutcome> {
  try {
    const connected = await le.connectToDevice(id, { timeout: CONNECT_MS })
    // Some printers refuse to talk about it, and print all the same.
    const { mtu } = await le.requestMTUForDevice(id, WANTED_MTU).catch(() => connected)
    // Services can be listed only after this discovery, so it has to come before findInlet.
    await le.discoverAllServicesAndCharacteristicsForDevice(id)
    const inlet = await findInlet(le, id)
    if (!inlet) {
      return { ok: false, reason: 'failed', detail: 'This device takes no print data.' }
    }
    // Each write is awaited, which keeps the pieces in order: 200 bytes at an MTU of 100 go out as
    // 97, 97 and 6.
    for (const chunk of chunks(bytes, payloadFor(mtu))) await write(le, id, inlet, toBase64(chunk))
    return { ok: true }
  } finally {
    // Runs after a failed connect as well; its own error is swallowed so that it cannot replace
    // the real result.
    await le.cancelDeviceConnection(id).catch(() => {})
  }
}

export async function scanLe(
  le: BluetoothLe,
  report: (printer: FoundPrinter) => void,
  scanMs: number,
): Promise<PrintOutcome> {
  let detail: string | null = null
  await le.startDeviceScan(null, { allowDuplicates: false }, (error, device) => {
    // Kept rather than thrown, since a throw in this callback would not reach the awaiting caller.
    if (error) detail = error.message
    const name = device?.name || device?.localName
    if (device && name) report({ id: device.id, name, kind: 'ble' })
  })
  await wait(scanMs)
  await le.stopDeviceScan()
  return detail === null ? { ok: true } : { ok: false, reason: 'failed', detail }
}
