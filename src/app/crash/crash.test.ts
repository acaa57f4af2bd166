/*
 * Checks crash reporting from its parts to the whole: reading the DSN, scrubbing personal data
 * from texts and values, reading stack lines, and at last the reporter that joins them. Nothing
 * goes over the network, since the reporter is handed its send function and its clock.
 */
import { expect, it } from 'vitest'
import type { CrashEvent } from './crashEvent'
import { parseDsn } from './crashRequest'
import { createCrashReporter } from './createCrashReporter'
import { stackFrames } from './errorInfo'
import { scrubText, scrubValue } from './scrub'

const DSN = 'https://abc123@crash.test/42'

function reporter(dsn = DSN, send?: (url: string, body: string) => Promise<unknown>) {
  const sent: { url: string; event: CrashEvent }[] = []
  const keep = async (url: string, body: string) => {
    // The body is split into lines, and the third one holds the event.
    sent.push({ url, event: JSON.parse(body.split('\n')[2] ?? '') })
  }
  // The clock stands still in milliseconds; the event below carries the same moment in seconds,
  // 1_700_000_000.25.
  const options = { dsn, app: 'android', release: '1.2.3', now: () => 1_700_000_000_250 }
  return { sent, ...createCrashReporter({ ...options, send: send ?? keep }) }
}

// The last part of the path is the project and must be a number; what stands before it stays in
// the base, so /in/eu/42/ gives 42 and /in/eu.
it.each([
  ['https://abc@crash.test/42', { key: 'abc', project: '42', base: 'https://crash.test' }],
  [
    ' https://abc:x@c.test:8443/in/eu/42/ ',
    { key: 'abc', project: '42', base: 'https://c.test:8443/in/eu' },
  ],
  ['http://abc@crash.test/42', null],
  ['https://abc@crash.test/shop', null],
  ['https://abc@evil.test\\@crash.test/42', null],
  [undefined, null],
])('reads the DSN %s', (dsn, parts) => {
  expect(parseDsn(dsn)).toEqual(parts)
})

// Length decides among bare digits: ten are a phone, twelve a number to hide, and the five of a
// bill stay readable.
it.each([
  ['Call +91 98765-43210 or 9876543210', 'Call [phone] or [phone]'],
  ['ravi.k@shop.co.in owes', '[email] owes'],
  ['GSTIN 24ABCDE1234F1Z5, PAN ABCDE1234F', 'GSTIN [gstin], PAN [pan]'],
  ['GET https://a.test/bills/7?q=Ravi#x failed', 'GET https://a.test/bills/7 failed'],
  ['bearer abc.def~1 sent', 'Bearer [token] sent'],
  ['got eyJhbGciOi.eyJzdWIiOi.c2lnbmF0dXJl', 'got [token]'],
  ['Aadhaar 123412341234', 'Aadhaar [number]'],
  ['Bill 10234 has 12 lines', 'Bill 10234 has 12 lines'],
])('writes %j as %j', (text, scrubbed) => {
  expect(scrubText(text)).toBe(scrubbed)
})

it('scrubs values by name, length and depth', () => {
  const items = Array.from({ length: 25 }, (_, i) => i)
  expect(
    scrubValue({ customerName: 'Ravi', items, a: { b: { c: { d: {} } } }, ok: true, f: () => 1 }),
  ).toEqual({
    customerName: '[Filtered]',
    items: items.slice(0, 20),
    a: { b: { c: { d: '[deep]' } } },
    ok: true,
    f: '[value]',
  })
})

it('reads both kinds of stack lines, the innermost call last', () => {
  const stack = [
    'Error: no',
    '    at foo (http://10.0.2.2:8081/app.bundle?dev=true:10:5)',
    '@app.bundle:7',
    ...Array.from({ length: 97 }, () => 'loop@app.bundle:1:2'),
  ]
  // Of 100 lines the first is the message, so 99 could be frames; 59 are kept, with foo, the
  // innermost, among them.
  const frames = stackFrames(stack.join('\r\n'))
  expect(frames).toHaveLength(59)
  expect(frames.slice(-2)).toEqual([
    { filename: 'app.bundle', lineno: 7 },
    { function: 'foo', filename: 'http://10.0.2.2:8081/app.bundle', lineno: 10, colno: 5 },
  ])
})

it('sends each error once, and ten at most', () => {
  const { report, sent } = reporter()
  const error = new TypeError('Ravi 9876543210 is no customer')
  // The same error object again is turned down.
  expect([report(error, { fatal: true }), report(error)]).toEqual([true, false])
  expect(sent[0]).toMatchObject({
    url: 'https://crash.test/api/42/envelope/?sentry_key=abc123&sentry_version=7',
    event: {
      event_id: expect.stringMatching(/^[0-9a-f]{32}$/),
      timestamp: 1_700_000_000.25,
      environment: 'production',
      exception: { values: [{ type: 'TypeError', value: 'Ravi [phone] is no customer' }] },
      extra: { fatal: true },
    },
  })
  const more = Array.from({ length: 12 }, (_, i) => report(`thrown text ${i}`))
  // One of the ten is already spent above, so nine of these twelve go out.
  expect(more.filter(Boolean)).toHaveLength(9)
  expect(sent[1]?.event.exception.values).toEqual([
    { type: 'Error', value: 'thrown text 0', stacktrace: { frames: [] } },
  ])
})

it('never fails itself', () => {
  const broken = reporter(DSN, () => {
    throw new Error('no network')
  })
  expect(broken.report('x')).toBe(false)
  // True although sending fails later: report answers without waiting for the promise.
  expect(reporter(DSN, () => Promise.reject(new Error('no'))).report('x')).toBe(true)
  expect(reporter('').report('x')).toBe(false)
  // An object without a prototype has no toString, so turning it into text throws.
  expect(reporter().report(Object.create(null))).toBe(false)
})
