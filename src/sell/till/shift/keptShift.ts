import { ApiError } from '#/net/errors'
import { kv } from '../kv'

export const shiftKey = (shop: string): string => `ql.pos.shift.${shop}`

/** This counter's open shift, as far as the phone knows. */
export const keptShift = (shop: string): string | null => kv.getItem(shiftKey(shop))

export function keepShift(shop: string, id: string | null): void {
  if (id) kv.setItem(shiftKey(shop), id)
  else kv.removeItem(shiftKey(shop))
}

/** There may be a shift, which this person may not see. */
export const isHidden = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 403

/** The shop has no shifts, or this person may not see them. Any other failure says nothing about them. */
export const hasNoShifts = (error: unknown): boolean =>
  error instanceof ApiError && (error.status === 404 || error.status === 403)
