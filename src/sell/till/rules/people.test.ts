/*
 * Checks what each role may do at the counter, and which new PINs are turned down.
 */
import { expect, test } from 'vitest'
import { pinProblem } from './pinProblem'
import { POS_ACTIONS, roleCan } from './roleCan'

test('a role does what its row says, and a stranger nothing while anybody has a PIN', () => {
  expect(POS_ACTIONS).toHaveLength(21)
  expect(['admin', 'manager', 'cashier', 'floor'].map((role) => roleCan(role, 'void'))).toEqual([
    'yes',
    'yes',
    'pin',
    'no',
  ])
  expect(roleCan('floor', 'editItemPrice')).toBe('pin')
  expect([roleCan(null, 'approveCount', true), roleCan('owner', 'sell')]).toEqual(['yes', 'no'])
  // 'toString' is inherited by plain objects, so a careless lookup would find something there.
  expect([roleCan('admin', 'launch'), roleCan('admin', 'toString')]).toEqual(['no', 'no'])
})

// Managers and admins need six digits, others four to six. '12a' fails on its letter before its
// length, and '8901' is a run because 0 follows 9.
test.each([
  ['7309', 'cashier', null],
  ['730915', 'manager', null],
  ['7309', 'manager', 'LENGTH'],
  ['', 'cashier', 'LENGTH'],
  ['7309156', 'cashier', 'LENGTH'],
  ['12a', 'admin', 'DIGITS'],
  ['4444', 'cashier', 'TOO_SIMPLE'],
  ['8901', 'cashier', 'TOO_SIMPLE'],
  ['1098', 'floor', 'TOO_SIMPLE'],
  ['727272', 'cashier', 'TOO_SIMPLE'],
  ['718718', 'admin', 'TOO_SIMPLE'],
  ['2580', 'cashier', 'TOO_SIMPLE'],
])('the new PIN %s of a %s: %s', (pin, role, problem) => {
  expect(pinProblem(pin, role)).toBe(problem)
})
