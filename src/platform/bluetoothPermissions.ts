import { type Permission, PermissionsAndroid, Platform } from 'react-native'

const ASKED_SINCE = 31

async function ask(permissions: Permission[]): Promise<boolean> {
  if (permissions.length === 0) return true
  const answers = await PermissionsAndroid.requestMultiple(permissions)
  return permissions.every((name) => answers[name] === PermissionsAndroid.RESULTS.GRANTED)
}

const isAsked = (): boolean => Number(Platform.Version) >= ASKED_SINCE

/** For devices that are paired already. */
export const mayUsePaired = (): Promise<boolean> =>
  ask(isAsked() ? ['android.permission.BLUETOOTH_CONNECT'] : [])

/** For devices around; older phones count finding them as knowing the place. */
export const mayUseNearby = (): Promise<boolean> =>
  ask(
    isAsked()
      ? ['android.permission.BLUETOOTH_SCAN', 'android.permission.BLUETOOTH_CONNECT']
      : ['android.permission.ACCESS_FINE_LOCATION'],
  )
