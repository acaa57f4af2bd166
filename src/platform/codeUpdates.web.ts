/** A page is as new as the server that gives it. */
export const updatesEnabled: boolean = false

export const updateChannel: string | null = null

export const fetchUpdate = async (): Promise<boolean> => false

export const restartIntoUpdate = async (): Promise<void> => window.location.reload()

export const useUpdatePending = (): boolean => false
