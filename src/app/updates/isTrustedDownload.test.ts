import { expect, it } from 'vitest'
import { isTrustedDownload } from './isTrustedDownload'

it.each([
  ['https://pellmark.test/app.apk', true],
  ['HTTPS://Get.Pellmark.test:8443/app.apk', true],
  ['https://pellmark.test', true],
  ['https://pellmark.test?v=2', true],
  ['http://pellmark.test/app.apk', false],
  ['https://evil.test/pellmark.test', false],
  ['https://notpellmark.test/app.apk', false],
  ['https://pellmark.test.evil.test/', false],
  ['https://pellmark.test@evil.test/', false],
  ['https://pellmark.test:x@evil.test/', false],
  ['https://pellmark.test:443@evil.test/', false],
  ['https://evil.test\\.pellmark.test/', false],
  ['https://evil.test\\@pellmark.test/', false],
  ['https://evil.test%2F.pellmark.test/', false],
  [' https://pellmark.test/', false],
  [null, false],
])('%s: %s', (url, trusted) => {
  expect(isTrustedDownload(url, 'pellmark.test')).toBe(trusted)
})

it('trusts nothing in a build that names no domain', () => {
  expect(isTrustedDownload('https://pellmark.test/', undefined)).toBe(false)
  expect(isTrustedDownload('https://pellmark.test/', '')).toBe(false)
})
