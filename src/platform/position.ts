import { requireOptionalNativeModule } from 'expo'
import type { Position } from './position.types'

export type { Position }

/** One that is known this long still holds. */
const RECENT_MS = 60_000

/** Where this phone is; null where it cannot tell, or may not. It may take long. */
export async function currentPosition(): Promise<Position | null> {
  // An older installation can get this code over the air, without the native half.
  if (requireOptionalNativeModule('ExpoLocation') === null) return null
  const location = await import('expo-location')
  const { granted } = await location.requestForegroundPermissionsAsync()
  if (!granted) return null
  const known = await location.getLastKnownPositionAsync({ maxAge: RECENT_MS })
  const { coords } =
    known ?? (await location.getCurrentPositionAsync({ accuracy: location.Accuracy.High }))
  return coords
}
