let aheadMs: number | null = null

/** How far the server's clock is ahead of this phone's; null until it has answered since the start. */
export const serverAheadMs = (): number | null => aheadMs

/** Every answer says when it was given. */
export function noteServerTime({ headers }: Pick<Response, 'headers'>): void {
  const at = Date.parse(headers.get('date') ?? '')
  if (!Number.isNaN(at)) aheadMs = at - Date.now()
}
