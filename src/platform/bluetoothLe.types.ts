/** What a print job needs of Bluetooth Low Energy. */
export interface BluetoothLe {
  /** "PoweredOn" when it is on. */
  state: () => Promise<string>
  connectToDevice: (id: string, options: { timeout: number }) => Promise<{ mtu: number }>
  /**
   * The answer carries the size that was agreed on, which can be smaller than the one asked for.
   */
  requestMTUForDevice: (id: string, mtu: number) => Promise<{ mtu: number }>
  discoverAllServicesAndCharacteristicsForDevice: (id: string) => Promise<unknown>
  servicesForDevice: (id: string) => Promise<{ uuid: string }[]>
  characteristicsForDevice: (id: string, service: string) => Promise<LeCharacteristic[]>
  writeCharacteristicWithResponseForDevice: LeWrite
  writeCharacteristicWithoutResponseForDevice: LeWrite
  cancelDeviceConnection: (id: string) => Promise<unknown>
  /**
   * Null for `services` filters no device out. Error and device can each be null in a call, so
   * `found` has to check both.
   */
  startDeviceScan: (
    services: null,
    options: { allowDuplicates: boolean },
    found: (error: Error | null, device: LeDevice | null) => void,
  ) => Promise<void>
  stopDeviceScan: () => Promise<void>
}

export interface LeDevice {
  id: string
  /**
   * Both names can be null; only the id is sure to be there.
   */
  name: string | null
  localName: string | null
}

/**
 * The two flags tell which of the two write methods the characteristic accepts.
 */
export interface LeCharacteristic {
  uuid: string
  isWritableWithResponse: boolean
  isWritableWithoutResponse: boolean
}

/**
 * The content travels as base64 text, so raw bytes are encoded first.
 */
type LeWrite = (
  id: string,
  service: string,
  characteristic: string,
  base64: string,
) => Promise<unknown>
