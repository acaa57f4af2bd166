/*
 * Pins the wording of reminders and send runs, and which placeholders a rule may not contain.
 */
import { expect, it } from 'vitest'
import { badPlaceholders } from './placeholders'
import { reminderLine, sendRunSummary } from './reminderWords'

it('finds every word of a rule that nothing would fill, once', () => {
  // `{party}` passes as a known message variable. `{Party}` is not even matched, because single
  // braces take only lower-case letters and underscores. The order is that of first appearance.
  expect(
    badPlaceholders('{{customerName}} {{nobody}} {party} {who} {{nobody}} {{ }} {Party}'),
  ).toEqual(['{{nobody}}', '{who}', '{{ }}'])
})

it.each([
  ['SENT', 'opted_out', 'Sent'],
  ['CANCELLED', 'opted_out', 'Cancelled — will not be sent'],
  ['QUEUED', 'quota_hit', 'Not sent — quota hit'],
  ['QUEUED', null, 'Waiting — not sent yet'],
  ['SKIPPED', null, 'Skipped'],
] as const)('a reminder that is %s with %s reads %s', (status, skipReason, line) => {
  expect(reminderLine({ status, skipReason })).toBe(line)
})

it('sums up a run by its reasons, and says when there was nothing to send', () => {
  expect(sendRunSummary({ checked: 0, sent: 0, notSent: { opted_out: 1 } })).toBe(
    'Nothing was due to send.',
  )
  expect(sendRunSummary({ checked: 3, sent: 1, notSent: { quiet_hours: 2 } })).toBe(
    '1 of 3 sent.\n2 × Not sent — quiet hours',
  )
})
