import type { BluetoothLe } from './bluetoothLe.types'

/** A page may not look for devices around it; a paired printer has a serial port. */
export const bluetoothLe = (): BluetoothLe | null => null
