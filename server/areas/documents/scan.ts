/*
 * Turns a supplier's paper into a draft bill and keeps the outcome per shop. A picture or PDF goes
 * through `pagesOf` first, while text that a phone has read arrives as rows of cells; both meet in
 * `keep`, which makes the draft, adds a reason if there is none, and stores a scan. Later calls
 * list the scans, fetch one or discard it.
 */
import { z } from 'zod'
import type { DocScan } from '#/documents/scan/client'
import { FAILURE_REASONS } from '#/documents/scan/rules/failureReasons'
import { type LayoutPage, LAYOUT_LIMITS } from '#/documents/scan/rules/layoutRows'
import { checkAiConsent } from '../../core/consents'
import { pagesOf, type ReadPages, whyEmpty } from '../../core/scan/pagesOf'
import { readPaper } from '../../core/scan/readPaper'
import { area, type UploadedFile } from '../../frame/area'
import { wholeNumber } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/** What was read of a paper. Its file is not kept. */
type Scan = Pick<DocScan, 'sourceName' | 'provider' | 'failureReason' | 'draftV2'> & {
  /**
   * Null as long as the scan belongs in the recent list. A stamp takes it out of there, but it can
   * still be fetched by its id.
   */
  discardedAt: string | null
}

const scans = (shop: Shop): Records<Scan> => shop.records<Scan>('docScan', 'Scan')

const point = z.object({ x: z.number().min(0).max(1), y: z.number().min(0).max(1) })

function jsonOf(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    // Undefined fails the check for four points below, so broken JSON is refused like any wrong
    // value. Null would pass as "no corners sent".
    return undefined
  }
}

/**
 * A form carries text only, so the corners come as JSON in one field. A missing or empty field
 * becomes null, and anything else must hold exactly four points, each between 0 and 1.
 */
const corners = z.object({
  corners: z
    .string()
    .optional()
    .transform((sent) => (sent ? jsonOf(sent) : null))
    .pipe(z.tuple([point, point, point, point], 'The corners are no page.').nullable()),
})

const cell = z.object({ x: z.number().min(0).max(100), text: z.string().max(LAYOUT_LIMITS.text) })
const page = z.object({
  rows: z
    .array(z.object({ cells: z.array(cell).max(LAYOUT_LIMITS.cells) }))
    .max(LAYOUT_LIMITS.rows),
})
/**
 * At least one page is required, so a paper that a phone has read never counts as empty in `keep`.
 */
const pages = z.object({ pages: z.array(page).min(1).max(LAYOUT_LIMITS.pages) })

const sent = ({
  id,
  createdAt,
  sourceName,
  provider,
  failureReason,
  draftV2,
}: Saved<Scan>): DocScan => ({
  id,
  createdAt,
  sourceName,
  provider,
  failureReason,
  draftV2,
})

/** @param file missing where a phone has read the paper by itself */
function keep(shop: Shop, read: ReadPages, file?: UploadedFile): DocScan {
  // A paper without a draft is kept too, with its reason. No pages at all means that nothing could
  // be read, and the bytes tell why; pages that yield no draft get `noBill`.
  const draftV2 = readPaper(shop, read.pages, read.confidence)
  const failureReason = draftV2
    ? null
    : read.pages.length === 0
      ? whyEmpty(file?.bytes)
      : FAILURE_REASONS.noBill
  return sent(
    scans(shop).add({
      sourceName: file?.name ?? 'scan',
      provider: 'Orvanta',
      failureReason,
      draftV2,
      discardedAt: null,
    }),
  )
}

/**
 * The extract route has two steps: the first waits for the reading, the second stores its result.
 * The recent list holds the page size between 1 and 50, so 200 gives 50 and 0 gives 1.
 */
export const answers = area({
  module: 'purchases',
  answers: {
    'POST /doc-scan/extract': may(
      'purchases.write',
      async (call): Promise<ReadPages> => {
        checkAiConsent(call.shop, call.user.id)
        const { file } = call.files
        if (!file) return refuse(400, 'NO_FILE', 'No file arrived. Choose it again.')
        return pagesOf(file.bytes, call.body(corners).corners)
      },
      ({ shop, files }, read) => keep(shop, read, files.file),
    ),
    'POST /doc-scan/extract-text': may('purchases.write', (call) => {
      checkAiConsent(call.shop, call.user.id)
      const read: readonly LayoutPage[] = call.body(pages).pages
      // Text from a phone has no measured confidence, so it counts as fully certain.
      return keep(call.shop, { pages: [...read], confidence: 100 })
    }),
    'GET /doc-scan/recent': may('purchases.write', ({ shop, query }) => ({
      data: scans(shop)
        .list({
          where: { discardedAt: null },
          newestFirst: true,
          limit: Math.min(Math.max(wholeNumber(query.pageSize, 10, 1_000_000), 1), 50),
        })
        .map(sent),
    })),
    'GET /doc-scan/{id}': may('purchases.write', ({ shop, params }) =>
      sent(scans(shop).get(params.id)),
    ),
    'POST /doc-scan/{id}/discard': may('purchases.write', ({ shop, params }) => {
      scans(shop).change(params.id, { discardedAt: shop.db.stamp() })
    }),
  },

  deeds: {
    'read a supplier’s bill from a picture': [
      'POST /doc-scan/extract',
      'POST /doc-scan/extract-text',
      'POST /doc-scan/{id}/discard',
    ],
  },
})
