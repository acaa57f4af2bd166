/*
 * Pins down the sign-in rules as tables of input and expected result, mostly at the edges where a
 * rule flips. The functions under test are pure apart from the delivery watch, which gets a fake
 * sleep so that no real time passes. Row order matters only within the watch test, where one mock
 * is used twice.
 */
import { expect, it, vi } from 'vitest'
import { parseOtpDelivery, watchOtpDelivery } from './codeDelivery'
import { deepLinkInvite, inviteTokenFrom } from './inviteLinks'
import { newPasswordError } from './newPasswordError'
import { looksLikePhone, toE164 } from './phoneNumber'
import { sessionKind } from './signedInDevice'
import { spreadCode } from './spreadCode'
import { tidyCode } from './tidyCode'

// '9198000000' has ten digits: taking 91 as the country code would leave only eight, so the whole
// is read as the number. With a plus, seven to fifteen digits pass and the first may not be 0, so
// six digits, sixteen digits and a leading 0 give null.
it.each([
  ['98000 00001', '+919800000001'],
  ['098000-00001', '+919800000001'],
  ['919800000001', '+919800000001'],
  ['9198000000', '+919198000000'],
  ['5800000001', null],
  ['915800000001', null],
  ['980000001', null],
  [' +44 (20) 7946-0958', '+442079460958'],
  ['+123456', null],
  ['+1234567', '+1234567'],
  ['+1234567890123456', null],
  ['+0123456789', null],
])('reads the number %s', (typed, number) => expect(toE164(typed)).toBe(number))

it('takes no address for a number', () => {
  expect([looksLikePhone('9800000001@x.in'), looksLikePhone('9800000001')]).toEqual([false, true])
})

/**
 * Exactly 20 characters, the shortest length accepted, so `token.slice(1)` with 19 falls just
 * below it.
 */
const token = 'abcdefghij0123456789'
// The web address without a path has an empty last segment, which is too short; the host name is
// not taken instead, though it is long enough. `%2B` decodes to a plus, while the lone `%` cannot
// be decoded and leaves the text as it stands.
it.each([
  [token, token],
  [token.slice(1), null],
  [`${token} x`, null],
  [`https://shop.example/join/${token}/?from=mail`, token],
  ['https://a-very-long-shop-name.example', null],
  [`https://shop.example/?from=mail&invite=${token}#end`, token],
  [`orvanta://invite?token=${token}%2B`, `${token}+`],
  [`x?token=${token}%`, `${token}%`],
])('finds the invitation in %s', (pasted, found) => expect(inviteTokenFrom(pasted)).toBe(found))

// The token ending in a full stop would pass as pasted text, but a deep link allows only word
// characters and hyphens. The 65 letters are one over the upper limit of 64.
it.each([
  [`ORVANTA://Invite?token=${token}`, token],
  [`orvanta://invite#invite=${token}`, token],
  [`orvanta://invite/${token}`, null],
  [`orvanta://invited?token=${token}`, null],
  [`orvanta://invite?token=${token}.`, null],
  [`orvanta://invite?token=${'a'.repeat(65)}`, null],
  [`https://shop.example/?token=${token}`, null],
])('takes %s as a deep link or not', (url, found) => expect(deepLinkInvite(url)).toBe(found))

// A rejected check counts as pending, so the failing mock is asked all six default times and the
// watch itself does not reject.
it('watches a code until something is known, or nobody asks any more', async () => {
  const sleep = async () => {}
  const failing = vi.fn(() => Promise.reject(new Error('offline')))
  expect(await watchOtpDelivery(failing, { sleep })).toBe('pending')
  expect(failing).toHaveBeenCalledTimes(6)
  const states = ['pending', 'failed', 'delivered'] as const
  // The mock counts the running call too, so the first call reads index 0, 'pending', and the
  // second index 1, 'failed'. The watch stops there and 'delivered' is not reached.
  const check = vi.fn(async () => states[check.mock.calls.length - 1] ?? 'pending')
  expect(await watchOtpDelivery(check, { sleep })).toBe('failed')
  // Clearing the count lets the last check prove that a cancelled watch asks nothing: it looks at
  // `cancelled` after the sleep and before the check.
  check.mockClear()
  expect(await watchOtpDelivery(check, { sleep, cancelled: () => true })).toBe('pending')
  expect(check).not.toHaveBeenCalled()
  expect([parseOtpDelivery(undefined), parseOtpDelivery({ state: 'queued' })]).toEqual([
    'pending',
    'pending',
  ])
})

// 'pass123' has letters and digits but only 7 characters, so length is what it hears about;
// 'passwor1' has 8 and passes.
it('says the first thing wrong with a new password', () => {
  expect(['pass123', 'password', '12345678', 'passwor1'].map(newPasswordError)).toEqual([
    'Use at least 8 characters',
    'Use at least one letter and one number',
    'Use at least one letter and one number',
    null,
  ])
})

// The platform outranks the user agent, so the first row is a phone despite its browser agent. The
// same agent alone is a browser, because Mozilla overrules Android, while Tauri overrules Mozilla.
it('names the devices that somebody is signed in on', () => {
  const web = 'Mozilla/5.0 (Linux; Android 15)'
  const rows = [
    { platform: 'MOB', userAgent: web },
    { deviceId: 'mob-7' },
    { platform: 'POS' },
    { userAgent: web },
    { userAgent: 'okhttp/5.1' },
    { userAgent: 'Mozilla/5.0 Tauri' },
    {},
  ]
  expect(rows.map(sessionKind)).toEqual([
    'phone',
    'phone',
    'desktop',
    'browser',
    'phone',
    'desktop',
    'unknown',
  ])
  expect(tidyCode(' ABcd 12Ef ')).toBe('abcd12ef')
})

// In '12____' box 1 holds 2, so '27' and '72' both lose the old 2 and leave 7, and '22' loses just
// one of its twos. Six digits fill from box 0 wherever the focus was, and the focus stops at box
// 5.
it.each<[string, number, string, string, number]>([
  ['______', 0, '482613', '482613', 5],
  ['123456', 3, '48 26-13', '482613', 5],
  ['123___', 3, '789', '123789', 5],
  ['12____', 1, '27', '17____', 2],
  ['12____', 1, '72', '17____', 2],
  ['12____', 1, '22', '12____', 2],
  ['12____', 1, '', '1_____', 1],
  ['12345_', 5, '6', '123456', 5],
])('spreads a code over %s, box %i, where now stands “%s”', (before, at, text, after, focus) => {
  // Underscores stand for empty boxes, and are put back below to compare the result as one string.
  const boxes = Array.from(before, (digit) => digit.replace('_', ''))
  const next = spreadCode(boxes, at, text)
  expect([next.boxes.map((digit) => digit || '_').join(''), next.focus]).toEqual([after, focus])
})
