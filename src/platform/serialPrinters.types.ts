/** Printers that are reached over a plain serial line. Every operation fails with the reason as its message. */
export interface SerialPrinters {
  isOn: () => Promise<boolean>
  /** The devices that this phone may use, each by the address that the other operations take. */
  paired: () => Promise<{ address: string; name: string }[]>
  isConnected: (address: string) => Promise<boolean>
  connect: (address: string) => Promise<void>
  write: (address: string, base64: string) => Promise<void>
  disconnect: (address: string) => Promise<void>
}
