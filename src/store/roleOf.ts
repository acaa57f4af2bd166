import { claimsOf } from './ownerOf'

/** The person's part in the shop that the token speaks for. */
export function roleOf(token: string | null | undefined): string | null {
  const { role } = claimsOf(token)
  return typeof role === 'string' && role !== '' ? role : null
}
