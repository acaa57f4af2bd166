/*
 * Gives each server route for contract projects, their bills, site work and government works a
 * typed function. The functions hold no state: they build a path, shape the query or body and hand
 * both to `api`, whose promise goes straight back, so failures are left to the caller. Writes also
 * pass on a `Keyed` from the caller, with `markMusterDay` as the one exception. Records are mostly
 * made and listed under their project but read and changed by their own id. Paths to PDFs go to
 * `downloadSource` instead.
 */
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type { EscalationFormula } from './rules/escalation'
import type { ProjectStep } from './rules/steps'
import type { ProjectPayMode } from './rules/words'
import type {
  AdvanceExtra,
  BoqLineBody,
  ContractProject,
  ContractSettings,
  ProjectBody,
  ProjectCosts,
  ProjectListEntry,
  RetentionRegister,
  RetentionReleaseBody,
} from './types/project'
import type { RaBill, RaBillBody, RaListEntry, RaPreview, RaPreviewBody } from './types/raBills'
import type {
  MeasurementSheet,
  MusterMark,
  MusterWeek,
  NewSiteWorker,
  ProjectMaterials,
  ProjectProfit,
  ProjectsProfit,
  SheetBody,
  SheetList,
  Signature,
  SiteWorker,
  SiteWorkerBody,
  VariationBody,
  VariationDecision,
  VariationList,
  WagePayment,
  WageSheet,
  WageSheetBody,
  WageSheetHead,
} from './types/site'
import type {
  ClientDeductions,
  CompletionBody,
  DefectLiabilityList,
  GovReminders,
  RateBook,
  RateBookBody,
  RateBookItem,
  SecurityBody,
  SecurityDeposit,
  SecurityFilter,
  Settlement,
  SitePhoto,
  SitePhotoBody,
  Tender,
  TenderBody,
  TenderMove,
  WastageBody,
  WastageList,
} from './types/works'

/**
 * Fixed words such as `settings`, `labour` and `measurements` follow this root in the same place
 * where `getProject` puts an id.
 */
const PROJECTS = '/contract-projects'
const GOV = `${PROJECTS}/gov`

/**
 * `pagination` may be absent, so a caller must not count on knowing the total or the last page.
 */
interface Paged<Row> {
  items: readonly Row[]
  pagination?: { total: number; totalPages: number }
}

// Projects

export const contractSettings = (): Promise<ContractSettings> => api.get(`${PROJECTS}/settings`)

export const saveContractSettings = (
  settings: ContractSettings,
  keyed: Keyed,
): Promise<ContractSettings> => api.put(`${PROJECTS}/settings`, settings, keyed)

/**
 * Pages count from 1, which is also what the list function takes when none is given. Blanks around
 * `search` are trimmed before it is sent.
 */
interface ProjectFilter {
  page?: number
  /** "open", a step, or none for all. */
  status?: string | undefined
  search?: string | undefined
}

/** Fifty at a time. */
export const listProjects = ({ page = 1, status, search }: ProjectFilter = {}): Promise<
  Paged<ProjectListEntry>
> => api.get(withQuery(PROJECTS, { page, limit: 50, status, search: search?.trim() }))

export const getProject = (id: string): Promise<ContractProject> => api.get(`${PROJECTS}/${id}`)

export const projectCosts = (id: string): Promise<ProjectCosts> =>
  api.get(`${PROJECTS}/${id}/costs`)

export const createProject = (project: ProjectBody, keyed: Keyed): Promise<ContractProject> =>
  api.post(PROJECTS, project, keyed)

/**
 * A PATCH with only the fields that change, unlike `saveBoq`, which sends its list whole.
 */
export const updateProject = (
  id: string,
  changes: Partial<ProjectBody>,
  keyed: Keyed,
): Promise<ContractProject> => api.patch(`${PROJECTS}/${id}`, changes, keyed)

/**
 * The note goes into the body only when it has text: for undefined or an empty string the spread
 * adds nothing, and the body is just the status.
 */
export const setProjectStatus = (
  id: string,
  status: ProjectStep,
  note: string | undefined,
  keyed: Keyed,
): Promise<ContractProject> =>
  api.post(`${PROJECTS}/${id}/status`, { status, ...(note && { note }) }, keyed)

/**
 * PUT stands for the whole list, so pass all the lines that are to remain and not only the edited
 * ones.
 */
export const saveBoq = (
  id: string,
  lines: readonly BoqLineBody[],
  keyed: Keyed,
): Promise<ContractProject> => api.put(`${PROJECTS}/${id}/boq`, { lines }, keyed)

/**
 * `keyed` comes after the defaulted `extra`, so a caller with nothing extra must still pass
 * undefined or an empty object in its place. `extra` is spread last: a field there with the name
 * of an earlier one would win.
 */
export const addProjectAdvance = (
  id: string,
  amountPaise: number,
  source: ProjectPayMode,
  extra: AdvanceExtra = {},
  keyed: Keyed,
): Promise<ContractProject> =>
  api.post(`${PROJECTS}/${id}/advance`, { amountPaise, source, ...extra }, keyed)

/**
 * Answers with the whole project, as the other project writes above do, so a caller can replace
 * its copy without a second request.
 */
export const releaseProjectRetention = (
  id: string,
  release: RetentionReleaseBody,
  keyed: Keyed,
): Promise<ContractProject> => api.post(`${PROJECTS}/${id}/retention-release`, release, keyed)

export const retentionRegister = (): Promise<RetentionRegister> =>
  api.get(`${PROJECTS}/retention-register`)

// RA bills

/** Worked out, and nothing kept. */
export const previewRaBill = (projectId: string, bill: RaPreviewBody): Promise<RaPreview> =>
  api.ask(`${PROJECTS}/${projectId}/ra-bills/preview`, bill)

/**
 * Takes a `Keyed` where the preview takes none, since this call keeps the bill. The project's id
 * is needed only here and in the preview; later calls go by the bill's own id.
 */
export const createRaBill = (projectId: string, bill: RaBillBody, keyed: Keyed): Promise<RaBill> =>
  api.post(`${PROJECTS}/${projectId}/ra-bills`, bill, keyed)

/**
 * Without a `projectId` the list spans projects. The three statuses are words of this filter, in
 * lower case, and not the `status` values a bill carries, such as CANCELLED.
 */
interface RaFilter {
  page?: number
  projectId?: string
  status?: 'unbilled' | 'billed' | 'cancelled' | undefined
}

/** Of every project, the newest first. */
export const listRaBills = ({ page = 1, projectId, status }: RaFilter = {}): Promise<
  Paged<RaListEntry>
> => api.get(withQuery('/contract-ra-bills', { page, limit: 50, projectId, status }))

export const getRaBill = (id: string): Promise<RaBill> => api.get(`/contract-ra-bills/${id}`)

/**
 * Changes are partial here, whereas a measurement sheet is always sent complete.
 */
export const updateRaBill = (
  id: string,
  changes: Partial<RaBillBody>,
  keyed: Keyed,
): Promise<RaBill> => api.patch(`/contract-ra-bills/${id}`, changes, keyed)

export const cancelRaBill = (id: string, reason: string, keyed: Keyed): Promise<RaBill> =>
  api.post(`/contract-ra-bills/${id}/cancel`, { reason }, keyed)

/**
 * The body is empty because the server needs only the id. The answer holds just the invoice's id,
 * so the RA bill on screen has to be fetched again to show its invoice.
 */
export const billRaBill = (id: string, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post(`/contract-ra-bills/${id}/invoice`, {}, keyed)

/**
 * Also has no body fields, but answers with the bill itself, unlike `billRaBill`.
 */
export const applyRaAdvance = (id: string, keyed: Keyed): Promise<RaBill> =>
  api.post(`/contract-ra-bills/${id}/apply-advance`, {}, keyed)

// The measurement book

export const listMeasurements = (projectId: string): Promise<SheetList> =>
  api.get(`${PROJECTS}/${projectId}/measurements`)

/**
 * The sheet's own id is enough; the project is not part of this path or of the other paths for a
 * single sheet.
 */
export const getMeasurement = (id: string): Promise<MeasurementSheet> =>
  api.get(`${PROJECTS}/measurements/${id}`)

export const createMeasurement = (
  projectId: string,
  sheet: SheetBody,
  keyed: Keyed,
): Promise<MeasurementSheet> => api.post(`${PROJECTS}/${projectId}/measurements`, sheet, keyed)

/**
 * PUT with a full `SheetBody`, the same type as for a new sheet: send the unchanged parts too.
 */
export const updateMeasurement = (
  id: string,
  sheet: SheetBody,
  keyed: Keyed,
): Promise<MeasurementSheet> => api.put(`${PROJECTS}/measurements/${id}`, sheet, keyed)

export const signMeasurement = (
  id: string,
  signature: Signature,
  keyed: Keyed,
): Promise<MeasurementSheet> => api.post(`${PROJECTS}/measurements/${id}/sign`, signature, keyed)

/**
 * The reason travels in the body, as in the other cancel calls, and the sheet comes back as it
 * then stands.
 */
export const cancelMeasurement = (
  id: string,
  reason: string,
  keyed: Keyed,
): Promise<MeasurementSheet> => api.post(`${PROJECTS}/measurements/${id}/cancel`, { reason }, keyed)

// Variation orders and price escalation

export const listVariations = (projectId: string): Promise<VariationList> =>
  api.get(`${PROJECTS}/${projectId}/variations`)

/**
 * This and the two calls below answer with an id alone, so the list must be loaded again to show
 * the new state.
 */
export const createVariation = (
  projectId: string,
  order: VariationBody,
  keyed: Keyed,
): Promise<{ id: string }> => api.post(`${PROJECTS}/${projectId}/variations`, order, keyed)

export const updateVariation = (
  id: string,
  order: VariationBody,
  keyed: Keyed,
): Promise<{ id: string }> => api.put(`${PROJECTS}/variations/${id}`, order, keyed)

export const decideVariation = (
  id: string,
  decision: VariationDecision,
  keyed: Keyed,
): Promise<{ id: string }> => api.post(`${PROJECTS}/variations/${id}/decide`, decision, keyed)

/** Null takes the formula away. */
export const saveEscalation = (
  projectId: string,
  formula: EscalationFormula | null,
  keyed: Keyed,
): Promise<unknown> => api.put(`${PROJECTS}/${projectId}/escalation`, { formula }, keyed)

// What a project earns

export const projectProfit = (projectId: string): Promise<ProjectProfit> =>
  api.get(`${PROJECTS}/${projectId}/profit`)

export const projectMaterials = (projectId: string): Promise<ProjectMaterials> =>
  api.get(`${PROJECTS}/${projectId}/materials`)

/** Of the open projects, or of all. */
export const projectsProfit = (all = false): Promise<ProjectsProfit> =>
  api.get(withQuery(`${PROJECTS}/reports/projects-profit`, { status: all ? 'all' : undefined }))

// Labour

export const labourWorkers = (): Promise<{ items: readonly SiteWorker[] }> =>
  api.get(`${PROJECTS}/labour/workers`)

export const createWorker = (worker: NewSiteWorker, keyed: Keyed): Promise<SiteWorker> =>
  api.post(`${PROJECTS}/labour/workers`, worker, keyed)

/**
 * A partial PATCH; its body type differs from the `NewSiteWorker` that `createWorker` takes.
 */
export const updateWorker = (
  id: string,
  worker: Partial<SiteWorkerBody>,
  keyed: Keyed,
): Promise<SiteWorker> => api.patch(`${PROJECTS}/labour/workers/${id}`, worker, keyed)

/**
 * Both ends of the span may be left out; the server then picks the days, and the answer is typed
 * as one `MusterWeek`.
 */
export const projectMuster = (projectId: string, from?: string, to?: string): Promise<MusterWeek> =>
  api.get(withQuery(`${PROJECTS}/${projectId}/muster`, { from, to }))

/**
 * Sends the marks of a single day together. No `Keyed` is taken; by the meaning of PUT, the same
 * day and marks sent twice should leave the same result as once.
 */
export const markMusterDay = (
  projectId: string,
  day: string,
  marks: readonly MusterMark[],
): Promise<unknown> => api.put(`${PROJECTS}/${projectId}/muster`, { day, marks })

/**
 * Gives only the heads of the sheets; `getWageSheet` brings the full sheet.
 */
export const listWageSheets = (projectId: string): Promise<{ items: readonly WageSheetHead[] }> =>
  api.get(`${PROJECTS}/${projectId}/wage-sheets`)

export const getWageSheet = (id: string): Promise<WageSheet> =>
  api.get(`${PROJECTS}/wage-sheets/${id}`)

export const createWageSheet = (
  projectId: string,
  sheet: WageSheetBody,
  keyed: Keyed,
): Promise<WageSheet> => api.post(`${PROJECTS}/${projectId}/wage-sheets`, sheet, keyed)

/**
 * Paying and cancelling both return the full sheet, so an open sheet can be redrawn from the
 * answer.
 */
export const payWageSheet = (id: string, payment: WagePayment, keyed: Keyed): Promise<WageSheet> =>
  api.post(`${PROJECTS}/wage-sheets/${id}/pay`, payment, keyed)

export const cancelWageSheet = (id: string, reason: string, keyed: Keyed): Promise<WageSheet> =>
  api.post(`${PROJECTS}/wage-sheets/${id}/cancel`, { reason }, keyed)

// Government works

export const listWastage = (projectId: string): Promise<WastageList> =>
  api.get(`${PROJECTS}/${projectId}/wastage`)

export const addWastage = (
  projectId: string,
  entry: WastageBody,
  keyed: Keyed,
): Promise<{ id: string }> => api.post(`${PROJECTS}/${projectId}/wastage`, entry, keyed)

/**
 * An entry is added under its project but cancelled under the government root by its own id, so no
 * project id is needed.
 */
export const cancelWastage = (id: string, reason: string, keyed: Keyed): Promise<{ id: string }> =>
  api.post(`${GOV}/wastage/${id}/cancel`, { reason }, keyed)

export const listRateBooks = (): Promise<{ items: readonly RateBook[] }> =>
  api.get(`${GOV}/rate-books`)

/** A new book, or an old one loaded again. */
export const saveRateBook = (
  id: string | null,
  book: RateBookBody,
  keyed: Keyed,
): Promise<RateBook> =>
  id ? api.put(`${GOV}/rate-books/${id}`, book, keyed) : api.post(`${GOV}/rate-books`, book, keyed)

/**
 * Sends the state that is wanted and not a toggle, so a repeated call asks for the same thing.
 */
export const setRateBookActive = (id: string, isActive: boolean, keyed: Keyed): Promise<RateBook> =>
  api.post(`${GOV}/rate-books/${id}/active`, { isActive }, keyed)

/**
 * The term is sent as `q` and trimmed; a search of blanks alone becomes an empty string, the same
 * as no search.
 */
export const rateBookItems = (
  id: string,
  search = '',
): Promise<{ items: readonly RateBookItem[] }> =>
  api.get(withQuery(`${GOV}/rate-books/${id}/items`, { q: search.trim() }))

export const listTenders = (): Promise<{ items: readonly Tender[] }> => api.get(`${GOV}/tenders`)

/**
 * An id sends a PUT to that tender; null, or an empty id, sends a POST that makes a new one.
 */
export const saveTender = (id: string | null, tender: TenderBody, keyed: Keyed): Promise<Tender> =>
  id ? api.put(`${GOV}/tenders/${id}`, tender, keyed) : api.post(`${GOV}/tenders`, tender, keyed)

export const setTenderStatus = (id: string, move: TenderMove, keyed: Keyed): Promise<Tender> =>
  api.post(`${GOV}/tenders/${id}/status`, move, keyed)

/**
 * Called with nothing, it sets no filter. The total held comes from the server beside the rows, in
 * paise, and is not added up here.
 */
export const listSecurities = ({ show, projectId, tenderId }: SecurityFilter = {}): Promise<{
  items: readonly SecurityDeposit[]
  heldPaise: number
}> => api.get(withQuery(`${GOV}/securities`, { show, projectId, tenderId }))

export const addSecurity = (security: SecurityBody, keyed: Keyed): Promise<SecurityDeposit> =>
  api.post(`${GOV}/securities`, security, keyed)

export const settleSecurity = (
  id: string,
  settlement: Settlement,
  keyed: Keyed,
): Promise<SecurityDeposit> => api.post(`${GOV}/securities/${id}/settle`, settlement, keyed)

/**
 * Asks for 30 days unless told otherwise, as does the defect liability list below.
 */
export const govReminders = (days = 30): Promise<GovReminders> =>
  api.get(withQuery(`${GOV}/reminders`, { days }))

export const defectLiabilityList = (days = 30): Promise<DefectLiabilityList> =>
  api.get(withQuery(`${GOV}/defect-liability`, { days }))

/**
 * The answer is typed unknown, here and in `saveCompletion`, so callers must load the project's
 * data again and not read the result.
 */
export const saveDeductions = (
  projectId: string,
  deductions: ClientDeductions,
  keyed: Keyed,
): Promise<unknown> => api.put(`${PROJECTS}/${projectId}/deductions`, deductions, keyed)

export const saveCompletion = (
  projectId: string,
  completion: CompletionBody,
  keyed: Keyed,
): Promise<unknown> => api.put(`${PROJECTS}/${projectId}/completion`, completion, keyed)

/**
 * With a `measurementId` the photos are narrowed to one measurement; without it the project alone
 * decides.
 */
export const listSitePhotos = (
  projectId: string,
  measurementId?: string,
): Promise<{ items: readonly SitePhoto[] }> =>
  api.get(withQuery(`${PROJECTS}/${projectId}/photos`, { measurementId }))

/**
 * Only the new photo's id comes back. The picture has its own request, `sitePhotoImage`.
 */
export const addSitePhoto = (
  projectId: string,
  photo: SitePhotoBody,
  keyed: Keyed,
): Promise<{ id: string }> => api.post(`${PROJECTS}/${projectId}/photos`, photo, keyed)

/** The picture alone, as a data URL. */
export const sitePhotoImage = (id: string): Promise<{ image: string }> =>
  api.get(`${GOV}/photos/${id}/image`)

export const cancelSitePhoto = (
  id: string,
  reason: string,
  keyed: Keyed,
): Promise<{ id: string }> => api.post(`${GOV}/photos/${id}/cancel`, { reason }, keyed)

// Papers that the server draws

export const advanceVoucherPdfSource = (voucherId: string) =>
  downloadSource(`${PROJECTS}/advance-vouchers/${voucherId}/pdf`)

/**
 * Like its neighbours, it fetches nothing through `api`: it returns what `downloadSource` makes of
 * the path.
 */
export const advanceRefundVoucherPdfSource = (id: string) =>
  downloadSource(`${PROJECTS}/advance-refund-vouchers/${id}/pdf`)

export const retentionReleasePdfSource = (id: string) =>
  downloadSource(`${PROJECTS}/retention-releases/${id}/pdf`)

export const measurementPdfSource = (id: string) =>
  downloadSource(`${PROJECTS}/measurements/${id}/pdf`)

export const wageSheetPdfSource = (id: string) =>
  downloadSource(`${PROJECTS}/wage-sheets/${id}/pdf`)

/**
 * Takes the project's id, unlike the other papers, which go by the id of the voucher, release or
 * sheet.
 */
export const completionCertificatePdfSource = (projectId: string) =>
  downloadSource(`${PROJECTS}/${projectId}/completion-certificate/pdf`)
