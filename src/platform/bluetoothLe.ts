import { BleManager } from 'react-native-ble-plx'
import type { BluetoothLe } from './bluetoothLe.types'

let manager: BluetoothLe | null = null

/** Made when it is first needed and kept, since a phone carries one only; null in a build without it. */
export function bluetoothLe(): BluetoothLe | null {
  try {
    manager ??= new BleManager()
  } catch {
    return null
  }
  return manager
}
