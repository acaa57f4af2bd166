/*
 * Sends papers, or text already read from them, to the server and fetches, lists or discards the
 * resulting scans. A paper's bytes pass the size and type checks before any upload. Corners go
 * along only for photos, and one refusal of them is remembered for later uploads.
 */
import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { api } from '#/net/client'
import { formFile } from '#/net/formFile'
import type { LayoutPage } from './rules/layoutRows'
import type { FieldNotes, ScanDraftV1 } from './rules/oneLineDraft'
import type { PageCorners } from './rules/pageCorners'
import type { ScanDraftV2 } from './rules/scanDraft'
import { mimeOf, SCAN_TYPES } from './rules/scanTypes'

export interface DocScan {
  id?: string
  createdAt: string
  sourceName: string
  provider: string
  failureReason?: string | null
  draft?: ScanDraftV1 | null
  draftV2?: ScanDraftV2 | null
  fieldNotes?: FieldNotes | null
}

/**
 * A file of exactly 10,485,760 bytes still passes; one byte more is turned away before any upload.
 */
const MOST_BYTES = 10 * 1024 * 1024

/** A server that has once refused a page's corners is not asked with them again. */
let cornersRefused = false

/**
 * Only a 400 that names the corners in its message or details counts, so other failures are not
 * mistaken for a refusal and sent twice.
 */
const refusesCorners = (error: unknown): boolean =>
  error instanceof ApiError &&
  error.status === 400 &&
  /corners/i.test(`${error.message} ${JSON.stringify(error.details)}`)

/**
 * Keeps four decimals: 0.123456 becomes 1235 / 10,000 = 0.1235.
 */
const rounded = (value: number): number => Math.round(value * 10_000) / 10_000

/** Has the server read a paper. Its file is not kept. */
export async function extractDocument(
  bytes: Uint8Array<ArrayBuffer>,
  corners?: PageCorners,
): Promise<DocScan> {
  if (bytes.length === 0) throw new Error(tr('That file is empty — pick the bill again.'))
  if (bytes.length > MOST_BYTES) {
    throw new Error(tr('That file is larger than 10MB. Take the photo again at a smaller size.'))
  }
  const type = mimeOf(bytes)
  if (!type) {
    throw new Error(
      tr('That is not a readable photo or PDF. Pick a JPG, PNG, WEBP or PDF of the bill.'),
    )
  }
  // Builds a new form for each try, so the second one carries no corners field from the first.
  const send = (sent?: PageCorners): Promise<DocScan> => {
    const form = new FormData()
    form.append('file', ...formFile(bytes, `scan${SCAN_TYPES[type]}`, type))
    if (sent) {
      const points = sent.map(({ x, y }) => ({ x: rounded(x), y: rounded(y) }))
      form.append('corners', JSON.stringify(points))
    }
    return api.askForm('/doc-scan/extract', form)
  }
  if (!corners || cornersRefused || type === 'application/pdf') return send()
  try {
    return await send(corners)
  } catch (error) {
    if (!refusesCorners(error)) throw error
    // Set before the retry, so later photos skip the refused try even if this retry fails.
    cornersRefused = true
    return send()
  }
}

/** Has the server understand the text that this device has read. */
export const extractDocScanText = (pages: readonly LayoutPage[]): Promise<DocScan> =>
  api.ask('/doc-scan/extract-text', { pages })

export const getScan = (id: string): Promise<DocScan> => api.get(`/doc-scan/${id}`)

export const listRecentScans = (): Promise<{ data: readonly DocScan[] }> =>
  api.get('/doc-scan/recent?pageSize=10')

export const discardScan = (id: string): Promise<unknown> => api.ask(`/doc-scan/${id}/discard`, {})
