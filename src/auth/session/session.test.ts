/*
 * Drives the session methods against a fake server, with only `fetch` replaced and the app's own
 * token store and database underneath. A test fills `answers` by route, acts through a session and
 * then checks its state, the stored tokens and the requests in `seen`. Within a test the phone's
 * data outlives each session, so signing in a second time plays the next person, or the same one,
 * on the same phone. Signing in, going offline and ending the session in that order is how a test
 * leaves unsent work behind.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { api } from '#/net/client'
import { refreshSession } from '#/net/refresh'
import { newPress } from '#/net/requestHeaders'
import { clearSession, getOnboardingToken, getRefreshToken, getToken, store } from '#/net/session'
import { cache } from '#/platform/files'
import { networkState, setNetworkState } from '#/platform/network.node'
import { database } from '#/store/database'
import { deviceUnsynced } from '#/store/owner/unsynced'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { createSession } from './createSession'

interface Seen {
  route: string
  body: Record<string, unknown>
  bearer: string | null
}
type Answers = Record<string, unknown>

/**
 * The middle part holds the claims as base64 JSON and the rest is filler. The same arguments give
 * the same string, so a test can name the expected token by building it again.
 */
const tokenOf = (sub: string, businessId = 'shop-1', role = 'owner'): string =>
  `x.${btoa(JSON.stringify({ sub, businessId, role }))}.x`
/**
 * The refresh token carries the person but not the shop, so tests with several shops tell the
 * sessions apart by the access token.
 */
const tokensOf = (sub: string, businessId?: string, role?: string) => ({
  accessToken: tokenOf(sub, businessId, role),
  refreshToken: `refresh-${sub}`,
})

let seen: Seen[]
let answers: Answers

const goOnline = (connected: boolean) => setNetworkState({ connected, reachable: connected })
const json = (status: number, body: unknown): Response =>
  new Response(JSON.stringify(body), { status })
/**
 * The text lands in `error`, which is where the messages expected by the tests come from.
 */
const refusal = (status: number, error: string, code = 'X') =>
  json(status, { success: false, error, details: { code } })

beforeEach(async () => {
  seen = []
  answers = {
    'POST /auth/logout': null,
    'POST /devices/register': null,
    'GET /auth/me': {},
    'GET /businesses/me': [{ id: 'shop-1', role: 'owner' }],
  }
  // The network state is shared by the tests and some of them end offline, so each has to start by
  // connecting again.
  goOnline(true)
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    // Being offline fails before the request is noted, so `seen` holds just what reached the
    // server.
    if (!(await networkState()).connected) throw new TypeError('no route')
    // Seven is the length of '/api/v1', so an address ending in '/api/v1/auth/me' with no method
    // given becomes 'GET /auth/me'.
    const route = `${init.method ?? 'GET'} ${url.slice(url.indexOf('/api/v1') + 7)}`
    const body = typeof init.body === 'string' ? JSON.parse(init.body) : {}
    seen.push({ route, body, bearer: new Headers(init.headers).get('Authorization') })
    const answer = answers[route]
    // An answer may be a function of the request body, and a promise from it keeps the request
    // open until the test settles it.
    const found = typeof answer === 'function' ? await answer(body) : answer
    // A response body can be read once, and the same refusal may have to answer several requests.
    if (found instanceof Response) return found.clone()
    // A route without an answer gets a 404, while null is a successful answer without data.
    return found === undefined
      ? refusal(404, `no ${route}`)
      : json(200, { success: true, data: found })
  })
  // The database and the token store are not made anew for a test, so what the one before left is
  // removed here.
  await wipeLocalShop()
  await clearSession()
})
afterEach(() => vi.unstubAllGlobals())

const routes = () => seen.map(({ route }) => route)
/**
 * In the order access, refresh, onboarding: three nulls mean that no session is stored.
 */
const stored = async () => [await getToken(), await getRefreshToken(), await getOnboardingToken()]

/**
 * Makes a new session object on the same phone. It does not promise the status 'signedIn': the
 * sign-in is parked if somebody else's work waits there.
 */
async function signedIn(sub = 'asha', role = 'owner') {
  const { store: state, methods } = createSession()
  answers['POST /auth/login/password'] = tokensOf(sub, 'shop-1', role)
  await methods.signInWithPassword(' a@b.in ', 'secret')
  return { now: state.now, ...methods }
}

/** A change that only this phone has. */
async function workOffline() {
  // With no connection the post stays on the phone and counts as one `other` record. The phone is
  // left offline, so a test that needs the server next has to call `goOnline(true)`.
  goOnline(false)
  await api.post('/rentals', { item: 'tent' }, await newPress())
}

it('stores a session once the phone is the account’s own, and nothing of it after signing out', async () => {
  const session = await signedIn()
  expect(session.now().status).toBe('signedIn')
  // The spaces typed around the address are gone from the request.
  expect(seen[0]).toMatchObject({ body: { identifier: 'a@b.in', password: 'secret' } })
  expect(await stored()).toEqual([tokenOf('asha'), 'refresh-asha', null])
  expect(await session.signOut()).toEqual({ ok: true })
  expect(session.now().status).toBe('signedOut')
  // The goodbye still carries the access token, so the server has to be told before the stored
  // session is cleared.
  expect(seen.at(-1)).toMatchObject({
    route: 'POST /auth/logout',
    body: { refreshToken: 'refresh-asha' },
    bearer: `Bearer ${tokenOf('asha')}`,
  })
  expect(await stored()).toEqual([null, null, null])
})

it('keeps unsent work from being lost by a sign-out, unless its owner gives it up', async () => {
  const staff = await signedIn('ravi', 'staff')
  await workOffline()
  const refused = { ok: false, reachedServer: false, unsynced: { bills: 0, other: 1 } }
  // Staff may not discard, so the flag is passed over and the readiness check refuses. That comes
  // before the shell is taken down, which is why the status and the key have not moved.
  expect(await staff.signOut({ discard: true })).toMatchObject({ ...refused, canDiscard: false })
  expect(staff.now()).toMatchObject({ status: 'signedIn', sessionKey: 0 })
  await cache.write('kelmora-documents/bill.pdf', 'of a customer')
  // Ending a session, unlike signing out, does not ask about unsent work: the tokens and the
  // cached document go, and the record stays.
  await staff.endSession()
  expect(await stored()).toEqual([null, null, null])
  expect(await cache.exists('kelmora-documents/bill.pdf')).toBe(false)

  goOnline(true)
  // The same person comes back, this time as owner, and finds the one record still counted.
  const owner = await signedIn('ravi')
  goOnline(false)
  expect(await owner.signOut()).toMatchObject({ ...refused, canDiscard: true })
  expect(await owner.signOut({ discard: true })).toEqual({ ok: true })
})

it('lets nobody sell on while the owner’s unsent work is tried once more and given up', async () => {
  const owner = await signedIn()
  await workOffline()
  goOnline(true)
  let refuse: (answer: Response) => void = () => {}
  // Hands the resolver to the test, so that the sending hangs until `refuse` is called.
  answers['POST /rentals'] = () => new Promise((resolve) => (refuse = resolve))
  const leaving = owner.signOut({ discard: true })
  await until(() => expect(routes()).toContain('POST /rentals'))
  // An owner who discards skips the readiness check, so the shell is already down while the record
  // is being sent.
  expect(owner.now().status).toBe('loading')
  // The server's refusal does not hold up a sign-out that gives the work up.
  refuse(refusal(400, 'no'))
  expect([await leaving, owner.now().status]).toEqual([{ ok: true }, 'signedOut'])
})

it('parks a sign-in on a phone that holds somebody else’s work', async () => {
  const first = await signedIn('ravi')
  await workOffline()
  // A plain sign-out would be refused here because of the unsent record.
  await first.endSession()
  goOnline(true)

  const second = await signedIn('asha')
  expect(second.now().heldDevice).toMatchObject({
    held: { userId: 'ravi' },
    unsynced: { bills: 0, other: 1 },
  })
  // Nothing is stored while the sign-in is parked: its tokens are held in the state alone.
  expect([second.now().status, ...(await stored())]).toEqual(['loading', null, null, null])
  await second.keepHeldWork()
  // The parked session is ended with its own token, as there is no stored one to speak for it.
  expect(seen.at(-1)).toMatchObject({ bearer: `Bearer ${tokenOf('asha')}` })
  expect(second.now().heldDevice).toBeNull()

  // The work is still on the phone, so the same sign-in is parked again.
  await second.signInWithPassword('a', 'p')
  answers['GET /businesses/me'] = [{ id: 'shop-1', role: 'staff' }]
  expect(await second.ownsHeldShop()).toBe(false)
  await expect(second.discardHeldWork()).rejects.toThrow('Only the owner')
  answers['GET /businesses/me'] = [{ id: 'shop-1', role: 'owner' }]
  // Failing to record the discard on the server does not stop it: the work is given up and the
  // sign-in goes through.
  answers['POST /devices/unsent-discarded'] = refusal(500, 'broken')
  await second.discardHeldWork()
  expect(seen.find(({ route }) => route.endsWith('unsent-discarded'))?.body).toMatchObject({
    businessId: 'shop-1',
    fromUserId: 'ravi',
    other: 1,
  })
  expect([second.now().status, await getToken()]).toEqual(['signedIn', tokenOf('asha')])
})

it('lets the owner send what somebody made who has left, and anybody clear what has no shop', async () => {
  // Leaves one unsent record of `sub` behind, with nobody signed in and the phone online again.
  const leftBy = async (sub: string) => {
    const first = await signedIn(sub)
    await workOffline()
    await first.endSession()
    goOnline(true)
  }
  await leftBy('ravi')
  const owner = await signedIn('asha')
  answers['GET /businesses/me'] = [{ id: 'shop-1', role: 'owner' }]
  answers['GET /businesses/shop-1'] = { id: 'shop-1' }
  // Her own sign-in may have led to a shop that asks for less.
  answers['POST /businesses/switch'] = { nextStep: 'two_step_setup', twoStepToken: 't' }
  // The switch is answered with a challenge, so the members of the shop cannot be read yet.
  expect(await owner.heldWay()).toBe('step')
  await owner.passHeldStep()
  answers['POST /auth/login/two-step'] = tokensOf('asha')
  await owner.completeTwoStep('123456')
  // Passing the step does not let her in: the work is still somebody else's, so the new sign-in is
  // parked in its turn.
  expect(owner.now()).toMatchObject({ challenge: null, heldDevice: { held: { userId: 'ravi' } } })
  answers['POST /businesses/switch'] = tokensOf('asha')
  // While its maker is an active member the work is left to him; once he is inactive, the answer
  // turns to 'send'.
  answers['GET /businesses/team-members'] = [{ userId: 'ravi', isActive: true }]
  expect(await owner.heldWay()).toBeNull()
  answers['GET /businesses/team-members'] = [{ userId: 'ravi', isActive: false }]
  expect(await owner.heldWay()).toBe('send')
  // The record needs a server that accepts it, or `prepareSwitch` would find it unsent and refuse.
  answers['POST /rentals'] = {}
  await owner.sendHeldWork()
  expect(owner.now()).toMatchObject({ status: 'signedIn', heldDevice: null })
  expect((await owner.prepareSwitch()).ok).toBe(true)
  expect(routes()).toContain('POST /rentals')

  await leftBy('asha')
  // A 410 decides the matter before anybody asks who owns the shop, so a stranger to it may clear
  // the phone.
  answers['GET /businesses/shop-1'] = refusal(410, 'gone')
  const other = await signedIn('kiran')
  expect(await other.heldWay()).toBe('clear')
  await other.clearHeldWork()
  expect(other.now()).toMatchObject({ status: 'signedIn', heldDevice: null })
})

it('keeps a sale that was begun when the server ends the session, for its own person', async () => {
  const cart = JSON.stringify({
    lines: [{ key: 'a', productId: 'soap', qty: '2' }],
    customerId: null,
  })
  const kept = () => database.kv.get('ql.pos.cart.shop-1')
  const first = await signedIn('asha')
  await database.kv.set('ql.pos.cart.shop-1', cart)
  await first.endSession()
  // A second round by the same person shows that neither signing in nor the next ending removes
  // the cart.
  await (await signedIn('asha')).endSession()
  expect(await kept()).toBe(cart)
  // A cart is not unsent work, so it does not park the next person's sign-in; it is wiped instead.
  await signedIn('ravi')
  expect(await kept()).toBeNull()
})

it('takes a person with several shops to the one whose work waits on the phone', async () => {
  const first = await signedIn('asha')
  await workOffline()
  await first.endSession()
  goOnline(true)

  const { store: state, methods } = createSession()
  answers['POST /auth/login/password'] = tokensOf('asha', 'shop-2')
  // If the shop with the work cannot be entered, the sign-in fails rather than opening shop-2.
  answers['POST /businesses/switch'] = refusal(500, 'not now')
  await expect(methods.signInWithPassword('a', 'p')).rejects.toThrow('not now')
  // Answers with a token for whichever shop was asked for, so the stored token proves which one
  // that was.
  answers['POST /businesses/switch'] = ({ businessId }: { businessId: string }) =>
    tokensOf('asha', businessId)
  await methods.signInWithPassword('a', 'p')
  expect(state.now()).toMatchObject({ status: 'signedIn', heldDevice: null })
  expect(await getToken()).toBe(tokenOf('asha', 'shop-1'))
})

it('takes the owner of several shops to the one whose work waits, to send it', async () => {
  const first = await signedIn('ravi')
  await workOffline()
  await first.endSession()
  goOnline(true)

  const { store: state, methods } = createSession()
  answers['POST /auth/login/password'] = tokensOf('asha', 'shop-2')
  answers['GET /businesses/me'] = [{ id: 'shop-1', role: 'owner' }, { id: 'shop-2' }]
  answers['GET /businesses/shop-1'] = { id: 'shop-1' }
  answers['POST /businesses/switch'] = ({ businessId }: { businessId: string }) =>
    tokensOf('asha', businessId)
  answers['GET /businesses/team-members'] = [{ userId: 'ravi', isActive: false }]
  await methods.signInWithPassword('a', 'p')
  // Looking already switches to shop-1 and ends that session again; sending then switches a second
  // time for the session that is kept.
  expect(await methods.heldWay()).toBe('send')
  await methods.sendHeldWork()
  expect(state.now()).toMatchObject({ status: 'signedIn', heldDevice: null })
  expect(await getToken()).toBe(tokenOf('asha', 'shop-1'))
  // Taking the work over has not removed it: the record still waits to be sent.
  expect(await deviceUnsynced()).toEqual({ bills: 0, other: 1 })
})

it('asks on an empty phone which shop to open, and what that shop asks of who comes in', async () => {
  const { store: state, methods } = createSession()
  answers['POST /auth/login/password'] = tokensOf('asha', 'shop-2')
  answers['GET /businesses/me'] = [{ id: 'shop-2' }, { id: 'shop-1' }]
  await methods.signInWithPassword('a', 'p')
  expect(state.now()).toMatchObject({ status: 'loading', shopChoice: { shops: [{}, {}] } })
  expect(await stored()).toEqual([null, null, null])

  answers['POST /businesses/switch'] = { nextStep: 'two_step', twoStepToken: 't' }
  answers['POST /auth/login/two-step'] = tokensOf('asha', 'shop-1')
  await methods.chooseShop('shop-1')
  // The first session speaks for the switch and is not ended yet, since the step may still be
  // given up.
  expect(seen.at(-1)).toMatchObject({ bearer: `Bearer ${tokenOf('asha', 'shop-2')}` })
  expect(await getToken()).toBeNull()
  await methods.completeTwoStep('123456')
  expect(state.now()).toMatchObject({ status: 'signedIn', shopChoice: null, challenge: null })
  expect(await getToken()).toBe(tokenOf('asha', 'shop-1'))
  // The tokens whose sessions were ended on the server, in order.
  const goodbyes = () =>
    seen.flatMap((one) => (one.route === 'POST /auth/logout' ? one.bearer : []))
  expect(goodbyes()).toEqual([`Bearer ${tokenOf('asha', 'shop-2')}`])

  await methods.adoptBusinessSession({ nextStep: 'two_step', twoStepToken: 't' })
  // A challenge alone changes nothing for somebody signed in: the old shop stays open until the
  // code is accepted, and then the key goes from 0 to 1.
  expect(state.now()).toMatchObject({ status: 'signedIn', sessionKey: 0 })
  answers['POST /auth/login/two-step'] = tokensOf('asha', 'shop-2')
  await methods.completeTwoStep('123456')
  expect(state.now()).toMatchObject({ status: 'signedIn', sessionKey: 1, challenge: null })
  expect(await getToken()).toBe(tokenOf('asha', 'shop-2'))
  // The shop that was left no longer stands among her devices.
  await until(() => expect(goodbyes()[1]).toBe(`Bearer ${tokenOf('asha', 'shop-1')}`))
})

it('is signed out although the phone’s store fails, and stays so when a late renewal arrives', async () => {
  const session = await signedIn()
  let renew: (tokens: unknown) => void = () => {}
  answers['POST /auth/token/refresh'] = () => new Promise((resolve) => (renew = resolve))
  // The failure is caught at once and turned into its message, as the renewal is not awaited until
  // after the sign-out.
  const renewal = refreshSession().catch((error: Error) => error.message)
  await until(() => expect(routes()).toContain('POST /auth/token/refresh'))
  await session.signOut()
  // The server does renew, but the session it belonged to is gone, so the new tokens must not be
  // stored.
  renew(tokensOf('late'))
  expect(await renewal).toContain('Session expired')
  expect(await stored()).toEqual([null, null, null])

  const again = await signedIn()
  // Clearing the tokens now fails, and the remaining steps of leaving still have to run.
  const del = vi.spyOn(store, 'del').mockRejectedValue(new Error('keystore'))
  await again.endSession()
  del.mockRestore()
  expect(again.now().status).toBe('signedOut')
})

it('comes back to the old shop when another one cannot be entered', async () => {
  const session = await signedIn()
  await workOffline()
  // The phone is offline with one record waiting, so the switch is refused with the counts in its
  // message.
  await expect(session.adoptBusinessSession(tokensOf('asha', 'shop-2'))).rejects.toThrow(
    '1 other record',
  )
  // The key has moved on although the shop is the same, and the stored token is still the one of
  // shop-1.
  expect(session.now()).toMatchObject({ status: 'signedIn', sessionKey: 1 })
  expect(await getToken()).toBe(tokenOf('asha'))
})

it('reads what the server answers to a phone code', async () => {
  const { store: state, methods } = createSession()
  // Each call replaces the answer and sends a code with spaces around it.
  const verify = (reply: unknown) => {
    answers['POST /auth/otp/verify'] = reply
    return methods.verifyPhoneOtp('+919800000001', ' 123456 ')
  }
  expect(await verify({ verified: true, registrationToken: 'r' })).toEqual({
    registrationToken: 'r',
  })
  // A next step without its onboarding token is of no use, so it is told as a wrong code.
  await expect(verify({ nextStep: 'create_business' })).rejects.toThrow('did not match')
  expect(await verify({ nextStep: 'create_business', onboardingToken: 'o' })).toBe('done')
  expect([state.now().status, ...(await stored())]).toEqual(['needsBusiness', null, null, 'o'])
  expect(await verify({ tokens: tokensOf('asha') })).toBe('done')
  // The full session takes the place of the onboarding token.
  expect(await stored()).toEqual([tokenOf('asha'), 'refresh-asha', null])

  answers['POST /auth/otp/send'] = refusal(503, 'no provider')
  await expect(methods.sendPhoneOtp('+919800000001')).rejects.toThrow('not available yet')
  // Both refusals share status and code, so the text alone decides whether the server's own words
  // are shown.
  const sentence = 'We could not send the code, try again or use e-mail'
  answers['POST /auth/otp/send'] = refusal(503, sentence)
  await expect(methods.sendPhoneOtp('+919800000001')).rejects.toThrow(sentence)
})

it('lets nobody in before the recovery codes of a new second step are saved', async () => {
  const { store: state, methods } = createSession()
  // Without a challenge there is nothing that a code could answer.
  await expect(methods.completeTwoStep('123456')).rejects.toThrow('Sign in again.')
  answers['POST /auth/login/password'] = { nextStep: 'two_step_setup', twoStepToken: 't' }
  await methods.signInWithPassword('a', 'p')
  answers['POST /auth/login/two-step'] = { ...tokensOf('asha'), recoveryCodes: ['ab-cd'] }
  expect(await methods.completeTwoStep('12 34 56')).toEqual(['ab-cd'])
  expect(seen.at(-1)?.body).toEqual({ twoStepToken: 't', code: '123456' })
  // The codes are handed out while the challenge still stands and no token is stored;
  // `finishTwoStep` is what lets the person in.
  expect([state.now().challenge?.twoStepToken, await getToken()]).toEqual(['t', null])
  await methods.finishTwoStep()
  expect([state.now(), await getToken()]).toMatchObject([
    { status: 'signedIn', challenge: null },
    tokenOf('asha'),
  ])
})
