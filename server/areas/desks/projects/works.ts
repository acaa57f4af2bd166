/*
 * Answers the requests about tenders, rate books, deposits, reminders, wastage, deductions,
 * handover and site photos. The handlers stay thin: they pass the shop, the id and the checked
 * body to core functions, which keep the rules and refuse what breaks them. Rights follow the
 * subject: deposits need the payments rights, writing a rate book needs `catalog.write`, and the
 * rest goes by billing. Settling a deposit is the one write that goes through `evenLaterTold`.
 * Each write is also named under `deeds` by the same key, so the two must be changed together.
 */
import { z } from 'zod'
import { SOON_DAYS } from '#/desks/projects/works/rules/runOut'
import { sentProject } from '#server/core/projects/sentProject'
import {
  completionCertificate,
  completionInput,
  deductionsInput,
  saveCompletion,
  saveDeductions,
} from '#server/core/projects/works/handover'
import {
  addPhoto,
  cancelPhoto,
  photoInput,
  photoList,
  pictureOf,
} from '#server/core/projects/works/photos'
import {
  addBook,
  bookList,
  loadBookAnew,
  rateBookInput,
  ratesIn,
  switchBook,
} from '#server/core/projects/works/rateBooks'
import { liabilities, reminders } from '#server/core/projects/works/reminders'
import {
  addSecurity,
  securityInput,
  securityList,
  settlement,
  settleSecurity,
} from '#server/core/projects/works/securities'
import {
  addTender,
  changeTender,
  moveTender,
  sentTender,
  tenderInput,
  tenderMove,
  tenders,
} from '#server/core/projects/works/tenders'
import {
  addWastage,
  cancelWastage,
  wastageInput,
  wastageList,
} from '#server/core/projects/works/wastage'
import { seedWorks } from '#server/demo/seedWorks'
import { area } from '#server/frame/area'
import { text, wholeNumber } from '#server/frame/input'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

/**
 * Shared by the cancelling of wastage and of photos. Both handlers take the string out of the
 * body, so the core functions never see the wrapper.
 */
const reasonInput = z.object({ reason: text(300) })
/**
 * Goes with `SOON_DAYS` into `wholeNumber` for the `days` of a query. Reminders and defect
 * liability both use the pair, so that the same question looks equally far ahead in both; change
 * it for one and the two lists may no longer agree.
 */
const MOST_DAYS = 366

/** What government clients ask for beside the bills. */
export const answers = area({
  answers: {
    'GET /contract-projects/gov/tenders': may('billing.read', ({ shop }) => ({
      items: tenders(shop)
        .list({ newestFirst: true })
        .map((tender) => sentTender(shop, tender)),
    })),
    'POST /contract-projects/gov/tenders': evenLater('billing.write', ({ shop, body }) =>
      addTender(shop, body(tenderInput)),
    ),
    'PUT /contract-projects/gov/tenders/{id}': evenLater(
      'billing.write',
      ({ shop, params, body }) => changeTender(shop, params.id, body(tenderInput)),
    ),
    'POST /contract-projects/gov/tenders/{id}/status': evenLater(
      'billing.write',
      ({ shop, params, body }) => moveTender(shop, params.id, body(tenderMove)),
    ),

    'GET /contract-projects/gov/rate-books': may('billing.read', ({ shop }) => bookList(shop)),
    'GET /contract-projects/gov/rate-books/{id}/items': may(
      'billing.read',
      ({ shop, params, query }) => ({ items: ratesIn(shop, params.id, query.q) }),
    ),
    'POST /contract-projects/gov/rate-books': evenLater('catalog.write', ({ shop, body }) =>
      addBook(shop, body(rateBookInput)),
    ),
    'PUT /contract-projects/gov/rate-books/{id}': evenLater(
      'catalog.write',
      ({ shop, params, body }) => loadBookAnew(shop, params.id, body(rateBookInput)),
    ),
    'POST /contract-projects/gov/rate-books/{id}/active': evenLater(
      'catalog.write',
      ({ shop, params, body }) =>
        switchBook(shop, params.id, body(z.object({ isActive: z.boolean() })).isActive),
    ),

    'GET /contract-projects/gov/securities': may('payments.read', ({ shop, query }) =>
      securityList(shop, query),
    ),
    'POST /contract-projects/gov/securities': evenLater('payments.write', ({ shop, body }) =>
      addSecurity(shop, body(securityInput)),
    ),
    'POST /contract-projects/gov/securities/{id}/settle': evenLaterTold(
      'payments.write',
      ({ shop, params, body }) => settleSecurity(shop, params.id, body(settlement)),
    ),
    'GET /contract-projects/gov/reminders': may('billing.read', ({ shop, query }) =>
      reminders(shop, wholeNumber(query.days, SOON_DAYS, MOST_DAYS)),
    ),
    'GET /contract-projects/gov/defect-liability': may('billing.read', ({ shop, query }) =>
      liabilities(shop, wholeNumber(query.days, SOON_DAYS, MOST_DAYS)),
    ),

    'GET /contract-projects/{id}/wastage': may('billing.read', ({ shop, params }) =>
      wastageList(shop, params.id),
    ),
    'POST /contract-projects/{id}/wastage': evenLater('billing.write', ({ shop, params, body }) =>
      addWastage(shop, params.id, body(wastageInput)),
    ),
    'POST /contract-projects/gov/wastage/{id}/cancel': evenLater(
      'billing.write',
      ({ shop, params, body }) => cancelWastage(shop, params.id, body(reasonInput).reason),
    ),

    'PUT /contract-projects/{id}/deductions': evenLater(
      'billing.write',
      ({ shop, params, body }) => {
        // Reads the body against its schema and saves before anything is sent. If either step
        // throws, the line below is not reached and the caller gets the refusal instead of a
        // project.
        saveDeductions(shop, params.id, body(deductionsInput))
        // What the save returns is not used: the project is built afresh from the shop, so the
        // caller sees it as it now stands and need not ask again.
        return sentProject(shop, params.id)
      },
    ),
    'PUT /contract-projects/{id}/completion': evenLater(
      'billing.write',
      ({ shop, params, body }) => {
        // The project must already be marked complete, otherwise this is refused. Setting it back
        // to active later wipes the completion day and the end of the liability period, so both
        // have to be written down again after that.
        saveCompletion(shop, params.id, body(completionInput))
        // The answer must be built after the save, because it carries a day worked out from the
        // input: completed on 2026-01-20 with 12 months of liability, it comes back with
        // `defectLiabilityEndsOn` at 2027-01-20. Built earlier, it would still show the old
        // handover.
        return sentProject(shop, params.id)
      },
    ),
    'GET /contract-projects/{id}/completion-certificate/pdf': may(
      'billing.read',
      ({ shop, params }) => completionCertificate(shop, params.id),
    ),

    'GET /contract-projects/{id}/photos': may('billing.read', ({ shop, params, query }) =>
      photoList(shop, params.id, query.measurementId),
    ),
    'GET /contract-projects/gov/photos/{id}/image': may('billing.read', ({ shop, params }) =>
      pictureOf(shop, params.id),
    ),
    'POST /contract-projects/{id}/photos': evenLater('billing.write', ({ shop, params, body }) =>
      addPhoto(shop, params.id, body(photoInput)),
    ),
    'POST /contract-projects/gov/photos/{id}/cancel': evenLater(
      'billing.write',
      ({ shop, params, body }) => cancelPhoto(shop, params.id, body(reasonInput).reason),
    ),
  },

  deeds: {
    'wrote down a tender': ['POST /contract-projects/gov/tenders'],
    'changed a tender': ['PUT /contract-projects/gov/tenders/{id}'],
    'moved a tender': ['POST /contract-projects/gov/tenders/{id}/status'],
    'loaded a rate book': [
      'POST /contract-projects/gov/rate-books',
      'PUT /contract-projects/gov/rate-books/{id}',
    ],
    'switched a rate book on or off': ['POST /contract-projects/gov/rate-books/{id}/active'],
    'wrote down a deposit with a client': ['POST /contract-projects/gov/securities'],
    'settled a deposit with a client': ['POST /contract-projects/gov/securities/{id}/settle'],
    'wrote down wasted material': ['POST /contract-projects/{id}/wastage'],
    'cancelled a row of wasted material': ['POST /contract-projects/gov/wastage/{id}/cancel'],
    'changed what a client keeps back': ['PUT /contract-projects/{id}/deductions'],
    'wrote down the handover of a project': ['PUT /contract-projects/{id}/completion'],
    'added a site photo': ['POST /contract-projects/{id}/photos'],
    'cancelled a site photo': ['POST /contract-projects/gov/photos/{id}/cancel'],
  },

  seed: seedWorks,
})
