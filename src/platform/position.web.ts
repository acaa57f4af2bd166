import type { Position } from './position.types'

export type { Position }

const ASKED = { enableHighAccuracy: true, timeout: 8000, maximumAge: 60_000 }

/** Where this computer is; null where it cannot tell, or may not. */
export const currentPosition = (): Promise<Position | null> =>
  new Promise((resolve) => {
    // A page without a certificate has none.
    if (!('geolocation' in navigator)) return resolve(null)
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      () => resolve(null),
      ASKED,
    )
  })
