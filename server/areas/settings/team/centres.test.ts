/*
 * Drives the compliance and security centres through their routes, in a test shop whose clock is
 * moved by hand. The first test follows a privacy request from raising to resolving, the second
 * the history of consent answers, and the third the security log together with who may read it.
 * Steps within a test build on each other: scores, counts and the order of log lines depend on all
 * that was sent before, so an extra call in the middle can change what is expected later.
 */
import { expect, test } from 'vitest'
import type {
  CentreFoundation,
  ComplianceRequest,
  SecurityLogEntry,
} from '#/settings/team/centres/client'
import { testShop } from '#server/demo/testShop'
import { hashPassword } from '#server/frame/hashes'

/**
 * In milliseconds, as the clock counts: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000

/**
 * Turns the list of evidence into one object by key, so that a test can compare all the values at
 * once, whatever their order.
 */
const valuesOf = ({ evidence }: CentreFoundation) =>
  Object.fromEntries(evidence.map(({ key, value }) => [key, value]))

test('everybody may ask, the owner answers, and what waits too long locks the centre', async () => {
  const { shop, join, clock, owner } = testShop()
  const raise = 'POST /compliance-centre/requests'
  const asked = { type: 'data-deletion', subject: 'Farida wants her number deleted' }
  const viewer = join(shop, 'viewer')
  await viewer.send(raise, asked)
  // The answer got lost, and the button was pressed again.
  await viewer.send(raise, { ...asked, subject: ` ${asked.subject} ` })
  // Four characters as sent, but two once the spaces are trimmed, which is below the minimum of
  // three. A check of the untrimmed text would let it through.
  expect((await viewer.send(raise, { ...asked, subject: ' ab ' })).status).toBe(400)
  expect((await viewer.send('GET /compliance-centre/requests')).status).toBe(403)

  const list = async (who = owner) =>
    (await who.send<ComplianceRequest[]>('GET /compliance-centre/requests')).data
  // Three sends came before this, yet one request is expected: the repeat differed only in outer
  // spaces, and the short one was refused. An empty rest proves that no second one was stored.
  const [request, ...others] = await list()
  expect([request, others]).toMatchObject([
    { ...asked, status: 'open', requestedByRole: 'viewer' },
    [],
  ])

  // Only the owner agrees. The viewer is left out on purpose, to be named among the blockers
  // later.
  await owner.send('PUT /consent', { purposeCode: 'PRIVACY', granted: true })
  const look = async (who = owner) =>
    (await who.send<CentreFoundation>('GET /compliance-centre/foundation')).data
  // Half for the request that waits, half for one of two who agreed, and both were seen today.
  expect(await look()).toMatchObject({ readinessScore: 66, status: 'partial' })
  // One day past the 90 that the blockers speak of, so the request and the viewer's last visit
  // both cross the limit in one step.
  clock.now += 91 * DAY
  const later = join(shop)
  const locked = await look(later)
  // The waiting request now earns nothing, and one of two people has agreed and one of two was
  // seen lately. That is 0 + ½ + ½ out of 3, hence 33.
  expect(locked).toMatchObject({ status: 'locked', readinessScore: 33 })
  expect(locked.blockers).toEqual([
    'Requests that have waited longer than the law allows, 90 days: 1.',
    'Have not agreed to the privacy notice yet, under Menu, Settings, My Account, Privacy: user-viewer-shop-1.',
    'Not seen for 90 days, but can still open the shop: user-viewer-shop-1.',
  ])

  const move = `PATCH /compliance-centre/requests/${request?.id}`
  await later.send(move, { status: 'in-review' })
  await later.send(move, { status: 'resolved', comment: 'Deleted' })
  // Resolving again is accepted but changes nothing: the list below still holds the first comment.
  // Going back to in-review is a conflict instead.
  await later.send(move, { status: 'resolved', comment: 'Pressed twice' })
  expect((await later.send(move, { status: 'in-review' })).status).toBe(409)
  expect(await list(later)).toMatchObject([{ status: 'resolved', comment: 'Deleted' }])
})

test('every answer to a notice is kept, with its time and the notice', async () => {
  const { owner, clock } = testShop()
  // The clock moves a minute before each answer, so the two get different times, 06:01 and 06:02.
  // Both must be in the export, although the second takes back the first.
  for (const granted of [true, false]) {
    clock.now += 60_000
    await owner.send('PUT /consent', { purposeCode: 'MARKETING', granted })
  }
  const { data } = await owner.send('GET /compliance-centre/evidence-export')
  expect(data).toMatchObject({
    consents: [
      {
        name: owner.id,
        code: 'MARKETING',
        answers: [
          { granted: true, noticeVersion: '2.1', at: expect.stringContaining('T06:01') },
          { granted: false, noticeVersion: '2.1', at: expect.stringContaining('T06:02') },
        ],
      },
    ],
  })
})

test('the security log tells of wrong passwords, changed rights and copies that were taken', async () => {
  const { shop, join, send, owner, make, app } = testShop()
  const meena = join(shop, 'staff', 'meena')
  // Gives her an address and a password directly in the table, so that she can be the target of
  // password sign-ins. It is stored hashed.
  shop.db.run('UPDATE users SET email = :email, password = :password WHERE id = :id', {
    id: meena.id,
    email: 'meena@shop.example',
    password: hashPassword('right-one-7'),
  })
  const signIn = (password: string) =>
    send('POST /auth/login/password', { identifier: 'meena@shop.example', password })
  await signIn('wrong')
  const look = async () =>
    (await owner.send<CentreFoundation>('GET /security-centre/foundation')).data
  expect(await look()).toMatchObject({ status: 'partial' })
  // With the one above, this makes ten wrong tries. The first four are logged as wrong, the fifth
  // as the lock-out, and the other five leave no line, so the evidence counts 5 refused and not
  // 10.
  for (let press = 0; press < 9; press += 1) await signIn('wrong')

  await app.request('/api/v1/accounting/tally-export?part=masters', {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  await make('/data/exports', { entity: 'contacts', format: 'csv' })
  await make('/backups', {})
  const access = { preset: 'cashier', role: 'staff', boxes: ['billing.write', 'security.read'] }
  await owner.send(`PUT /businesses/team-members/${meena.id}/access`, access)
  const { data: log } = await owner.send<SecurityLogEntry[]>('GET /security-centre/logs')
  const told = log.map(({ severity, summary, actor, subject }) => [
    severity,
    summary,
    actor,
    subject,
  ])
  // Newest first, so the list reads backwards from the change of rights to the wrong tries. The
  // nine lines are four deeds, one lock-out and four wrong passwords.
  expect(told.slice(0, 9)).toEqual([
    ['warn', 'Rights changed', owner.id, meena.id],
    ['info', 'Took a backup', owner.id, undefined],
    ['warn', 'Took a copy of the shop’s data', owner.id, undefined],
    ['warn', 'Took a copy of the shop’s data', owner.id, 'Tally'],
    // Whoever guesses on has to wait, and fills nothing.
    ['critical', 'Locked out after many wrong tries', meena.id, undefined],
    ...Array.from({ length: 4 }, () => ['warn', 'Wrong password or code', meena.id, undefined]),
  ])
  const foundation = await look()
  expect(foundation.status).toBe('locked')
  // Compared exactly, so a new piece of evidence has to be added here as well. The three copies
  // are the Tally file, the contacts export and the backup.
  expect(valuesOf(foundation)).toEqual({
    twoStep: '0/1',
    refused: 5,
    seen: '2/2',
    download: 1,
    people: 1,
    copies: 3,
  })

  // Her role is staff, and the box security.read given above is what lets her in. Limiting her to
  // her own records then closes all three routes, though that box was not taken away.
  expect((await meena.send('GET /security-centre/logs')).status).toBe(200)
  await owner.send(`PUT /businesses/team-members/${meena.id}/record-scope`, {
    recordScope: 'OWN',
    billAnyCustomer: false,
  })
  for (const part of ['foundation', 'logs', 'evidence-export']) {
    expect((await meena.send(`GET /security-centre/${part}`)).status).toBe(403)
  }
  const { data: evidence } = await owner.send<{ log: unknown[]; people: object[] }>(
    'GET /security-centre/evidence-export',
  )
  expect(evidence).toMatchObject({
    people: [{}, { boxes: expect.arrayContaining(['billing.write']) }],
  })
})
