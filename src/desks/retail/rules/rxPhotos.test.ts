/*
 * Checks the store of prescription photos that wait for the server: what reads as empty, when a
 * photo is turned down, and how sending or refusal settles it. The helpers build stores through
 * `keepRx`, so its replacing of older photos is exercised too.
 */
import { expect, it } from 'vitest'
import {
  emptyRx,
  keepRx,
  parseRx,
  rxKeepProblem,
  rxPending,
  rxReady,
  rxRefused,
  settleRx,
  type WaitingRx,
} from './rxPhotos'

/**
 * The bill number is also the time, so photos sort by bill unless `at` is overridden.
 */
const photo = (bill: number, more: Partial<WaitingRx> = {}): WaitingRx => ({
  localInvoiceId: `bill ${bill}`,
  serverInvoiceId: `server ${bill}`,
  dataUrl: 'data:image/png;base64,AA==',
  at: bill,
  ...more,
})
const keep = (photos: readonly WaitingRx[]) =>
  photos.reduce((store, one) => keepRx(store, 'shop', one), emptyRx())

// The empty text and the lone brace fail to parse, and 'null' parses but cannot be destructured;
// the rest have a wrong version or shape.
it.each([
  undefined,
  '',
  '{',
  'null',
  '{"v":2,"shops":{}}',
  '{"v":1,"shops":[]}',
  '{"v":1,"shops":null}',
])('reads %s as an empty store', (text) => expect(parseRx(text)).toEqual(emptyRx()))

it('keeps thirty bills a shop, and takes a second photo of one of them', () => {
  const full = keep(Array.from({ length: 30 }, (_, i) => photo(i)))
  const problem = (bill: number, dataUrl = photo(0).dataUrl) =>
    rxKeepProblem(full, 'shop', dataUrl, `bill ${bill}`)
  expect(problem(30)).toMatch('Too many')
  expect(problem(3)).toBeNull()
  expect(rxKeepProblem(full, 'other shop', photo(0).dataUrl, 'bill 30')).toBeNull()
  expect(problem(3, 'data:image/webp;base64,AA==')).toBe('Pick a photo')
  // Exactly `RX_MAX_CHARS` long, which still passes; one character more does not.
  const longest = 'data:image/png;base64,'.padEnd(2_100_000, 'A')
  expect([problem(3, longest), problem(3, `${longest}A`)]).toEqual([
    null,
    expect.stringMatching('too big'),
  ])
})

it('settles the photo that was sent, not one that was taken meanwhile', () => {
  const sent = photo(1)
  const newer = photo(1, { at: 9 })
  const store = keepRx(keep([sent, photo(2)]), 'shop', newer)
  expect(rxReady(settleRx(store, 'shop', sent, 'sent'), 'shop')).toEqual([photo(2), newer])
  const refused = settleRx(store, 'shop', newer, { refused: 'No such bill' })
  expect(rxRefused(refused, 'shop')).toEqual([
    { localInvoiceId: 'bill 1', reason: 'No such bill', at: 9 },
  ])
  const again = keepRx(refused, 'shop', newer)
  expect([rxRefused(again, 'shop'), rxPending(again, 'shop')]).toEqual([[], [photo(2), newer]])
})
