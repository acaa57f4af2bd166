/*
 * Keeps a shop's licences with their scans and renewal alerts, and drafts a licence from an
 * uploaded file. Reading needs the right to documents; changing a licence or its file is for
 * owners and admins. The two routes that take a file work in two steps: the slow part is awaited
 * first, and its result is handed to a second step that finishes at once. A scan is shown through
 * a link, which one route gives out and an open route follows.
 */
import {
  acknowledgeAlert,
  addDocument,
  attachScan,
  changeDocument,
  documentChange,
  documentsOf,
  expiringOf,
  linkToScan,
  newDocument,
  removeDocument,
  renewalAlerts,
  scanBehind,
  scanOf,
} from '../../core/business/businessDocuments'
import { checkAiConsent } from '../../core/consents'
import { browserPicture } from '../../core/papers/browserPaper'
import { pagesOf, whyEmpty } from '../../core/scan/pagesOf'
import { isTooLargeToDraw } from '../../core/scan/pixelsOf'
import { readLicence } from '../../core/scan/readLicence'
import { rowsIn } from '../../core/scan/rowsIn'
import { area, type UploadedFile } from '../../frame/area'
import { pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'
import { may, only } from '../../frame/rights'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'

const THUMBNAIL_DOTS = 120

/** Small enough for a list of many; none of a PDF, which the browser does not draw so. */
async function thumbnailOf({ type, bytes }: UploadedFile): Promise<string | null> {
  // The size is checked before the picture is turned into text and handed to the browser, which
  // would be the costly part.
  if (!type.startsWith('image/') || isTooLargeToDraw(bytes)) return null
  const source = `data:${type};base64,${Buffer.from(bytes).toString('base64')}`
  // The picture fills the whole page and is cropped, not squeezed, where its shape differs.
  const page = `<body style="margin:0"><img src="${source}" style="width:100vw;height:100vh;object-fit:cover">`
  // A picture that cannot be drawn gives null, so the scan is still attached, only without a
  // thumbnail.
  const picture = await browserPicture(page, 'A4', THUMBNAIL_DOTS).catch(() => null)
  return picture && `data:image/png;base64,${Buffer.from(picture).toString('base64')}`
}

export const answers = area({
  answers: {
    'GET /documents': may('documents.read', ({ shop, query }) =>
      pageOf({ ...query, limit: query.pageSize }, documentsOf(shop)),
    ),
    'GET /documents/expiring': may('documents.read', ({ shop }) => expiringOf(shop)),
    'GET /documents/alerts': may('documents.read', ({ shop }) => renewalAlerts(shop)),
    'POST /documents/alerts/{id}/acknowledge': may('documents.read', ({ shop, params }) =>
      acknowledgeAlert(shop, params.id),
    ),
    'POST /documents/extract': may(
      'documents.read',
      async ({ shop, user, files }) => {
        // Comes first, so that without the member's consent the file is not read at all.
        checkAiConsent(shop, user.id)
        return pagesOf(scanOf(files['file']).bytes, null)
      },
      ({ files }, { pages, confidence }) => {
        const rows = rowsIn(pages)
        // Without any row there is nothing to draft from, so the member is told why the file gave
        // no text instead of getting an empty form.
        if (rows.length === 0) refuse(422, 'NO_TEXT', whyEmpty(scanOf(files['file']).bytes))
        return { draft: readLicence(rows, confidence) }
      },
    ),
    'POST /documents': only(['owner', 'admin'], ({ shop, body }) =>
      addDocument(shop, body(newDocument)),
    ),
    'PATCH /documents/{id}': only(['owner', 'admin'], ({ shop, params, body }) =>
      changeDocument(shop, params.id, body(documentChange)),
    ),
    'DELETE /documents/{id}': only(['owner', 'admin'], ({ shop, params }) =>
      removeDocument(shop, params.id),
    ),
    'PUT /documents/{id}/file': only(
      ['owner', 'admin'],
      async ({ files }) => {
        const scan = scanOf(files['file'])
        // The drawing is awaited here, so that attachScan gets scan and thumbnail together and
        // stores them in one go.
        return { scan, thumbnail: await thumbnailOf(scan) }
      },
      ({ shop, params }, { scan, thumbnail }) => attachScan(shop, params.id, scan, thumbnail),
    ),
    'GET /documents/{id}/file': may('documents.read', ({ shop, params }) =>
      linkToScan(shop, params.id),
    ),
  },

  deeds: {
    'changed a licence': [
      'POST /documents/alerts/{id}/acknowledge',
      'POST /documents',
      'PATCH /documents/{id}',
      'PUT /documents/{id}/file',
    ],
    'read a licence from a picture': ['POST /documents/extract'],
    'deleted a licence': ['DELETE /documents/{id}'],
  },

  openAnswers: {
    'GET /documents/scans/{shop}/{link}': ({ house, params }) => {
      // The caller has no session here, so the shop comes from the path, and the link alone has to
      // lead to the scan.
      const { file, content } = scanBehind(house.shop(params.shop), params.link)
      // The type is the one kept with the file, and nosniff stops the browser from guessing
      // another. Inline shows the scan instead of saving it.
      return new Response(new Uint8Array(content), {
        headers: {
          'Content-Type': file.mime,
          'X-Content-Type-Options': 'nosniff',
          'Content-Disposition': 'inline',
        },
      })
    },
  },

  seed: (shop) => {
    // Counts from today in India, so the examples keep their distance whenever the shop is made.
    const on = (days: number) => `${addDays(indiaDay(shop.db.now()), days)}T00:00:00.000Z`
    // With 12 days left and a reminder at 30, this one is due for renewal from the start. The
    // next, with 200 days left, is not.
    addDocument(shop, {
      category: 'SHOP_ESTABLISHMENT',
      name: 'Shop & establishment',
      documentNumber: 'AND/2021/4471',
      issuingAuthority: 'Anand Nagarpalika',
      remindDaysBefore: 30,
      expiresOn: on(12),
    })
    addDocument(shop, {
      category: 'WEIGHTS_MEASURES',
      name: 'Weights & measures',
      documentNumber: 'LM-88213',
      remindDaysBefore: 30,
      expiresOn: on(200),
    })
  },
})
