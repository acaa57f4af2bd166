/*
 * Checks how activityPhrase turns an event type and its detail into words, and how activityCsv
 * lays records out as a sheet. The table covers exact entries, entries decided by a detail, and
 * pattern matching, including near misses that must give null.
 */
import { expect, test } from 'vitest'
import { activityCsv, activityPhrase } from './activityWords'

// TEAM_ROLE_TEMPLATE_CREATED has to hit its exact entry: by pattern, its “role” would read
// “changed a role”.
test.each([
  ['PAYMENT_UPDATED', 'cancelled', 'cancelled a payment'],
  ['payment.updated', null, 'edited a payment'],
  ['backup.created', 'scheduled', 'took the scheduled backup'],
  ['TEAM_INVITATION_RESENT', null, 'sent an invitation again'],
  ['team.invitation.role', null, 'changed a role'],
  ['MEMBER_ACCESS_REMOVED', null, 'changed what someone can do'],
  ['member.deactivated', null, 'removed a member'],
  // A parcel from a pile, or a receipt from a trip.
  ['REMOVE_CREATED', null, null],
  ['TEAM_ROLE_TEMPLATE_CREATED', null, 'made a template'],
  ['LOGIN', null, 'signed in'],
  ['SIGNED_OUT', null, null],
  ['CONSIGNMENT_NOTE_CREATED', null, null],
  ['ACCESSORY_UPDATED', null, null],
])('%s (%s) reads “%s”', (type, detail, phrase) => {
  expect(activityPhrase(type, detail)).toBe(phrase)
})

test('the sheet of the log runs no formula, and each row has its five cells', () => {
  const at = '2026-12-22T06:00:00.000Z'
  // The empty summary falls back to the type. The second record has no actor, so the callback gets
  // undefined, and its missing role still keeps its comma.
  const records = [
    { type: 'INVOICE_ISSUED', summary: '', occurredAt: at, actorUserId: 'u1', role: 'staff' },
    { type: 'X', summary: '=1+1, "x"', occurredAt: at, targetEmail: 'a@b.in' },
  ]
  expect(activityCsv(records, (id) => (id ? 'Asha' : 'System'))).toBe(
    [
      'When (UTC),What,Who,About,Role',
      `${at},INVOICE_ISSUED,Asha,,staff`,
      `${at},"'=1+1, ""x""",System,a@b.in,`,
      '',
    ].join('\n'),
  )
})
