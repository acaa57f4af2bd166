import { withinMs } from '#/net/withinMs'
import { currentPosition, type Position } from '#/platform/position'

/** Nobody waits longer on a site: the photo goes without it. */
const LONGEST_MS = 9000

export interface Place {
  latitude: number
  longitude: number
  accuracyM?: number
}

const rounded = ({ latitude, longitude, accuracy }: Position): Place => ({
  latitude: Number(latitude.toFixed(6)),
  longitude: Number(longitude.toFixed(6)),
  ...(accuracy !== null && { accuracyM: Math.round(accuracy) }),
})

/** Where the photo is taken, if the device can tell. It never fails, and never takes long. */
export async function where(ask: () => Promise<Position | null> = currentPosition) {
  const position = await withinMs(ask(), LONGEST_MS)
  return position ? rounded(position) : null
}
