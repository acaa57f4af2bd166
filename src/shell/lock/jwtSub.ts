import { ownerOf } from '#/store/ownerOf'

/** The account that a token speaks for; it ties the lock to that account. */
export const jwtSub = (token: string | null | undefined): string | null => ownerOf(token).userId
