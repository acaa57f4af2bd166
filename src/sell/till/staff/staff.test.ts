/*
 * Tests the staff rules of the till without drawing a screen: PIN derivation and checking, the
 * count of wrong tries, who may approve, and when the counter locks. The derivation is held
 * against Node's own PBKDF2 and against a record made by the server's hashing code, so phone and
 * server cannot drift apart unnoticed. Times are passed in as plain numbers, so no test waits for
 * a real clock.
 */
import { pbkdf2Sync } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { hashPin } from '#server/frame/hashes'
import { approvers, idleLock, lockOn, needsManager } from './approvals'
import { cleanStaff } from './cleanStaff'
import { pbkdf2Hex } from './pbkdf2'
import { afterTry, lockedMs, noTries, type PinTries } from './pinTries'
import { verifyPin } from './verifyPin'

test('a PIN is checked against the record that the server made of it', async () => {
  const record = hashPin('730915')
  expect(await verifyPin('730915', record)).toBe(true)
  // The hash is lowered before it is compared, so a record in upper-case hex still matches.
  expect(await verifyPin('730915', { ...record, hash: record.hash.toUpperCase() })).toBe(true)
  expect(await verifyPin('730914', record)).toBe(false)
})

// The salts differ in how many 64-byte blocks they fill: with 4 counter bytes and at least 9 of
// padding, 1 and 16 bytes need one block, 55 need two (68 bytes) and 200 need four (213). The
// count of 1501 also takes the derivation through a pause.
test.each([
  ['1234', '00', 1],
  ['482600', 'a1'.repeat(16), 2],
  ['9999', 'Fe'.repeat(55), 1501],
  ['0', '7b'.repeat(200), 3],
])('derives %s with a salt of %s as every other implementation does', async (pin, salt, count) => {
  const standard = pbkdf2Sync(pin, Buffer.from(salt, 'hex'), count, 32, 'sha256').toString('hex')
  expect(await pbkdf2Hex(pin, salt, count)).toBe(standard)
})

test('a long check lets the screen answer in between', async () => {
  const pauses = vi.spyOn(globalThis, 'setTimeout')
  // The first iteration is done before the loop, so 1500 iterations end at round 1499, and the
  // pause at round 1500 needs one more.
  await pbkdf2Hex('1234', '00', 1500)
  expect(pauses).not.toHaveBeenCalled()
  await pbkdf2Hex('1234', '00', 1501)
  expect(pauses).toHaveBeenCalledOnce()
  pauses.mockRestore()
})

test('no damaged record and no other text counts as a PIN', async () => {
  const salt = 'a1'
  const record = { algo: '', salt, hash: await pbkdf2Hex('1234', salt, 1), iterations: 1 }
  // This hash is the right one for three digits, so only the rule of four to six digits can refuse
  // it.
  const hash = await pbkdf2Hex('123', salt, 1)
  expect(await verifyPin('1234', record)).toBe(true)
  expect(await verifyPin('123', { ...record, hash })).toBe(false)
  // Each of these must fail the checks ahead of the derivation; NaN fails because no comparison
  // with it is true.
  for (const damage of [
    { salt: '' },
    { salt: 'a' },
    { salt: 'xy' },
    { hash: record.hash.slice(1) },
    { iterations: 0 },
    { iterations: 1_000_001 },
    { iterations: Number.NaN },
  ]) {
    expect(await verifyPin('1234', { ...record, ...damage })).toBe(false)
  }
})

test('five wrong PINs lock a person for half a minute', () => {
  let tries: PinTries | undefined
  for (let i = 0; i < 4; i++) tries = afterTry(tries, false, 1000)
  expect(tries).toEqual({ fails: 4, until: 0 })
  expect(afterTry(tries, true, 1000)).toEqual(noTries)
  // The fifth miss at 1000 sets the lock to end at 31,000 and starts the count over at 0.
  tries = afterTry(tries, false, 1000)
  expect([tries.fails, lockedMs(tries, 1000), lockedMs(tries, 40_000)]).toEqual([0, 30_000, 0])
  const clockSetBack = -86_400_000
  // Seen from a day earlier, the lock would last over 86 million ms, which is past the hour that
  // is believed.
  expect(lockedMs(tries, clockSetBack)).toBe(0)
  expect(afterTry(tries, false, 40_000).fails).toBe(1)
})

test('managers with a PIN approve, whoever else is on the list', () => {
  const pin = { salt: 'a1', hash: 'b2', iterations: 1 }
  const staff = cleanStaff([
    { id: 'a', name: 'Asha', posRole: 'admin', pin },
    { id: 'r', name: 'Ravi', posRole: 'manager', pin },
    { id: 'o', name: 'Om', posRole: 'manager', pin, isActive: false },
    { id: 'n', name: 'Nita', posRole: 'manager', pin: { ...pin, iterations: '1' } },
    { id: 'm', name: 'Meena', posRole: 'waiter', pin },
    { id: 5, name: 'Nobody' },
    null,
  ])
  // The two entries without a usable id or record are dropped, and the unknown role of waiter
  // becomes cashier.
  expect(staff.map(({ posRole }) => posRole).join()).toBe('admin,manager,manager,manager,cashier')
  const who = (action: string) => approvers(staff, action).map(({ name }) => name)
  expect([who('void'), who('approveCount'), who('launch')]).toEqual([
    ['Asha', 'Ravi'],
    ['Asha'],
    [],
  ])
  // The slice holds Om, who is inactive, and Nita, whose iterations are text: neither is enough to
  // lock the till.
  expect([lockOn(null), lockOn(staff), lockOn(staff.slice(2, 4)), cleanStaff('none')]).toEqual([
    false,
    true,
    false,
    [],
  ])
})

test('the rules say when a manager is asked and when the counter locks itself', () => {
  const rules = {
    managerPinFor: ['void' as const, 'discountOverCap' as const],
    discountCapBps: 1000,
  }
  expect([needsManager('void', rules), needsManager('refund', rules)]).toEqual([true, false])
  // A discount of exactly the cap passes; one basis point more asks for a manager.
  expect([1000, 1001].map((bps) => needsManager('discountOverCap', rules, bps))).toEqual([
    false,
    true,
  ])
  const idle = (autoLockSeconds: number, ms: number) => idleLock({ autoLockSeconds }, ms)
  // Zero seconds switches the lock off, however long the till is idle.
  expect([idle(0, 9e9), idle(30, 29_999), idle(30, 30_000)]).toEqual([false, false, true])
})
