import { inTurn } from '../platform/inTurn'
import { secureStore } from '../platform/secureStore'
import { claimsOf, ownerOf } from '../store/ownerOf'
import { setHomeCountry } from './country'

/** Every call goes to the phone's own store, and its failures reach the caller. */
export const store = secureStore

const ACCESS_TOKEN = 'kelmora.accessToken'
const REFRESH_TOKEN = 'kelmora.refreshToken'
const ONBOARDING_TOKEN = 'kelmora.onboardingToken'
const TOKENS = [ACCESS_TOKEN, REFRESH_TOKEN, ONBOARDING_TOKEN]

/** It outlives a change of session. */
export const WELCOME_PENDING_KEY = 'kelmora.welcomePending'

let lastSeen: string | null = null
let shopNow: string | null = null

/** Every request reads the token, so it is decoded only when it is another one. */
function see(token: string | null): void {
  if (token === lastSeen) return
  lastSeen = token
  shopNow = ownerOf(token).businessId
  if (token) setHomeCountry(claimsOf(token)['ctry'])
}

export async function getToken(): Promise<string | null> {
  const token = await store.get(ACCESS_TOKEN)
  see(token)
  return token
}

/** The signed-in shop as far as anybody has looked, for what cannot wait. */
export const lastSeenShop = (): string | null => shopNow

/** For answers that take a while: by then another shop can have signed in, whose they are not. */
export const signedInShop = async (): Promise<string | null> => ownerOf(await getToken()).businessId

export const getRefreshToken = (): Promise<string | null> => store.get(REFRESH_TOKEN)

/** What a new account holds until it has a business. */
export const getOnboardingToken = (): Promise<string | null> => store.get(ONBOARDING_TOKEN)

export const setOnboardingToken = (token: string): Promise<void> =>
  store.set(ONBOARDING_TOKEN, token)

/** A session is stored or cleared whole: a renewal must not leave a token behind a sign-out. */
const turn = inTurn()

async function put(accessToken: string, refreshToken: string): Promise<void> {
  see(accessToken)
  // First what renews the other: closed in between, the application would be left with a spent one.
  await store.set(REFRESH_TOKEN, refreshToken)
  await store.set(ACCESS_TOKEN, accessToken)
  await store.del(ONBOARDING_TOKEN)
}

export const setSession = (accessToken: string, refreshToken: string): Promise<void> =>
  turn(() => put(accessToken, refreshToken))

/** Stores the renewed pair, unless the session it renews has been left meanwhile. */
export const renewSession = (
  before: string,
  accessToken: string,
  refreshToken: string,
): Promise<boolean> =>
  turn(async () => {
    if ((await getRefreshToken()) !== before) return false
    await put(accessToken, refreshToken)
    return true
  })

async function remove(keys: readonly string[]): Promise<void> {
  const outcomes = await Promise.allSettled(keys.map((key) => store.del(key)))
  const failed = outcomes.find((outcome) => outcome.status === 'rejected')
  if (failed) throw failed.reason
}

export const clearSession = (): Promise<void> => turn(() => remove(TOKENS))

/** For a session that the server has ended; one that began meanwhile stays. */
export const clearEndedSession = (refreshToken: string | null): Promise<boolean> =>
  turn(async () => {
    if ((await getRefreshToken()) !== refreshToken) return false
    await remove(TOKENS)
    return true
  })
