/*
 * Checks the rules of a sync pass as plain calls, with no set-up of a database or a server. The
 * cases follow a record both ways: what is still sent of a local one, and what a pulled one may do
 * to the copy held here. After that come the change of scope, which decides what is read anew, and
 * the words in which a refusal is shown.
 */
import { expect, it } from 'vitest'
import { decide, invoiceState, pushOp, serverTime } from './decisions'
import { itemValues, isUsable } from './pulledItem'
import { decideScope, PULL_STREAMS } from './pullScope'
import { humanBillError, humanSyncError } from './refusalWords'

// A record that was made and deleted before the server gave it an id is skipped, since the server
// has nothing to delete.
it.each([
  [{ serverId: null, deleted: false, pendingOp: null }, 'create'],
  [{ serverId: null, deleted: true, pendingOp: null }, 'skip'],
  [{ serverId: 's', deleted: false, pendingOp: 'update' }, 'patch'],
  [{ serverId: 's', deleted: false, pendingOp: 'restore' }, 'restore'],
  [{ serverId: 's', deleted: true, pendingOp: 'delete' }, 'delete'],
  // Deleted on a screen that had read it before the server had it.
  [{ serverId: 's', deleted: true, pendingOp: null }, 'delete'],
])('the server hears what it does not know of %o: %s', (record, op) => {
  expect(pushOp(record)).toBe(op)
})

it('writes a pulled record only over what was sent, and makes only what can be used', () => {
  const mine = { clean: false }
  const sent = { clean: true }
  // The results stand in the order of the calls. An unsent copy wins even over an active record,
  // while a sent one is updated even by an inactive record. PAID counts as active, but only ISSUED
  // is usable, so no new bill is made from it.
  expect([
    decide(mine, { isActive: true }),
    decide(sent, { isActive: false }),
    decide(null, { isActive: false }),
    decide(null, { isActive: true, usable: false }),
    decide(null, invoiceState('ISSUED')),
    decide(null, invoiceState('CANCELLED')),
    decide(null, invoiceState('PAID')),
  ]).toEqual(['keep-local', 'update', 'ignore', 'ignore', 'create', 'ignore', 'ignore'])
})

it('takes in what has no code but a price, and an exempt item, which has no slabs', () => {
  const rum = { id: 'r', name: 'Rum', sellingPricePaise: 90_000, isLiquor: true }
  expect([isUsable(rum), isUsable({ ...rum, sellingPricePaise: null })]).toEqual([true, false])
  // The exemption wins over the default rate of 500, and the empty slabs are stored as the text
  // 'null', not as a null.
  const salt = { id: 's', isGstExempt: true, defaultGstRateBps: 500, gstRateSlabs: [] }
  expect(itemValues(salt, null, true)).toMatchObject({ gst_rate_bps: 0, gst_rate_slabs: 'null' })
  // The epoch parses to 0 and "soon" to NaN; both are falsy, so both become null.
  expect([serverTime('1970-01-01T00:00:00.000Z'), serverTime('soon')]).toEqual([null, null])
})

it('starts anew when a person may see other records than before', () => {
  const all = { key: 'all', streams: PULL_STREAMS, recordScope: 'ALL' }
  const own = { key: 'own', streams: PULL_STREAMS.slice(0, 4), recordScope: 'OWN' }
  // With no key stored, the last argument alone decides here between adopting the scope and
  // starting anew with nothing to drop.
  expect(decideScope(null, all, true)).toEqual({ action: 'adopt' })
  expect(decideScope('all', null, false)).toEqual({ action: 'keep' })
  expect(decideScope(null, all, false)).toEqual({ action: 'reset', drop: [] })
  // Streams that the narrower scope still reads are dropped too, because rows read under ALL may
  // lie outside OWN.
  expect(decideScope('all', own, false)).toEqual({
    action: 'reset',
    drop: PULL_STREAMS.filter((stream) => stream !== 'products'),
  })
})

it('says in the words of a shop why something was refused', () => {
  const expired = 'BATCH_EXPIRED_NO_OVERRIDE: EXPIRED batch: Crocin B12. Provide a reason'
  expect(humanSyncError(expired)).toMatch(/expiry date — Crocin B12\. It has not been billed\./)
  expect(humanSyncError('BATCH_EXPIRED_NO_OVERRIDE')).toMatch(/expiry date\. It has not/)
  expect(humanSyncError('No batch with available stock for "Crocin" in "Main"')).toMatch(
    /^"Crocin" is tracked by batch/,
  )
  expect(humanSyncError('Needs the pharmacy MODULE to be active')).toMatch(/^This medicine/)
  expect(humanSyncError(' Something else ')).toBe('Something else')
  expect(humanBillError('Batch B12 has only 3 PCS in stock')).toMatch(/— B12 has 3 PCS left of/)
  expect(humanBillError('1 debit note(s) raised against it')).toMatch(/^A return has already/)
  expect(humanBillError(' Something else ')).toBe(' Something else ')
  const sold = '"Soap" has only 15 still in stock, so this bill cannot be withdrawn'
  // The first text is not in English, so the advice has to be found through the second.
  expect(humanBillError('સાબુના ફક્ત 15 છે', sold)).toMatch(/Send back what is left instead/)
})
