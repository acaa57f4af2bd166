/*
 * Checks the lock's rules as plain functions, with no screen, storage or network behind them. The
 * PIN hash is rebuilt here by hand with Node's crypto and compared with what the rules make, so a
 * change in byte order or rounds shows at once. Time is handed in as a number or a UTC text, which
 * keeps each result the same on every run. The records are spread from one base, so a case names
 * just the fields it turns on.
 */
import { createHash } from 'node:crypto'
import { expect, it } from 'vitest'
import { LOCKED_OUT_RECORD, type AppLockRecord } from './AppLockRecord'
import { afterFailure, afterQuietMiss, afterSuccess, quietAllowed } from './lockout'
import { isObviousPin } from './pin'
import { type Digest, fromHex, hashPin, toHex, verifyPin } from './pinHash'
import { planSync } from './planSync'
import { countdown, serverWait } from './waitTexts'

const sha256: Digest = async (bytes) => new Uint8Array(createHash('sha256').update(bytes).digest())
const salt = fromHex('000102030405060708090a0b0c0d0e0f')
/**
 * A record that holds a PIN and asks for no new sign-in; the cases below start from it.
 */
const open: AppLockRecord = { ...LOCKED_OUT_RECORD, reauth: false, hash: 'held' }

it('refuses the PINs that a thief tries first', () => {
  const obvious = '1111 890123 1098 1212 121212 123123 2580 2001'.split(' ')
  const fine = '4826 12121 25804 730915 111 1111111 12a4'.split(' ')
  // Filtering for the exceptions makes a failure print the very PINs that were judged wrongly.
  expect(obvious.filter((pin) => !isObviousPin(pin))).toEqual([])
  expect(fine.filter(isObviousPin)).toEqual([])
})

it('hashes a PIN as stored records have it, and verifies with a record’s own parameters', async () => {
  const seed = Buffer.concat([salt, Buffer.from('4826')])
  const first = createHash('sha256').update(seed).digest()
  // The salt has 16 bytes and the PIN 4, so the seed has 20. Filling a block of 24 takes the whole
  // seed and then its first 4 bytes again.
  const filled = Buffer.concat([seed, seed]).subarray(0, 24)
  const second = createHash('sha256').update(first).update(filled).digest()
  expect(await hashPin('4826', salt, sha256, 0)).toBe(first.toString('hex'))
  expect(await hashPin('4826', salt, sha256, 1, 24)).toBe(second.toString('hex'))

  const record = { ...open, salt: toHex(salt), rounds: 1, block: 24, hash: second.toString('hex') }
  const tries = ['4826', '4827', '482', '4826 '].map((pin) => verifyPin(pin, record, sha256))
  expect(await Promise.all(tries)).toEqual([true, false, false, false])
  // A record without a hash refuses even the right PIN.
  expect(await verifyPin('4826', { ...record, hash: null }, sha256)).toBe(false)
})

it('makes each wrong entry dearer, and forgets the PIN at the tenth', () => {
  const waits: number[] = []
  let record = open
  for (let entry = 1; entry <= 9; entry++) {
    record = afterFailure(record, 1000)
    // The clock stands at 1000, so a lock until 31000 is a wait of 30 seconds. A zero is kept as
    // it is, since it means no lock and would otherwise come out as -1.
    waits.push(record.lockedUntil && (record.lockedUntil - 1000) / 1000)
  }
  expect(waits).toEqual([0, 0, 0, 0, 30, 60, 300, 900, 3600])
  expect(afterSuccess(record)).toMatchObject({ fails: 0, lockedUntil: 0, hash: 'held' })
  // The record already carries nine failures, so this is the tenth: the hash goes, and no wait is
  // left beside the demand to sign in.
  expect(afterFailure(record, 1000)).toMatchObject({ hash: null, reauth: true, lockedUntil: 0 })
  expect(quietAllowed(afterQuietMiss({ ...open, quiet: 9 }))).toBe(false)
})

/**
 * Texts of this form sort as their moments do, which the planner's comparisons rely on.
 */
const [early, late] = ['2026-12-22T06:00:00.000Z', '2026-12-22T07:00:00.000Z']
const synced = { ...open, synced: true, updatedAt: early }

// The order of the questions matters: the first row would be clearOff by its moments, but a record
// that awaits a new sign-in is answered before they are looked at.
it.each([
  ['none', LOCKED_OUT_RECORD, early, { updatedAt: late }],
  ['clearOff', null, early, { updatedAt: late }],
  ['delete', open, late, { updatedAt: early }],
  ['delete', null, early, null],
  ['verify', null, null, { updatedAt: early }],
  ['none', null, null, null],
  ['dropLocal', synced, null, null],
  ['none', synced, null, { updatedAt: early }],
  ['stale', synced, null, { updatedAt: late }],
  ['stale', open, null, { updatedAt: early }],
  ['put', { ...open, updatedAt: late }, null, { updatedAt: early }],
  ['put', open, null, null],
] as const)('plans %s', (plan, local, off, server) => {
  expect(planSync(local, off, server)).toBe(plan)
})

it('says how long to wait', () => {
  // Part of a second counts as a whole one, so 1 ms reads 0:01, and an hour stays 60 minutes.
  expect([-5, 1, 30_000, 61_000, 3_600_000].map(countdown)).toEqual([
    '0:00',
    '0:01',
    '0:30',
    '1:01',
    '60:00',
  ])
  expect(serverWait('Try again in 2 hours.')).toEqual({ n: 2, unit: 'hour' })
  expect([serverWait('in 12345 minutes'), serverWait('later'), serverWait(null)]).toEqual([
    null,
    null,
    null,
  ])
})
