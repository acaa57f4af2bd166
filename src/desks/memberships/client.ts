/*
 * Builds the requests of the memberships desks for enrolments, fee plans, classes and fees, and
 * hands back the answers. Apart from `findSubscribers` and the helper under it, the functions have
 * no fallback, so a failure reaches the caller. Nearly all writes take a `keyed` from the caller
 * and pass it on untouched. Optional fields that are blank are mostly left out of a body rather
 * than sent empty.
 */
import { todayIso } from '#/billing/calendarDay'
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { hasWords } from '#/net/keep/rules/fits'
import type { Keyed } from '#/net/requestHeaders'
import { addMonths } from '#/sell/bill/rules/instalments'
import type {
  ClassSection,
  Concession,
  EnrolBody,
  Enrolled,
  Enrolment,
  EnrolmentClass,
  EnrolmentFields,
  EnrolmentRow,
  EnrolmentSection,
  EnrolmentsPage,
  EnrolmentStatus,
  FeePlan,
  FeePlanBody,
  PlannedInstalment,
  Renewal,
  RenewalRow,
} from './rules/enrolment'
import type {
  CollectionSheet,
  EnrolmentLedger,
  FeesDue,
  InstalmentSchedule,
  InstalmentsDue,
  IssuedDrafts,
  PaidFees,
} from './rules/fees'

// Members, students and subscribers

interface EnrolmentQuery {
  page?: number
  /** "open" is everybody but those who left. */
  status?: EnrolmentStatus | 'open' | undefined
  /**
   * Spaces around it are cut off before it is sent.
   */
  search?: string | undefined
  classBatch?: string | undefined
}

/** Fifty at a time. */
export const listEnrolments = ({
  page = 1,
  status,
  search,
  classBatch,
}: EnrolmentQuery = {}): Promise<EnrolmentsPage> =>
  api.get(withQuery('/enrolments', { page, limit: 50, status, search: search?.trim(), classBatch }))

export const getEnrolment = (id: string): Promise<Enrolment> => api.get(`/enrolments/${id}`)

/**
 * Trade fields with nothing in them go as null: both undefined and `{}` end up so, while `{
 * accountNo: 'C-7' }` is sent as it stands.
 */
export const enrol = ({ tradeFields, ...body }: EnrolBody, keyed: Keyed): Promise<Enrolled> =>
  api.post(
    '/enrolments',
    {
      ...body,
      tradeFields: tradeFields && Object.keys(tradeFields).length > 0 ? tradeFields : null,
    },
    keyed,
  )

/**
 * Sends the changes as they are. Unlike in `enrol`, an empty `tradeFields` is not turned into
 * null, so the caller decides between an empty object and null.
 */
export const updateEnrolment = (
  id: string,
  changes: { tradeFields?: EnrolmentFields | null },
  keyed: Keyed,
): Promise<Enrolment> => api.patch(`/enrolments/${id}`, changes, keyed)

/** @param said which pack it is, where that was asked */
export const renewEnrolment = (
  id: string,
  keyed: Keyed,
  said?: Pick<Renewal, 'again' | 'from'>,
): Promise<{ validTill?: string | null }> => api.post(`/enrolments/${id}/renew`, said ?? {}, keyed)

/** Bills again what a cancelled bill was for. */
export const billEnrolmentAgain = (
  id: string,
  cancelledId: string,
  keyed: Keyed,
): Promise<{ invoiceId: string }> =>
  api.post(`/enrolments/${id}/bill-again`, { invoiceId: cancelledId }, keyed)

/**
 * A missing, null or empty `until` or `reason` is left out of the body, so a pause without either
 * posts `{}`. As `keyed` comes last, a caller with nothing to say still passes undefined or `{}`
 * second.
 */
export const pauseEnrolment = (
  id: string,
  { until, reason }: { until?: string | null | undefined; reason?: string | null | undefined } = {},
  keyed: Keyed,
): Promise<unknown> =>
  api.post(`/enrolments/${id}/pause`, { ...(until && { until }), ...(reason && { reason }) }, keyed)

export const resumeEnrolment = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/enrolments/${id}/resume`, {}, keyed)

/**
 * Unlike with a pause, the reason is part of the body in each case, trimmed.
 */
export const cancelEnrolment = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/enrolments/${id}/cancel`, { reason: reason.trim() }, keyed)

/** The plan that it is on takes back a change that waits. */
export const changeEnrolmentPlan = (
  id: string,
  feePlanId: string,
  effectiveOn: string,
  keyed: Keyed,
): Promise<unknown> => api.post(`/enrolments/${id}/change-plan`, { feePlanId, effectiveOn }, keyed)

/** Answers with what the unused days of the old pack took off the new bill. */
export const upgradeEnrolment = (
  id: string,
  feePlanId: string,
  keyed: Keyed,
): Promise<{ creditPaise: number; leftPaise?: number }> =>
  api.post(`/enrolments/${id}/upgrade`, { feePlanId }, keyed)

/** Null takes it away. */
export const setEnrolmentPhoto = (
  id: string,
  imageDataUrl: string | null,
  keyed: Keyed,
): Promise<unknown> => api.put(`/enrolments/${id}/photo`, { imageDataUrl }, keyed)

export const sellDayPass = (
  contactId: string,
  feePlanId: string,
  keyed: Keyed,
): Promise<Enrolled> => api.post('/enrolments/day-pass', { contactId, feePlanId }, keyed)

/**
 * A note of only spaces counts as none and is left out; ' leg day ' goes as 'leg day'.
 * `confirmDuplicate` can only be true or missing, so its presence in the body is the confirmation.
 */
export const tickEnrolmentSession = (
  id: string,
  { note, confirmDuplicate }: { note?: string | null | undefined; confirmDuplicate?: true } = {},
  keyed: Keyed,
): Promise<unknown> =>
  api.post(
    `/enrolments/${id}/sessions`,
    { ...(note?.trim() && { note: note.trim() }), ...(confirmDuplicate && { confirmDuplicate }) },
    keyed,
  )

export const undoEnrolmentSession = (
  id: string,
  sessionId: string,
  keyed: Keyed,
): Promise<unknown> => api.post(`/enrolments/${id}/sessions/${sessionId}/undo`, {}, keyed)

// Plans, classes and areas

export const listFeePlans = (activeOnly = false, page = 1): Promise<ListPage<FeePlan>> =>
  api.get(withQuery('/fee-plans', { page, limit: 100, activeOnly: activeOnly || undefined }))

/** All that somebody can be put on. */
export const offeredFeePlans = () => allPages((page) => listFeePlans(true, page))

export const createFeePlan = (plan: FeePlanBody, keyed: Keyed): Promise<FeePlan> =>
  api.post('/fee-plans', plan, keyed)

export const updateFeePlan = (
  id: string,
  plan: Partial<FeePlanBody>,
  keyed: Keyed,
): Promise<FeePlan> => api.patch(`/fee-plans/${id}`, plan, keyed)

/** Classes, or the areas of an operator; those of a gym are asked like classes. */
export const listEnrolmentClasses = (
  activeOnly = false,
  section: EnrolmentSection = 'coaching',
): Promise<{ items: readonly EnrolmentClass[] }> =>
  api.get(
    withQuery('/enrolment-classes', {
      activeOnly: activeOnly || undefined,
      section: section === 'subscription' ? section : undefined,
    }),
  )

/**
 * The section is named in the body only when it is not coaching; a call with 'coaching' or
 * undefined posts just the name.
 */
export const createEnrolmentClass = (
  name: string,
  section: ClassSection = 'coaching',
  keyed: Keyed,
): Promise<EnrolmentClass> =>
  api.post('/enrolment-classes', { name, ...(section !== 'coaching' && { section }) }, keyed)

/**
 * Sends the state that is wanted and not a flip, so the same call made twice asks for the same
 * thing. It takes no `keyed`.
 */
export const setEnrolmentClassActive = (id: string, isActive: boolean): Promise<unknown> =>
  api.patch(`/enrolment-classes/${id}`, { isActive })

// Fees and dues

/** Those whose pack ends in so many days, and those that ended in the last 60. */
export const enrolmentsDue = (days: number): Promise<{ items: readonly RenewalRow[] }> =>
  api.get(withQuery('/enrolments/due', { days }))

export const feesDue = (): Promise<FeesDue> => api.get('/enrolments/fees-due')

/** Of a month, "2026-12". */
export const collectionList = (month: string): Promise<CollectionSheet> =>
  api.get(withQuery('/enrolments/collection', { month }))

/**
 * Limited to what the rows of the list and those of a collection sheet both have, as
 * `findSubscribers` answers from either.
 */
type FoundSubscriber = Pick<EnrolmentRow, 'id' | 'customerName' | 'tradeFields'>

/** On the first of a month the phone has the last one's sheet. */
async function newestSheet(): Promise<CollectionSheet> {
  // On 2027-03-01 this is '2027-03'. If that sheet cannot be had, the first day is put back on, a
  // month is taken off, and '2027-02' is asked for.
  const month = todayIso().slice(0, 7)
  // Any failure of the first request leads to the second, not just a missing signal. A failure of
  // the second goes to the caller.
  return collectionList(month).catch(() => collectionList(addMonths(`${month}-01`, -1).slice(0, 7)))
}

/** The sheet of a month has everybody: a collector finds whose door it is without a signal, too. */
export async function findSubscribers(search: string): Promise<readonly FoundSubscriber[]> {
  try {
    // One page is asked for, so fifty enrolments at the most. The query names no section, which is
    // why rows of other sections are dropped afterwards.
    const { items } = await listEnrolments({ status: 'open', search })
    return items.filter(({ section }) => section === 'subscription')
  } catch (error) {
    // A failing sheet becomes null, so that the caller gets the error of the search and not that
    // of the sheet.
    const sheet = await newestSheet().catch(() => null)
    if (!sheet) throw error
    // The sheet is grouped by area, so the rows are laid end to end before the words are looked
    // for in name, phone and trade fields; a row without trade fields is matched on the first two.
    return sheet.areas
      .flatMap(({ rows }) => rows)
      .filter(({ customerName, customerPhone, tradeFields }) =>
        hasWords(search, customerName, customerPhone, ...Object.values(tradeFields ?? {})),
      )
  }
}

/**
 * Passes the ids on in the order given.
 */
export const issueFeeDrafts = (
  invoiceIds: readonly string[],
  keyed: Keyed,
): Promise<IssuedDrafts> => api.post('/enrolments/issue-drafts', { invoiceIds }, keyed)

export const enrolmentLedger = (id: string): Promise<EnrolmentLedger> =>
  api.get(`/enrolments/${id}/ledger`)

export const feeCertificate = (id: string, from: string, to: string): Promise<PaidFees> =>
  api.get(withQuery(`/enrolments/${id}/fee-certificate`, { from, to }))

/** Null takes it away. */
export const setConcession = (
  id: string,
  concession: Concession | null,
  keyed: Keyed,
): Promise<unknown> => {
  // Null spreads to nothing, so taking a concession away posts `{}`. The reason is split off
  // because a blank one must not reach the body.
  const { reason, ...given } = concession ?? {}
  const body = { ...given, ...(reason?.trim() && { reason: reason.trim() }) }
  return api.post(`/enrolments/${id}/concession`, body, keyed)
}

export const addExtraFee = (
  id: string,
  body: { description: string; amountPaise: number },
  keyed: Keyed,
): Promise<unknown> => api.post(`/enrolments/${id}/extra-fee`, body, keyed)

// Fees in parts

export const previewInstalments = (
  feePlanId: string,
  { count, gapMonths, startOn }: { count: number; gapMonths: number; startOn?: string },
): Promise<{ items: readonly PlannedInstalment[]; totalPaise: number }> =>
  api.get(withQuery(`/fee-plans/${feePlanId}/instalments/preview`, { count, gapMonths, startOn }))

export const enrolmentInstalments = (id: string): Promise<InstalmentSchedule> =>
  api.get(`/enrolments/${id}/instalments`)

export const billInstalment = (id: string, seq: number, keyed: Keyed): Promise<unknown> =>
  api.post(`/enrolments/${id}/instalments/${seq}/bill`, {}, keyed)

export const instalmentsDue = (days = 7): Promise<InstalmentsDue> =>
  api.get(withQuery('/member-desk/instalments-due', { days }))
