export type SignOutBlock = 'SHIFT_OPEN' | 'SHIFT_UNKNOWN'

/** Why the counter cannot be left; `openShift` is null while it is not known. */
export function signOutBlock({
  online,
  openShift,
}: {
  online: boolean
  openShift: boolean | null
}): SignOutBlock | null {
  if (!online || openShift === null) return 'SHIFT_UNKNOWN'
  return openShift ? 'SHIFT_OPEN' : null
}
