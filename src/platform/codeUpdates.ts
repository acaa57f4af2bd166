import {
  channel,
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEnabled,
  reloadAsync,
  useUpdates,
} from 'expo-updates'

/** Whether this build gets newer versions of its code over the air. */
export const updatesEnabled: boolean = isEnabled

/** The line of releases that this build follows. */
export const updateChannel: string | null = channel

/** Looks for a newer version and fetches it; true when one is ready for a restart. */
export async function fetchUpdate(): Promise<boolean> {
  if (!(await checkForUpdateAsync()).isAvailable) return false
  await fetchUpdateAsync()
  return true
}

export const restartIntoUpdate = (): Promise<void> => reloadAsync()

/** True once a newer version lies ready, whoever fetched it. */
export const useUpdatePending = (): boolean => useUpdates().isUpdatePending
