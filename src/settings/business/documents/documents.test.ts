/*
 * Checks the rules around a shop's licences: fetching the whole list page by page, telling a scan
 * by its first bytes, wording the days left, and choosing which kinds to offer. Only the list
 * needs a server, which a small fake replaces; its state sits in one shared object that the tests
 * change before they call. The other tests call pure rules directly.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { listDocuments } from './client'
import { licenceKindOffered, vehicleDocName } from './rules/categories'
import { licenceDaysLine } from './rules/daysLine'
import { DOCUMENT_FILE_MAX_BYTES, scanKind } from './rules/scan'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory reads this object.
 */
const server = vi.hoisted(() => ({ papers: 0, knowsPages: true }))
// Everything but `api` stays real, so `withQuery` still builds the path that the fake takes apart.
vi.mock('#/net/client', async (original) => ({
  ...(await original<object>()),
  api: {
    // The path is relative and `URL` needs a base to parse it; the host itself plays no part.
    get: async (path: string) => {
      const page = Number(new URL(path, 'http://x').searchParams.get('page'))
      // Without pages every request starts at 0 again, so page 2 repeats the ids of page 1.
      const from = server.knowsPages ? (page - 1) * 100 : 0
      const count = Math.min(100, server.papers - from)
      return { items: Array.from({ length: count }, (_, at) => ({ id: String(from + at) })) }
    },
  },
}))
beforeEach(() => {
  server.knowsPages = true
})

test('the papers of fifteen lorries are all there, also from a server without pages', async () => {
  // No `pagination` is sent, so a short page marks the end. With 100 papers the first page is full
  // and an empty second one ends the loop; with 105 the second page brings the last 5.
  for (const papers of [0, 100, 105]) {
    server.papers = papers
    expect(await listDocuments()).toHaveLength(papers)
  }
  // There are still 105 papers, but page 2 repeats the same 100 ids. The map does not grow, and
  // that ends a loop that would otherwise run on forever.
  server.knowsPages = false
  expect(await listDocuments()).toHaveLength(100)
})

test('a scan is known by how it begins, not by its name', () => {
  // Zeros follow the given start, so only the first bytes and the size can decide.
  const file = (start: number[], size = 8) => {
    const bytes = new Uint8Array(size)
    bytes.set(start)
    return bytes
  }
  const PNG = [0x89, 0x50, 0x4e, 0x47]
  // Exactly the limit is still taken; one byte more is refused, although the start is that of a
  // PNG.
  expect(scanKind(file(PNG, DOCUMENT_FILE_MAX_BYTES))).toBe('image/png')
  expect(() => scanKind(file(PNG, DOCUMENT_FILE_MAX_BYTES + 1))).toThrow('over 5 MB')
  expect(() => scanKind(file([0x54, 0x65]))).toThrow('Pick a PDF')
  expect(() => scanKind(new Uint8Array())).toThrow('empty')
})

test('days left are counted in one and in many', () => {
  expect([-2, -1, 0, 1, 30, null].map(licenceDaysLine)).toEqual([
    'Expired 2 days ago',
    'Expired 1 day ago',
    'Expires today',
    'Expires in 1 day',
    'Expires in 30 days',
    'Does not expire',
  ])
})

test('a shop is offered the licences of its trade, and never loses the one it has', () => {
  // A shop whose trade is known and has only the `udyam` setting; the cases differ in kind,
  // current choice and food.
  const offered = (id: string, current: string, food = false) =>
    licenceKindOffered(id, current, true, ['udyam'], food)
  expect(offered('DRUG_LICENSE', 'PAN')).toBe(false)
  expect(offered('DRUG_LICENSE', 'DRUG_LICENSE')).toBe(true)
  expect([offered('FSSAI', 'PAN'), offered('FSSAI', 'PAN', true)]).toEqual([false, true])
  // While the trade is not known yet, nothing is held back.
  expect(licenceKindOffered('DRUG_LICENSE', 'PAN', false, [], false)).toBe(true)
  expect(vehicleDocName('Vehicle insurance', 'mh 12-ab 1234')).toBe(
    'Vehicle insurance - MH12AB1234',
  )
})
