import { trk } from '#/i18n/tr'

/** Insulin and vaccines spoil outside 2 to 8 degrees. All temperatures are tenths of a degree Celsius. */
export const FRIDGE_MIN_TENTHS = 20
export const FRIDGE_MAX_TENTHS = 80

const COLDEST = -400
const HOTTEST = 600

export type FridgeState = 'OK' | 'TOO_COLD' | 'TOO_WARM'

/** A typed temperature; null where it is none that a fridge can have. */
export function tenthsOf(text: string): number | null {
  const found = /^(-?)(\d{1,2})(?:[.,](\d))?$/.exec(text.trim())
  if (!found) return null
  const size = Number(found[2]) * 10 + Number(found[3] ?? 0)
  const tenths = found[1] ? 0 - size : size
  return tenths < COLDEST || tenths > HOTTEST ? null : tenths
}

export const tenthsText = (tenths: number): string => (tenths / 10).toFixed(1)

export function fridgeState(tenths: number): FridgeState {
  if (tenths < FRIDGE_MIN_TENTHS) return 'TOO_COLD'
  return tenths > FRIDGE_MAX_TENTHS ? 'TOO_WARM' : 'OK'
}

export function fridgeWords(state: string): string {
  if (state === 'OK') return trk('In range')
  return state === 'TOO_COLD' ? trk('Too cold') : trk('Too warm')
}
