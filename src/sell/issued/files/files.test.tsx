/*
 * Runs the sharing and printing of files against a pretend phone whose switches decide whether it
 * can share, print or reach the network. The platform modules and the download are mocked, while
 * the document folder and the device cache are the real code, so the tests can look at what was
 * written. Shares and prints are recorded as the address or HTML that was handed over.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearDeviceCache } from '#/net/cache/deviceCache'
import { setSession } from '#/net/session'
import { cache } from '#/platform/files'
import { downloadAndPrint, printLocalBill, printSlipHtml } from './printFiles'
import { downloadAndShare, shareBytes, shareLocalBill } from './shareFiles'

/**
 * Hoisted because vitest lifts the mock factories above the imports, and they read this object.
 */
const phone = vi.hoisted(() => ({
  shares: [] as string[],
  prints: [] as string[],
  canShare: true,
  canPrint: true,
  pdf: new Uint8Array([37, 80, 68, 70]),
  online: true,
  downloads: 0,
}))

vi.mock('#/platform/share', () => ({
  canShareFiles: async () => phone.canShare,
  shareFile: async ({ uri }: { uri: string }) => void phone.shares.push(uri),
}))
vi.mock('#/platform/printing', () => ({
  printService: async () =>
    phone.canPrint
      ? {
          printHtml: async (html: string) => void phone.prints.push(html),
          printFile: async (uri: string) => void phone.prints.push(uri),
          pdfOf: async () => phone.pdf,
        }
      : null,
}))
vi.mock('#/net/download', () => ({
  download: async () => {
    if (!phone.online) throw new Error('No internet')
    phone.downloads++
    return phone.pdf
  },
}))

const URL = 'https://example.com/bill'
const KEEP = { key: 'pdf|7', ttlMs: 1000 }

beforeEach(() => {
  Object.assign(phone, { canShare: true, canPrint: true, online: true, downloads: 0 })
  phone.shares.length = 0
  phone.prints.length = 0
})
afterEach(async () => {
  vi.useRealTimers()
  // A copy kept by one test would otherwise answer the download of the next.
  await clearDeviceCache()
})

it('leaves nothing behind when the phone cannot share', async () => {
  phone.canShare = false
  const unavailable = { ok: false, reason: 'unavailable' }
  expect(await shareBytes(new Uint8Array(2), 'slip.bin')).toEqual(unavailable)
  expect(await downloadAndShare(URL, {}, 'bill.pdf')).toEqual(unavailable)
  phone.canPrint = false
  expect(await downloadAndPrint(URL, {}, 'bill.pdf')).toEqual(unavailable)
  expect(await printSlipHtml('<p>')).toEqual(unavailable)
  // Whether the phone can share is asked before anything is fetched or written, so the folder
  // stays empty.
  expect(await cache.list('kelmora-documents')).toEqual([])
})

it('keeps a file inside its folder, whatever the server calls it', async () => {
  // Only the part after the last slash or backslash is kept; a name of nothing but dots becomes
  // "document".
  for (const name of ['../../session.json', 'a\\b\\session.json', '..']) {
    await shareBytes(new Uint8Array(1), name)
  }
  expect(phone.shares).toEqual([
    'memory:kelmora-documents/session.json',
    'memory:kelmora-documents/session.json',
    'memory:kelmora-documents/document',
  ])
})

it('prints a bill of the phone, or shares the plain one', async () => {
  expect(await printLocalBill('<p>bill', '%PDF plain é', 'bill.pdf')).toEqual({ ok: true })
  expect(phone.prints).toEqual(['<p>bill'])
  await shareLocalBill('<p>bill', '%PDF plain é', 'bill.pdf')
  // With a print service the PDF comes from the page, not from the plain text.
  expect(await cache.readBytes('kelmora-documents/bill.pdf')).toEqual(phone.pdf)

  phone.canPrint = false
  const shared = { ok: false, reason: 'shared' }
  expect(await printLocalBill('<p>bill', '%PDF plain é', 'bill.pdf')).toEqual(shared)
  // In Latin-1 é is the single byte 0xE9; as UTF-8 the file would end in 0xA9.
  expect((await cache.readBytes('kelmora-documents/bill.pdf'))?.at(-1)).toBe(0xe9)
})

it('shares a kept copy without the network, and an old one rather than none', async () => {
  // Only the date is faked, so promises and real timers go on working.
  vi.useFakeTimers({ toFake: ['Date'] })
  // Kept copies are read for the signed-in shop, so a session with a business id is needed.
  await setSession(`x.${btoa(JSON.stringify({ businessId: 'b1' }))}.x`, 'refresh')
  const share = () => downloadAndShare(URL, {}, 'bill.pdf', 'application/pdf', KEEP)
  phone.online = false
  expect(await share()).toEqual({ ok: false, reason: 'failed', detail: 'No internet' })
  phone.online = true
  expect(await share()).toEqual({ ok: true })
  expect(await share()).toEqual({ ok: true })
  // The second share came from the kept copy.
  expect(phone.downloads).toBe(1)
  // 2000 ms is past the 1000 ms for which a copy counts as fresh, so a fetch is tried, fails, and
  // the old copy is used.
  vi.setSystemTime(Date.now() + 2000)
  phone.online = false
  expect(await share()).toEqual({ ok: true })
  // The first try failed before it reached the share sheet, which leaves three.
  expect(phone.shares).toHaveLength(3)
})
