/** A page is not shown the computer's fingerprint reader. */
export const hasBiometrics = async (): Promise<boolean> => false

export const askBiometrics = async (_prompt: string, _cancelLabel: string): Promise<boolean> =>
  false
