/** A page cannot open the computer's settings. */
export const openBluetoothSettings: (() => Promise<void>) | null = null
