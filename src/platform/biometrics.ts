import { authenticateAsync, hasHardwareAsync, isEnrolledAsync } from 'expo-local-authentication'

/** Whether the phone has a fingerprint reader with a fingerprint set up. */
export const hasBiometrics = async (): Promise<boolean> =>
  (await hasHardwareAsync()) && (await isEnrolledAsync())

/** Asks for the fingerprint; the phone's own screen lock does not do in its place. */
export async function askBiometrics(prompt: string, cancelLabel: string): Promise<boolean> {
  const { success } = await authenticateAsync({
    promptMessage: prompt,
    cancelLabel,
    disableDeviceFallback: true,
  })
  return success
}
