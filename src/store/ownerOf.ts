export interface TokenOwner {
  userId: string | null
  businessId: string | null
}

/** A token's payload, unchecked: the claims only steer the phone's own data, the server checks each token. */
export function claimsOf(token: string | null | undefined): Record<string, unknown> {
  try {
    const part = token?.split('.')[1] ?? ''
    const base64 = part.replaceAll('-', '+').replaceAll('_', '/')
    const claims: unknown = JSON.parse(atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '=')))
    return typeof claims === 'object' && claims !== null ? { ...claims } : {}
  } catch {
    return {}
  }
}

const textOrNull = (value: unknown): string | null =>
  typeof value === 'string' && value !== '' ? value : null

export const isSameOwner = (a: TokenOwner, b: TokenOwner): boolean =>
  a.userId === b.userId && a.businessId === b.businessId

/** The person and the shop that an access token speaks for. */
export function ownerOf(token: string | null | undefined): TokenOwner {
  const claims = claimsOf(token)
  return { userId: textOrNull(claims['sub']), businessId: textOrNull(claims['businessId']) }
}
