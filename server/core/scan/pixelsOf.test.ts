/*
 * Checks that the size of a picture is read from its first bytes alone, and that pagesOf turns
 * away one with too many pixels before reading it.
 */
import { expect, test } from 'vitest'
import { pagesOf } from './pagesOf'
import { pixelsOf } from './pixelsOf'

/** How a picture of 37 by 23 begins. */
test.each([
  ['image/png', 'iVBORw0KGgoAAAANSUhEUgAAACUAAAAXCAIAAAA='],
  ['image/jpeg', '/9j/4AAQSkZJRgABAQAAAQABAAD//8AAEQgAFwAlAwEiAA=='],
  ['image/webp', 'UklGRkQAAABXRUJQVlA4IDgAAADwAgCdASolABcA'],
  ['image/webp', 'UklGRhsAAABXRUJQVlA4TA8AAAAvJIAFAAcQRY7+'],
  ['image/webp', 'UklGRj4CAABXRUJQVlA4WAoAAAAwAAAAJAAAFgAA'],
] as const)('the size of an %s, %s', (type, start) => {
  const bytes = new Uint8Array(Buffer.from(start, 'base64'))
  expect(pixelsOf(bytes, type)).toBe(37 * 23)
  // Cut off before its size, a picture counts as 0 pixels.
  expect(pixelsOf(bytes.subarray(0, 14), type)).toBe(0)
})

test('a small picture that unpacks to gigabytes is not read', async () => {
  const bytes = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAACUAAAAXCAIAAAA=', 'base64')
  // A PNG has its width at byte 16 and its height at byte 20. This makes 900 million pixels, far
  // over the limit of 60 million.
  bytes.writeUInt32BE(30_000, 16)
  bytes.writeUInt32BE(30_000, 20)
  await expect(pagesOf(new Uint8Array(bytes), null)).rejects.toThrow(
    'This file is too large to read.',
  )
})
