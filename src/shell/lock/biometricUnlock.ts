/*
 * Keeps this phone's choice to unlock by biometrics and runs the prompt. Any failure counts as a
 * no, so callers can go on to the PIN without catching anything.
 */
import { store } from '#/net/session'
import { askBiometrics, hasBiometrics } from '#/platform/biometrics'

export const BIOMETRIC_KEY = 'kelmora.biometricUnlock'

export const biometricAvailable = (): Promise<boolean> => hasBiometrics().catch(() => false)

export async function biometricEnabled(): Promise<boolean> {
  try {
    return (await store.get(BIOMETRIC_KEY)) === '1'
  } catch {
    return false
  }
}

export async function setBiometricEnabled(on: boolean): Promise<void> {
  try {
    await (on ? store.set(BIOMETRIC_KEY, '1') : store.del(BIOMETRIC_KEY))
  } catch {
    // The PIN opens the application as before.
  }
}

/**
 * The stored choice is read first; while it is off, the biometrics are not queried.
 */
export const canUnlockWithBiometrics = async (): Promise<boolean> =>
  (await biometricEnabled()) && (await biometricAvailable())

export const biometricUnlock = (promptMessage = 'Unlock Kelmora'): Promise<boolean> =>
  askBiometrics(promptMessage, 'Use PIN').catch(() => false)
