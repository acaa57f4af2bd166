import { api } from '#/net/client'
import { contentKey } from '#/net/requestPolicy'
import { store } from '#/net/session'
import { randomUuid } from '#/platform/random'
import type { TradePrefs } from '#/trade/rules/tradeProfile'
import type { SessionTokens } from '../session/replies'
import { applyModuleChoices } from './applyModuleChoices'
import { markWelcomePending } from './firstRun'
import { keepTrying } from './keepTrying'
import type { BusinessPayload } from './rules/newBusiness'
import type { SetupFacts } from './rules/setupFacts'

export interface NewBusiness {
  payload: BusinessPayload
  facts: SetupFacts
  /** Keys of the modules that are left off. */
  modulesOff: readonly string[]
  /** What the shop does otherwise than others of its trade. */
  tradePrefs?: TradePrefs | null
  contact?: { email: string; phone?: string }
}

export type MadeBusiness = SessionTokens & { id: string }

const ATTEMPT_KEY = 'kelmora.businessAttempt'

/**
 * One for all tries until a business is there, also when the application was closed in between: whose
 * answer was lost on the way gets the same business again, and no second one.
 */
let attempt: string | null = null

async function currentAttempt(): Promise<string> {
  attempt ??= await store.get(ATTEMPT_KEY).catch(() => null)
  if (attempt) return attempt
  attempt = randomUuid()
  await store.set(ATTEMPT_KEY, attempt).catch(() => {
    // It then lasts as long as the application runs.
  })
  return attempt
}

async function endAttempt(): Promise<void> {
  attempt = null
  await store.del(ATTEMPT_KEY).catch(() => {
    // The next business has another content, and with it another key.
  })
}

/**
 * Makes a business, and tells the server the first facts about it. Without a bearer the person who is
 * signed in makes it. Only the making itself can fail: a shop without its facts is still a shop.
 */
export async function makeBusiness(
  { payload, facts, modulesOff, tradePrefs, contact }: NewBusiness,
  bearer?: string | null,
): Promise<MadeBusiness> {
  const made = await api.post<MadeBusiness>('/businesses', payload, {
    headers: {
      'Idempotency-Key': contentKey('business', await currentAttempt(), payload),
      ...(bearer && { Authorization: `Bearer ${bearer}` }),
    },
  })
  await endAttempt()
  const headers = { Authorization: `Bearer ${made.accessToken}` }
  const path = `/businesses/${encodeURIComponent(made.id)}`
  const changes = [contact, facts].filter((change) => change && Object.keys(change).length > 0)
  // Together, so that on a line that has just died nobody waits for one after the other.
  await Promise.allSettled([
    ...changes.map((change) => keepTrying(() => api.patch(path, change, { headers }))),
    keepTrying(() => applyModuleChoices(modulesOff, made.accessToken)),
    tradePrefs && keepTrying(() => api.put('/business-preferences', { tradePrefs }, { headers })),
  ])
  await markWelcomePending()
  return made
}
