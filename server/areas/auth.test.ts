/*
 * Runs the sign-in, team, device and business-opening rules through a test server built from
 * AREAS, with a few tests calling the core functions directly on the same database. A test starts
 * with a fresh set-up and then works through its steps in order, since later expectations rest on
 * what earlier calls spent, changed or signed out. Time stands still unless a test moves
 * clock.now, and this is how tokens, waits and app codes run out. Codes and tokens that would go
 * to a person are read back from the messages caught by the outbox.
 */
import { expect, test } from 'vitest'
import { issueTicket } from '../core/signIn/tickets'
import { saveTrustSettings } from '../core/settings/trust'
import { deliverGoogleTokens } from '../demo/googleTokens'
import { confirmedReason } from '../core/settings/confirmed'
import {
  giveNumber,
  type NumberSeries,
  type OfflineLine,
  takeOfflineNumber,
  USUAL_FORMAT,
} from '../core/documents/numbers'
import { eraseBusiness } from '../core/farewell/erase'
import { invite } from '../core/team/invitations'
import { setOutbox } from '../core/alerts/outbox'
import type { Business } from '../core/business/business'
import { businessOfTrade, seedShop } from '../demo/seedShop'
import { OWNER, PASSWORD } from '../demo/signIn'
import { testShop } from '../demo/testShop'
import type { Refusal } from '../frame/refusal'
import { Shop } from '../frame/shop'
import { testServer } from '../frame/testServer'
import { codeAt, stepOf } from '../core/signIn/authenticator'
import { AREAS } from './table'

/**
 * As a type argument this is erased at run time and checks nothing. A reply that asks for a second
 * step has no accessToken, and the last test relies on finding it undefined.
 */
interface Tokens {
  accessToken: string
  refreshToken: string
}

test('a session can be renewed again when the answer was lost, until the new token is used', async () => {
  const { database, send, clock } = testServer(AREAS)
  seedShop(database, 'kirana')
  const signIn = (identifier: string, password: string) =>
    send<Tokens>('POST /auth/login/password', { identifier, password })
  const renew = (refreshToken: string) => send<Tokens>('POST /auth/token/refresh', { refreshToken })
  const me = async ({ accessToken }: Tokens) =>
    (await send('GET /auth/me', undefined, { Authorization: `Bearer ${accessToken}` })).status

  expect((await signIn(OWNER.email, 'wrong')).status).toBe(401)
  // The leading zero, the hyphen and the space must not matter: this spelling and the next one
  // sign in with the same ten digits and the same password.
  expect((await signIn('098000-00001', PASSWORD)).status).toBe(200)
  const first = (await signIn('98000 00001', PASSWORD)).data
  // 61 minutes is past the life of the access token, so the next call gets 401 while the refresh
  // token from the same sign-in still works.
  clock.now += 61 * 60 * 1000
  expect(await me(first)).toBe(401)

  // This answer is thrown away, as if it had not reached the device. The next line sends the same
  // refresh token again and must still get a working pair.
  await renew(first.refreshToken)
  const second = (await renew(first.refreshToken)).data
  expect(await me(second)).toBe(200)
  // Using the second refresh token shows that the device received it. That ends the leeway for the
  // first, which is refused from here on.
  const third = (await renew(second.refreshToken)).data
  expect((await renew(first.refreshToken)).status).toBe(401)

  // Logging out sends the refresh token alone, yet the access token that came with it must stop
  // working too, well before its time is up.
  await send('POST /auth/logout', { refreshToken: third.refreshToken })
  expect([await me(third), (await renew(third.refreshToken)).status]).toEqual([401, 401])
})

/** A demo shop whose owner signs in, and what would have gone out by e-mail and SMS. */
function demo() {
  const server = testServer(AREAS)
  const shop = seedShop(server.database, 'kirana')
  const sent: string[] = []
  // Messages are kept as "recipient: text", in the order sent. The readers below depend on that
  // shape: lastCode splits at the colon, and other tests take the last word of a line.
  setOutbox((to, text) => sent.push(`${to}: ${text}`))
  // The recipient is cut off first, because a phone number would match as well: from
  // "+919812345678: ..." the pattern would take 919812. What follows a second ": " in the text is
  // not searched, and with no code found the result is an empty string.
  const lastCode = () => /\d{6}/.exec(sent.at(-1)?.split(': ')[1] ?? '')?.[0] ?? ''
  const signIn = async () =>
    (
      await server.send<Tokens & { twoStepToken: string; nextStep?: string }>(
        'POST /auth/login/password',
        { identifier: OWNER.email, password: PASSWORD },
      )
    ).data
  // Takes the token first and gives back a sender for that session. The caller's headers are
  // spread last, so they add to the Authorization header and could replace it.
  const as = (token: string) => (route: string, body?: unknown, headers?: Record<string, string>) =>
    server.send(route, body, { Authorization: `Bearer ${token}`, ...headers })
  return { ...server, shop, sent, lastCode, signIn, as }
}

test('a code lets in once, and guessing it ends in a wait', async () => {
  const { send, clock, lastCode, sent } = demo()
  const to = { channel: 'email', email: OWNER.email, purpose: 'login' }
  const verify = (code: string) =>
    send<{ tokens: Tokens }>('POST /auth/otp/verify', { ...to, code })
  await send('POST /auth/otp/send', to)
  const code = lastCode()
  expect((await verify(code)).data.tokens.accessToken).toBeTruthy()
  expect((await verify(code)).status).toBe(401)
  await send('POST /auth/otp/send', to)
  // The guess must differ from the real code, which may itself be 000000. Otherwise the test would
  // fail by chance.
  const wrong = lastCode() === '000000' ? '111111' : '000000'
  // After four wrong tries even the right code is turned away. The wait does not use the code up:
  // 61 seconds later the same one lets in.
  for (let tries = 0; tries < 4; tries++) await verify(wrong)
  expect((await verify(lastCode())).error).toBe('Too many wrong tries. Try again in 1 minute.')
  clock.now += 61_000
  expect((await verify(lastCode())).status).toBe(200)
  // An address without an account gets no login code. Comparing the count of messages before and
  // after shows that nothing went out.
  const before = sent.length
  await send('POST /auth/otp/send', { ...to, email: 'nobody@demo.shop' })
  expect(sent).toHaveLength(before)
})

test('a new number makes an account without a business, whose email lets nobody in until it is verified', async () => {
  const { send, lastCode, database, sent } = demo()
  const to = { channel: 'phone', phone: '+919812345678', purpose: 'login' }
  await send('POST /auth/otp/send', to)
  // For a number that no account has, verifying the code gives a registrationToken instead of a
  // session. It stands for the proven phone number in the register calls below.
  const { registrationToken } = (
    await send<{ registrationToken: string }>('POST /auth/otp/verify', { ...to, code: lastCode() })
  ).data
  const account = { registrationToken, name: 'Lata', email: 'somebody.new@demo.shop' }
  // Eight characters are too few for a password. The refusal leaves the registration token usable,
  // as the next call succeeds with it.
  expect((await send('POST /auth/register', { ...account, password: 'tooshort' })).status).toBe(400)
  const made = await send('POST /auth/register', { ...account, password: 'long enough 1' })
  expect(made.data).toMatchObject({ nextStep: 'create_business' })
  // Only the e-mail address differs from the account just made. The token still stands for the
  // same phone number, which now belongs to somebody.
  const other = { ...account, email: 'lata@demo.shop', password: 'long enough 1' }
  expect((await send('POST /auth/register', other)).details).toMatchObject({ code: 'PHONE_TAKEN' })
  // The address was merely typed in at registration. Whoever holds the mailbox may be somebody
  // else, so neither a mailed code nor a Google sign-in for that address may open the account.
  const mail = { channel: 'email', email: account.email, purpose: 'login' }
  await send('POST /auth/otp/send', mail)
  const byMail = await send('POST /auth/otp/verify', { ...mail, code: lastCode() })
  expect(byMail.details).toMatchObject({ code: 'EMAIL_UNVERIFIED_ACCOUNT' })
  deliverGoogleTokens(database)
  // The last two messages hold one Google token each as their last word, first the owner's and
  // then the newcomer's. The order matters, as the two are expected to fare differently.
  const [ownersToken, newToken] = sent.slice(-2).map((line) => line.split(' ').at(-1))
  const google = (idToken?: string) => send('POST /auth/login/google', { idToken })
  expect((await google(newToken)).details).toMatchObject({ code: 'EMAIL_UNVERIFIED_ACCOUNT' })
  expect((await google(ownersToken)).data).toHaveProperty('accessToken')
  expect((await google('made up')).status).toBe(401)
})

test('an invitation makes its person a member of the shop, once', async () => {
  const { send, database, shop, sent, as, signIn } = demo()
  deliverGoogleTokens(database)
  // The last token delivered belongs to a person without an account, so Google sign-in answers
  // with an onboardingToken rather than a session.
  const idToken = sent.at(-1)?.split(' ').at(-1)
  const { onboardingToken } = (
    await send<{ onboardingToken: string }>('POST /auth/login/google', { idToken })
  ).data
  const invitation = { business_id: shop.id, role: 'staff' as const }
  // The capitals are deliberate: the invitation must still be matched to the person whose Google
  // address is in small letters.
  const token = invite(database, { ...invitation, email: 'Somebody.New@demo.shop' })
  const others = invite(database, { ...invitation, email: 'else@demo.shop' })
  const accept = (given: string, bearer = onboardingToken) =>
    as(bearer)('POST /auth/team-invitations/accept', { token: given })

  expect((await send('POST /auth/team-invitations/preview', { token })).data).toMatchObject({
    role: 'staff',
    business: { legalName: expect.any(String) },
  })
  // The two calls run one after the other, and neither may spend its invitation: one is addressed
  // to somebody else (403), the other comes with a bearer token that does not exist (401).
  expect([(await accept(others)).status, (await accept(token, 'made up')).status]).toEqual([
    403, 401,
  ])
  const { accessToken } = (await accept(token)).data as unknown as Tokens
  expect((await as(accessToken)('GET /businesses/me')).data).toMatchObject([{ role: 'staff' }])
  // The answer may have been lost on its way; for anybody else the invitation is spent.
  expect((await accept(token)).data).toHaveProperty('accessToken')
  // The owner is signed in properly but is not the person who accepted, so the spent invitation is
  // answered as not found.
  expect((await accept(token, (await signIn()).accessToken)).status).toBe(404)
  // Membership as staff is real but limited: the new member can list businesses, yet reporting
  // discarded bills of a device is forbidden.
  const lost = { businessId: shop.id, deviceId: 'mob-1', bills: 1, other: 0 }
  expect((await as(accessToken)('POST /devices/unsent-discarded', lost)).status).toBe(403)
})

test('two-step login takes an app code or a recovery code, each once', async () => {
  const { send, clock, signIn, as } = demo()
  const owner = as((await signIn()).accessToken)
  const { secret } = (await owner('POST /auth/two-step/setup', {})).data as { secret: string }
  // The code is worked out from the test clock, not from real time, so it stays the same until
  // clock.now moves into another step of 30 seconds.
  const appCode = () => codeAt(secret, stepOf(clock.now))
  const { recoveryCodes } = (await owner('POST /auth/two-step/enable', { code: appCode() }))
    .data as { recoveryCodes: string[] }

  const secondStep = async (code?: string) => {
    // Signing in again for each try gives a fresh twoStepToken, so a refusal is due to the code
    // and not to a used token.
    const { twoStepToken } = await signIn()
    return (await send('POST /auth/login/two-step', { twoStepToken, code })).status
  }
  // Enabling two-step has already used up the code of this time step. Moving on by 30 seconds
  // gives a new code, which is accepted.
  expect(await secondStep(appCode())).toBe(401)
  clock.now += 30_000
  expect(await secondStep(appCode())).toBe(200)
  expect([await secondStep(recoveryCodes[0]), await secondStep(recoveryCodes[0])]).toEqual([
    200, 401,
  ])
  // As people read it off their paper.
  for (const [at, between] of [' ', ''].entries()) {
    // The hyphen is replaced by a space in the code at index 1 and left out in the one at index 2.
    // Index 0 is skipped because it was spent above.
    expect(await secondStep(recoveryCodes[at + 1]?.replace('-', between))).toBe(200)
  }
  // Three recovery codes have been spent, at indexes 0, 1 and 2, so five left means that eight
  // were handed out.
  expect((await owner('GET /auth/two-step')).data).toMatchObject({
    enabled: true,
    recoveryCodesLeft: 5,
  })
  await owner('POST /auth/two-step/disable', { password: PASSWORD })
  expect((await signIn()).accessToken).toBeTruthy()

  await owner('PUT /trust/settings', { requireOwnerTwoStep: true })
  const { nextStep, twoStepToken } = await signIn()
  expect(nextStep).toBe('two_step_setup')
  // Nobody is signed in yet at this point, so the set-up is asked for with the twoStepToken and
  // not with an access token.
  const setup = await send<{ secret: string }>('POST /auth/login/two-step/setup', { twoStepToken })
  const code = codeAt(setup.data.secret, stepOf(clock.now))
  // One call finishes both jobs: the first right code confirms the new secret and opens the
  // session. The recovery codes have to come in this same reply.
  const reply = await send('POST /auth/login/two-step', { twoStepToken, code })
  expect(reply.data).toMatchObject({
    accessToken: expect.any(String),
    recoveryCodes: expect.any(Array),
  })
})

test('a PIN is guessed a few times only, and replaced by who knows it or has just signed in', async () => {
  const { clock, signIn, as } = demo()
  const owner = as((await signIn()).accessToken)
  // The calls are awaited one at a time, because what a call may do depends on the PIN that the
  // one before it left behind.
  const statuses = async (...calls: [string, unknown][]) => {
    const found: number[] = []
    for (const [route, body] of calls) found.push((await owner(route, body)).status)
    return found
  }
  // 409 means that there is no PIN to check against yet, as distinct from the 403 for a wrong one.
  expect(await statuses(['POST /auth/step-up/pin', { pin: '4826' }])).toEqual([409])
  // A wrong currentPin is refused even right after signing in, while leaving it out is accepted
  // because the sign-in is still recent. The PIN is then 4827, which the step-up confirms.
  expect(
    await statuses(
      ['PUT /auth/app-lock', { pin: '4826' }],
      ['PUT /auth/app-lock', { pin: '4827', currentPin: '1111' }],
      ['PUT /auth/app-lock', { pin: '4827' }],
      ['POST /auth/step-up/pin', { pin: '4827' }],
    ),
  ).toEqual([200, 403, 200, 200])
  // Eleven minutes on, the sign-in no longer counts as recent, so a change without the current PIN
  // is refused and 4827 stays in force.
  clock.now += 11 * 60_000
  expect(await statuses(['PUT /auth/app-lock', { pin: '4828' }])).toEqual([403])
  // Five wrong tries lock the PIN, so the sixth call gets 429 although it carries the right one.
  for (let tries = 0; tries < 5; tries++) await owner('POST /auth/app-lock/verify', { pin: '1111' })
  const locked = await owner('POST /auth/app-lock/verify', { pin: '4827' })
  expect([locked.status, locked.details?.['code']]).toEqual([429, 'PIN_LOCKED'])
})

test('a finished bill changes when the shop’s rules are met', async () => {
  const { shop, database } = demo()
  // Calls the check directly, without a request. It gives back the reason, or null when none was
  // needed, and on a refusal the two flags that tell what is still missing. Headers are looked up
  // by exact spelling here.
  const refusalOf = (
    change: 'edit' | 'cancel' | 'delete',
    headers: Record<string, string> = {},
  ) => {
    const user = { id: 'staff-1', name: 'Ravi', role: 'staff' as const }
    try {
      return confirmedReason({ shop, user, header: (name) => headers[name] }, change)
    } catch (error) {
      const { needReason, needPin } = (error as Refusal).details
      return { needReason, needPin }
    }
  }
  expect(refusalOf('edit')).toBeNull()
  saveTrustSettings(shop, { requireEditReason: true, requirePinToEdit: true })
  // The two settings reach differently far: a reason is asked for an edit alone, the PIN for an
  // edit and a deletion, and cancelling needs neither.
  expect(refusalOf('edit')).toEqual({ needReason: true, needPin: true })
  expect(refusalOf('delete')).toEqual({ needReason: false, needPin: true })
  expect(refusalOf('cancel')).toBeNull()
  // A header cannot carry Devanagari letters as they are, so the reason travels percent-encoded
  // and must come back decoded.
  const reason = { 'X-Edit-Reason': encodeURIComponent('ग़लत दाम') }
  const token = issueTicket(database, 'stepUp', 'staff-1', 5)
  expect(refusalOf('edit', { ...reason, 'X-Step-Up': token })).toBe('ग़लत दाम')
  // A step-up ticket counts for the user it was issued to. This one is genuine but belongs to
  // staff-2, so staff-1 is still asked for the PIN.
  const others = issueTicket(database, 'stepUp', 'staff-2', 5)
  expect(refusalOf('edit', { ...reason, 'X-Step-Up': others })).toMatchObject({ needPin: true })
})

test('a new password signs out every device', async () => {
  const { signIn, as } = demo()
  // Two separate sessions of the same person: the password is changed in the first, and the second
  // must stop working although its token has not run out.
  const [here, there] = [await signIn(), await signIn()]
  const change = (currentPassword: string) =>
    as(here.accessToken)('POST /auth/change-password', {
      currentPassword,
      newPassword: 'new pass 1',
    })
  expect((await change('wrong')).error).toBe('Current password is incorrect.')
  expect((await change(PASSWORD)).status).toBe(200)
  expect((await as(there.accessToken)('GET /auth/me')).status).toBe(401)
})

test('a forgotten password is replaced with a code by e-mail', async () => {
  const { send, signIn, as, lastCode } = demo()
  const owner = as((await signIn()).accessToken)
  // The mailed code takes the place of currentPassword, so somebody who is still signed in can
  // change a password they no longer know.
  const change = (code: string) =>
    owner('POST /auth/change-password', { code, newPassword: 'new pass 1' })
  await owner('POST /auth/email/verify/send', {})
  // A wrong guess is refused without using up the real code, which works on the next line.
  expect((await change(lastCode() === '000000' ? '111111' : '000000')).status).toBe(401)
  expect((await change(lastCode())).status).toBe(200)
  const anew = { identifier: OWNER.email, password: 'new pass 1' }
  expect((await send('POST /auth/login/password', anew)).data).toHaveProperty('accessToken')
})

/** What every new business says, whatever it sells. */
const REGISTERED = {
  stateCode: '24',
  gstin: '24AAKFS4821M1ZW',
  registrationType: 'regular',
  tosAccepted: true,
  privacyAccepted: true,
  ageConfirmed: true,
  aiProcessingConsent: true,
  marketingConsent: false,
}

// Amounts are in paise, with the underscore set before the last two digits. In the first row the
// tax is inside the price: 3 × 35.00 = 105.00. In the second it comes on top: 2 × 580.00 =
// 1160.00, and 5% more makes 1218.00. The parts row shows rounding to whole rupees: 420.00 with
// 18% is 495.60, billed as 496.00.
test.each([
  { trade: 'kirana', sections: ['general', 'sweets'], paise: 35_00, quantity: 3, total: 105_00 },
  {
    trade: 'kirana',
    sections: ['general', 'wholesale'],
    paise: 580_00,
    quantity: 2,
    total: 1218_00,
  },
  { trade: 'pharmacy', sections: ['general'], paise: 84_00, total: 84_00 },
  { trade: 'pharmacy', sections: ['wholesale'], paise: 82_00, quantity: 10, total: 861_00 },
  { trade: 'retail', sections: ['building'], paise: 640_00, gst: 18, quantity: 10, total: 7552_00 },
  { trade: 'clinic', sections: [], paise: 1150_00, gst: 18, total: 1150_00 },
  { trade: 'automobile', sections: ['parts', 'workshop'], paise: 420_00, gst: 18, total: 496_00 },
  { trade: 'restaurant', sections: ['general'], paise: 40_00, total: 42_00 },
  // Without GST nothing is in the price, and what a shop sends must not say so.
  { trade: 'kirana', sections: ['sweets'], gstin: null, paise: 35_00, total: 35_00, says: false },
  {
    trade: 'pharmacy',
    sections: ['wholesale'],
    gstin: null,
    paise: 84_00,
    total: 84_00,
    says: true,
  },
])(
  'a new shop sells at the MRP, or says its prices before GST: $trade $sections',
  async ({ trade, sections, gstin = REGISTERED.gstin, paise, gst = 5, quantity = 1, ...then }) => {
    // A row with gstin null keeps it, since a default fills in for undefined alone. The spread
    // that makes the shop unregistered has to come after REGISTERED, or its GSTIN would win.
    const { signIn, as } = demo()
    const opened = await as((await signIn()).accessToken)('POST /businesses', {
      legalName: 'Lata and Sons',
      industryType: trade,
      tradeSections: sections,
      ...REGISTERED,
      ...(!gstin && { gstin: '', registrationType: 'unregistered' }),
    })
    // Opening a business answers with tokens of its own. The goods, the contact and the bill are
    // sent with these, so that they belong to the new shop and not to the seeded one.
    const owner = as((opened.data as unknown as Tokens).accessToken)
    // The rate is sent in hundredths of a percent: 5 becomes 500 and 18 becomes 1800.
    const item = { name: 'Goods', hsnCode: '3926', defaultGstRateBps: gst * 100 }
    const { id: productId } = (await owner('POST /products', { ...item, sellingPricePaise: paise }))
      .data
    const { id: contactId } = (await owner('POST /contacts', { displayName: 'Kiran' })).data
    const invoiceDate = '2026-12-22T06:00:00.000Z'
    // As every till takes it for its lines.
    const { priceIncludesTaxDefault: priceIncludesTax } = (await owner('GET /business-preferences'))
      .data as unknown as { priceIncludesTaxDefault: boolean }
    // The line repeats the shop's own default on whether prices include tax, so the total is right
    // only if that default suits the trade and its sections.
    const lines = [{ productId, quantity: String(quantity), priceIncludesTax }]
    const bill = await owner('POST /invoices', { contactId, invoiceDate, lines })
    expect(bill.data).toMatchObject({ totalPaise: then.total })
    // Only the rows without GST state what the default should be; for the others the total is the
    // check.
    if (then.says !== undefined) expect(priceIncludesTax).toBe(then.says)
  },
)

test('a new account makes its first business once, and the shop can bill at once', async () => {
  const { send, lastCode, as } = demo()
  const to = { channel: 'email', email: 'New@demo.shop', purpose: 'signup' }
  await send('POST /auth/otp/send', to)
  const { registrationToken } = (
    await send<{ registrationToken: string }>('POST /auth/otp/verify', { ...to, code: lastCode() })
  ).data
  const account = { registrationToken, name: 'Lata', password: 'long enough 1' }
  const register = (email: string) =>
    send<{ onboardingToken: string }>('POST /auth/register', { ...account, email })
  // The token was earned with a code sent to another address, so it cannot register this one. The
  // proven address passes below although its first letter is now small.
  expect((await register('else@demo.shop')).status).toBe(409)
  await register('new@demo.shop')
  // Registering a second time with the same token must succeed, as for an answer that was lost,
  // and the test carries on with the token from that second reply.
  const again = as((await register('new@demo.shop')).data.onboardingToken)

  const shop = {
    legalName: 'Lata Roadlines',
    industryType: 'transport',
    noticeVersion: '2.0',
    ...REGISTERED,
    gstin: '24AADFP6120C1ZV',
  }
  const make = (body: object, key: string) =>
    again('POST /businesses', body, { 'Idempotency-Key': key })
  // In turn: the age is not confirmed; the last character of the GSTIN, its check character, is
  // wrong; and a regular registration comes without a GSTIN, as undefined is dropped from JSON.
  const refused = [
    { ...shop, ageConfirmed: false },
    { ...shop, gstin: '24AAKFS4821M1ZX' },
    { ...shop, gstin: undefined },
  ]
  for (const body of refused) expect((await make(body, 'a')).status).toBe(400)
  const made = (await make(shop, 'b')).data as unknown as Tokens & { id: string }
  // The same Idempotency-Key returns the business already made. A new key counts as a new request,
  // and that is refused because the account has its first business.
  expect((await make(shop, 'b')).data).toMatchObject({ id: made.id })
  expect((await make(shop, 'c')).status).toBe(409)

  const owner = as(made.accessToken)
  // An older application showed an older notice: its person is asked again.
  expect((await owner('GET /consent')).data).toMatchObject({
    state: expect.arrayContaining([
      expect.objectContaining({ code: 'TOS', noticeVersion: '2.0', restatementNeeded: true }),
    ]),
  })
  // Zero is a real answer and must come back as 0 below, not as a missing value.
  await owner(`PATCH /businesses/${made.id}`, { ownLorries: 0 })
  await owner('PATCH /module-registry/business/gst-compliance', { isEnabled: false })
  expect((await owner('GET /businesses/me')).data).toMatchObject([
    {
      role: 'owner',
      ownLorries: 0,
      hiddenModules: ['loyalty', 'gst', 'gstCompliance', 'einvoice'],
    },
  ])
  const phone = { 'X-Device-Id': 'mob-1' }
  const registered = await owner(
    'POST /devices/register',
    { deviceId: 'mob-1', platform: 'android' },
    phone,
  )
  expect(registered.data).toMatchObject({ offlineLine: { series: 'INVM1', nextNumber: 1 } })
  const { id: contactId } = (await owner('POST /contacts', { displayName: 'Kiran' })).data
  const { id: productId } = (
    await owner('POST /products', {
      name: 'Rope',
      hsnCode: '5607',
      sellingPricePaise: 100_00,
      defaultGstRateBps: 1800,
    })
  ).data
  const { id: billId } = (
    await owner('POST /invoices', {
      contactId,
      invoiceDate: '2026-12-22T06:00:00.000Z',
      lines: [{ productId, quantity: '1' }],
    })
  ).data
  // The number is given on issuing. 26-27 is the financial year from April to March in which the
  // bill's date of December 2026 falls.
  expect((await owner(`POST /invoices/${String(billId)}/issue`, {})).data).toMatchObject({
    invoiceNumber: 'INV/26-27/0001',
  })
})

test('no two shops of one GSTIN give a bill the same number', async () => {
  const { shop, owner, send } = testShop('retail')
  const { gstin } = businessOfTrade('retail')
  const open = async (registered: object) => {
    const business = { legalName: 'Mehta, Station Road', industryType: 'retail', ...REGISTERED }
    const { data } = await send<Tokens & { id: string }>('POST /businesses', {
      ...business,
      ...registered,
    })
    const ask = (route: string, body: object) =>
      send(route, body, { Authorization: `Bearer ${data.accessToken}` })
    // Gives two ways into the new shop: ask sends requests as its owner, and opened works on the
    // same database directly, so that numbers can be taken without making whole bills.
    return { ask, opened: new Shop(shop.db, data.id) }
  }
  const billIn = (where: Shop) =>
    giveNumber(where, { documentType: 'invoice', id: where.id, date: '2026-12-22' })
  const deviceOf = async (ask: typeof owner.send, deviceId: string) => {
    const registered = { deviceId, platform: 'AND' }
    const { data } = await ask<{ offlineLine: OfflineLine }>('POST /devices/register', registered)
    return data.offlineLine.series
  }

  const second = await open({ gstin })
  // Without a GSTIN this shop shares no numbering with the others, so its till may have the series
  // INVM1 just like the first shop's.
  const later = await open({ gstin: undefined, registrationType: 'unregistered' })
  const laterTill = () => deviceOf(later.ask as typeof owner.send, 'till')
  expect([await deviceOf(owner.send, 'till'), await laterTill()]).toEqual(['INVM1', 'INVM1'])
  // From here three shops share one GSTIN, and the third must get numbers of its own although it
  // was opened without it.
  await later.ask(`PATCH /businesses/${later.opened.id}`, { gstin })
  expect([shop, second.opened, later.opened].map(billIn)).toEqual([
    'INV/26-27/0001',
    'INV2/26-27/0001',
    'INV3/26-27/0001',
  ])
  // The second shop is made to write its numbers as the first.
  const alike = second.opened.records<NumberSeries>('numberSeries')
  const { id } = alike.first({ documentType: 'invoice' })!
  alike.change(id, { numberFormat: USUAL_FORMAT })
  // With the same format, a shop has to step over numbers the other has used. The second shop goes
  // from 0001 to 0002, the first finds 0002 taken and gets 0003, and the second then finds 0003
  // taken and gets 0004.
  expect([second.opened, shop, second.opened].map(billIn)).toEqual([
    'INV/26-27/0002',
    'INV/26-27/0003',
    'INV/26-27/0004',
  ])
  // The second shop's till gets INVM3 before the third shop is asked again, so INVM2 was already
  // set aside for the third.
  expect(await deviceOf(second.ask as typeof owner.send, 'till')).toBe('INVM3')
  expect(await laterTill()).toBe('INVM2')
  // Printed before the shops came under one GSTIN, a bill keeps its number, whenever it arrives.
  const till = new Shop(shop.db, later.opened.id, { device: 'till', userId: owner.id })
  // One bill has the till's present series and the other the series from before the GSTIN was
  // shared. Both are accepted as printed, even though INVM1 is now the first shop's.
  for (const [id, number] of [
    ['a', 'INVM2/26/0001'],
    ['b', 'INVM1/26/0001'],
  ] as const) {
    const bill = { documentType: 'invoice', id, date: '2026-12-22' } as const
    expect(takeOfflineNumber(till, bill, { sequence: 1, number })).toBe(number)
  }

  // What a shop that is gone by now has printed is with the tax office.
  eraseBusiness(second.opened, (name) => name)
  eraseBusiness(later.opened, (name) => name)
  // The erased shops had used INV2 and INV3, and the tills INVM2 and INVM3. A new shop under the
  // GSTIN must go on to 4 rather than fill the gap.
  const again = await open({ gstin })
  expect(billIn(again.opened)).toBe('INV4/26-27/0001')
  expect(await deviceOf(again.ask as typeof owner.send, 'till')).toBe('INVM4')
})

test('a lost phone is out of every shop that its owner runs, and comes back by a new sign-in alone', async () => {
  const { database, clock, owner, shop, send } = testShop()
  const [second, others] = ['shop-2', 'shop-3'].map((id) => {
    const made = new Shop(database, id)
    made.records<Business>('business').add(businessOfTrade('kirana'), id)
    return made
  })
  const join = (where: Shop | undefined, role: string) =>
    where!.run(
      'INSERT INTO members (business_id, user_id, role) VALUES (:business, :user, :role)',
      { user: owner.id, role },
    )
  // The difference in role is the point of the test: signing the phone out reaches the shops this
  // person owns, but not the one where they are staff.
  join(second, 'owner')
  join(others, 'staff')

  // Builds headers, unlike the helper of the same name in demo. The device is whatever the caller
  // claims, which lets a request pose as another phone.
  const as = ({ accessToken }: Tokens, device = 'lost') => ({
    Authorization: `Bearer ${accessToken}`,
    'X-Device-Id': device,
  })
  const opens = async (tokens: Tokens) =>
    (await send('GET /products', undefined, as(tokens))).status
  const go = (from: Tokens, businessId: string, device?: string) =>
    send<Tokens>('POST /businesses/switch', { businessId }, as(from, device))
  const first = owner.signIn('lost')
  const device = { deviceId: 'lost', platform: 'AND' }
  const { data: lost } = await send<{ id: string }>('POST /devices/register', device, as(first))
  const inSecond = (await go(first, 'shop-2')).data
  const inOthers = (await go(first, 'shop-3')).data
  // The clock moves a minute before the sign-out and another after it, so the old tokens and the
  // later sign-in do not share its moment.
  clock.now += 60_000
  await owner.send(`POST /devices/${lost.id}/sign-out`, {}, { 'X-Device-Id': 'phone-1' })
  clock.now += 60_000

  expect([await opens(first), await opens(inSecond), await opens(inOthers)]).toEqual([
    401, 401, 200,
  ])
  // A request may call itself another phone, and take a way round.
  const round = (await go(inOthers, 'shop-3', 'new')).data
  for (const from of [inOthers, round]) {
    for (const id of [shop.id, 'shop-2']) expect((await go(from, id, 'new')).status).toBe(401)
  }
  // The device name is the same as before; what lets it in is a sign-in made after the sign-out.
  const again = owner.signIn('lost')
  expect([await opens(again), (await go(again, 'shop-2')).status]).toEqual([200, 200])
})

test('who has several shops goes from one to the other, and each asks what its own sign-in asks', async () => {
  const { database, shop, clock, signIn, as, send } = demo()
  const first = await signIn()
  const { id: userId } = database.row<{ id: string }>('SELECT id FROM users WHERE email = :email', {
    email: OWNER.email,
  })!
  for (const [id, role] of [
    ['stationer', 'owner'],
    ['chemist', 'staff'],
  ] as const) {
    const other = new Shop(database, id)
    other.records<Business>('business').add(businessOfTrade('kirana'), id)
    other.run(
      'INSERT INTO members (business_id, user_id, role) VALUES (:business, :userId, :role)',
      { userId, role },
    )
    // Both shops ask two-step login of their owners. The same person is owner in one and staff in
    // the other, so only the first may ask it of them.
    saveTrustSettings(other, { requireOwnerTwoStep: true })
  }
  const shops = async ({ accessToken }: Tokens) =>
    ((await as(accessToken)('GET /businesses/me')).data as unknown as { id: string }[]).map(
      ({ id }) => id,
    )
  const go = async ({ accessToken }: Tokens, businessId: string) =>
    (await as(accessToken)('POST /businesses/switch', { businessId })).data as unknown as Tokens & {
      nextStep?: string
      twoStepToken: string
    }

  // The staff of a shop that asks only its owners for it need none.
  const inChemist = await go(first, 'chemist')
  expect((await shops(inChemist))[0]).toBe('chemist')
  // The next sign-in starts in the shop that was used last, here the chemist. Logging out of it
  // leaves the first session usable, as the switch below shows.
  await send('POST /auth/logout', { refreshToken: inChemist.refreshToken })
  const second = await signIn()
  expect((await shops(second))[0]).toBe('chemist')

  const { nextStep, twoStepToken, accessToken } = await go(first, 'stationer')
  expect([nextStep, accessToken]).toEqual(['two_step_setup', undefined])
  const { secret } = (
    await send<{ secret: string }>('POST /auth/login/two-step/setup', { twoStepToken })
  ).data
  // The secret is shared by the sign-ins, but a code works once per time step. A second pass
  // therefore needs the clock moved on by 30 seconds first.
  const pass = (token: string) =>
    send<Tokens>('POST /auth/login/two-step', {
      twoStepToken: token,
      code: codeAt(secret, stepOf(clock.now)),
    })
  const inStationers = (await pass(twoStepToken)).data
  expect((await shops(inStationers))[0]).toBe('stationer')
  // Passed once, it counts for the whole sign-in; an older one has yet to pass it, and replaces nothing.
  const backInFirst = await go(inStationers, shop.id)
  expect(await go(backInFirst, 'stationer')).toHaveProperty('accessToken')
  const older = await go(second, 'stationer')
  expect(older.nextStep).toBe('two_step')
  // A half-finished sign-in may not set up a new secret once there is one; otherwise the password
  // alone would be enough to replace the second step.
  expect((await send('POST /auth/login/two-step/setup', older)).status).toBe(401)
  clock.now += 30_000
  expect((await pass(older.twoStepToken)).data).toHaveProperty('accessToken')
  // Turning two-step off also takes away what this sign-in had passed, so the stationer's asks for
  // a new set-up instead of letting it through.
  await as(backInFirst.accessToken)('POST /auth/two-step/disable', { password: PASSWORD })
  expect(await go(backInFirst, 'stationer')).toMatchObject({ nextStep: 'two_step_setup' })
  // Who was there last and wants another shop today need not set it up to be asked which.
  expect((await shops(second))[0]).toBe('stationer')
  expect(await shops(await signIn())).toHaveLength(3)
})
