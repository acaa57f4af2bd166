/*
 * Gives the mandi screens one typed function for each request they make of the server. Plain reads
 * use get, with their filters in the query. Questions that need a body, such as previews, use ask
 * and take no key. Every post, put and patch takes a Keyed as its last required argument and hands
 * it on with the request. Papers and files come back as a download source and not as data, and
 * long lists are either gathered by allPages or left to the caller page by page.
 */
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import type {
  BuyerBillBody,
  BuyerBillPreview,
  CreditLine,
  MandiCreditPass,
  MandiPayouts,
  MandiSummary,
} from './types/bills'
import type {
  AamadForm,
  CollectionList,
  FeeReturn,
  HisabPatrak,
  KharidBills,
  MarketFeeAccount,
  Tds194qYear,
} from './types/committee'
import type { LotFilter, MandiLot, MandiLotBody, MandiLotPhoto, MandiVehicle } from './types/lots'
import type {
  FarmerPayBody,
  MandiFarmer,
  MandiPatti,
  MandiPattiBody,
  PattiPreview,
  PattiRow,
} from './types/pattis'
import type {
  ArrivalRegister,
  BuyerStatement,
  CommissionByProduce,
  FarmerStatement,
  MandiAgeing,
  MandiPeriod,
  MandiReportFigures,
  MandiReportFilters,
  PattisDue,
  ProduceDaily,
  SaleRegister,
} from './types/reports'
import type { MandiRateBoard, MandiRateBody, MandiSale, MandiSaleBody } from './types/sales'
import type { MandiSettings } from './types/settings'

// Settings

export const mandiSettings = (): Promise<MandiSettings> => api.get('/mandi/settings')

/**
 * Takes the whole settings object, not a part of it. A form that changes one field must start from
 * what mandiSettings returned and send the rest along.
 */
export const saveMandiSettings = (settings: MandiSettings, keyed: Keyed): Promise<unknown> =>
  api.put('/mandi/settings', settings, keyed)

// Lots

interface LotFilters {
  /**
   * Undefined is spelled out in these types so that a caller may hand over a filter that is not
   * set, even where the compiler tells a missing field from an undefined one.
   */
  day?: string | undefined
  status?: LotFilter | undefined
  search?: string | undefined
  /** The farmer. */
  contactId?: string | undefined
}

/**
 * Gathers the pages, 50 lots each, into one list: 120 lots take three pages. The same filters go
 * with each page, otherwise the pages would not belong to one listing.
 */
export const listMandiLots = ({
  day,
  status,
  search,
  contactId,
}: LotFilters): Promise<ListPage<MandiLot>> =>
  allPages((page) =>
    api.get(withQuery('/mandi/lots', { day, status, search, contactId, page, limit: 50 })),
  )

export const getMandiLot = (id: string): Promise<MandiLot> => api.get(`/mandi/lots/${id}`)

export const createMandiLot = (lot: MandiLotBody, keyed: Keyed): Promise<MandiLot> =>
  api.post('/mandi/lots', lot, keyed)

/**
 * The arrival day is left out of the type, so a lot cannot be moved to another day through this
 * call. The version goes through beganWith together with the key, and not in the body.
 */
export const updateMandiLot = (
  id: string,
  lot: Omit<MandiLotBody, 'arrivalDate'>,
  keyed: Keyed,
  /** The version that was read; a form of the kit sends it by itself. */
  began?: string,
): Promise<MandiLot> => api.patch(`/mandi/lots/${id}`, lot, beganWith(began, keyed))

/**
 * Cancelling and returning are separate deeds with the same body. Only the path tells them apart,
 * so a mix-up would not show in the types.
 */
export const cancelMandiLot = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/mandi/lots/${id}/cancel`, { reason }, keyed)

/** The unsold part goes back to the farmer. */
export const returnMandiLot = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/mandi/lots/${id}/return`, { reason }, keyed)

export const mandiLotPhotos = (id: string): Promise<{ items: MandiLotPhoto[] }> =>
  api.get(`/mandi/lots/${id}/photos`)

/**
 * The picture travels as a data URL inside the JSON body, not as a file upload, so the caller must
 * have encoded it first.
 */
export const addMandiLotPhoto = (
  id: string,
  imageDataUrl: string,
  keyed: Keyed,
): Promise<unknown> => api.post(`/mandi/lots/${id}/photos`, { imageDataUrl }, keyed)

/**
 * Returns a source for the slip, not its contents. The kind, paper and language are part of the
 * address, so another choice needs a new source.
 */
export const mandiLotSlipSource = (id: string, kind: string, paper: string, lang: string) =>
  downloadSource(withQuery(`/mandi/lots/${id}/slip`, { kind, paper, lang }))

// Vehicles

export const mandiVehicles = ({
  search,
  all = false,
}: {
  /**
   * When all is not asked for, null goes to the query and not false. The search goes on as it
   * came, undefined included.
   */
  search?: string
  /** With those that were taken off the list. */
  all?: boolean
}): Promise<{ items: MandiVehicle[] }> =>
  api.get(withQuery('/mandi/vehicles', { search, all: all || null }))

/**
 * Only the vehicle number is required; the other fields may be left out and added later through
 * updateMandiVehicle.
 */
export const addMandiVehicle = (
  vehicle: Pick<MandiVehicle, 'vehicleNo'> & Partial<MandiVehicle>,
  keyed: Keyed,
): Promise<MandiVehicle> => api.post('/mandi/vehicles', vehicle, keyed)

/**
 * Sends just the fields that changed. No version goes with them, unlike with a lot.
 */
export const updateMandiVehicle = (
  id: string,
  changes: Partial<MandiVehicle>,
  keyed: Keyed,
): Promise<MandiVehicle> => api.patch(`/mandi/vehicles/${id}`, changes, keyed)

// Auction sales

export const sellMandiLot = (id: string, sale: MandiSaleBody, keyed: Keyed): Promise<MandiSale> =>
  api.post(`/mandi/lots/${id}/sales`, sale, keyed)

/**
 * These filters are shared by the single page and the full list of sales, so both ask the same
 * question.
 */
interface SalesAsked {
  day?: string | undefined
  status?: 'unbilled' | 'billed' | 'cancelled' | undefined
}

/** The newest first. */
export const mandiSalesPage = (
  { day, status }: SalesAsked,
  page: number,
): Promise<ListPage<MandiSale>> =>
  api.get(withQuery('/mandi/sales', { day, status, page, limit: 100 }))

/**
 * Walks through mandiSalesPage, 100 sales at a time, so 250 sales need three pages. A screen that
 * shows a page at a time should call mandiSalesPage itself.
 */
export const listMandiSales = (asked: SalesAsked): Promise<ListPage<MandiSale>> =>
  allPages((page) => mandiSalesPage(asked, page))

export const cancelMandiSale = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/mandi/sales/${id}/cancel`, { reason }, keyed)

/**
 * The id is that of the sale, not of the lot. The rate has a path of its own, so nothing else of
 * the sale goes with it.
 */
export const updateMandiSaleRate = (
  id: string,
  rate: MandiRateBody,
  keyed: Keyed,
): Promise<unknown> => api.patch(`/mandi/sales/${id}/rate`, rate, keyed)

/**
 * Without a day the query gets undefined, and the choice of day is left to the server.
 */
export const mandiRateBoard = (day?: string): Promise<MandiRateBoard> =>
  api.get(withQuery('/mandi/rate-board', { day }))

// Buyers' bills and credit notes

export const previewMandiBuyerBill = (asked: {
  /**
   * A preview is a question with a body: it goes through ask and needs no key, so a form may
   * repeat it while its fields change.
   */
  contactId: string
  day: string
}): Promise<BuyerBillPreview> => api.ask('/mandi/buyer-bills/preview', asked)

/**
 * Answers with the invoice's id alone. Whoever wants to show the bill has to read it with that id.
 */
export const makeMandiBuyerBill = (
  bill: BuyerBillBody,
  keyed: Keyed,
): Promise<{ invoiceId: string }> => api.post('/mandi/buyer-bills', bill, keyed)

/** How much of the bill's charges goes back with this produce. */
export const mandiCreditSuggest = (
  invoiceId: string,
  lines: readonly CreditLine[],
): Promise<{ lines: readonly CreditLine[] }> =>
  api.ask('/mandi/credit-suggest', { invoiceId, lines })

/**
 * Reading and passing share one path and one answer type. The result of passMandiCredit can
 * therefore take the place of what was read here, without a second request.
 */
export const getMandiCreditPass = (creditNoteId: string): Promise<MandiCreditPass> =>
  api.get(`/mandi/credit-notes/${creditNoteId}/pass`)

/**
 * The body is empty, as the credit note in the path is all that the server is told.
 */
export const passMandiCredit = (creditNoteId: string, keyed: Keyed): Promise<MandiCreditPass> =>
  api.post(`/mandi/credit-notes/${creditNoteId}/pass`, {}, keyed)

// Pattis and farmers

export const previewMandiPatti = (patti: MandiPattiBody): Promise<PattiPreview> =>
  api.ask('/mandi/pattis/preview', patti)

/**
 * Takes the same body type as previewMandiPatti, so a form can send exactly what it previewed.
 */
export const createMandiPatti = (patti: MandiPattiBody, keyed: Keyed): Promise<MandiPatti> =>
  api.post('/mandi/pattis', patti, keyed)

/** The newest first; a season has thousands. */
export const listMandiPattis = (
  { status }: { status?: 'due' | 'paid' | 'cancelled' | undefined },
  page = 1,
): Promise<ListPage<PattiRow>> => api.get(withQuery('/mandi/pattis', { status, page, limit: 50 }))

/**
 * Gives the full patti, while the list above has only a PattiRow for each.
 */
export const getMandiPatti = (id: string): Promise<MandiPatti> => api.get(`/mandi/pattis/${id}`)

export const cancelMandiPatti = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/mandi/pattis/${id}/cancel`, { reason }, keyed)

/**
 * The body type is the same for paying a patti, giving an advance, paying an earlier balance,
 * taking an advance back and paying the market fee. The compiler cannot notice a wrong one among
 * them; the function chosen decides what the money is for.
 */
export const payMandiPatti = (id: string, payment: FarmerPayBody, keyed: Keyed): Promise<unknown> =>
  api.post(`/mandi/pattis/${id}/pay`, payment, keyed)

/** A link to its PDF that the farmer can open. */
export const mandiPattiLink = (id: string, paper: string, lang: string): Promise<{ url: string }> =>
  api.ask(withQuery(`/mandi/pattis/${id}/link`, { paper, lang }), {})

/**
 * Takes the same paper and language as mandiPattiLink, but gives a source to download from and not
 * a url to pass on.
 */
export const mandiPattiPdfSource = (id: string, paper: string, lang: string) =>
  downloadSource(withQuery(`/mandi/pattis/${id}/pdf`, { paper, lang }))

/**
 * The farmer's id is what the calls for advances and earlier payments below expect, too.
 */
export const getMandiFarmer = (id: string): Promise<MandiFarmer> => api.get(`/mandi/farmers/${id}`)

export const giveMandiAdvance = (
  farmerId: string,
  payment: FarmerPayBody,
  keyed: Keyed,
): Promise<unknown> => api.post(`/mandi/farmers/${farmerId}/advance`, payment, keyed)

/** On his balance from before. */
export const payMandiEarlier = (
  farmerId: string,
  payment: FarmerPayBody,
  keyed: Keyed,
): Promise<unknown> => api.post(`/mandi/farmers/${farmerId}/earlier-payment`, payment, keyed)

/**
 * The counterpart of giveMandiAdvance. The body says nothing of the direction, so the sum goes in
 * as for a payment, and the path tells the server which way it went.
 */
export const takeMandiAdvanceBack = (
  farmerId: string,
  payment: FarmerPayBody,
  keyed: Keyed,
): Promise<unknown> => api.post(`/mandi/farmers/${farmerId}/advance-back`, payment, keyed)

/**
 * Here the id is that of the advance, not of the farmer as in the calls above.
 */
export const mandiAdvancePdfSource = (id: string, lang: string) =>
  downloadSource(withQuery(`/mandi/advances/${id}/pdf`, { lang }))

/**
 * The payouts are handled in three steps: read them here, take the file for the bank, then record
 * the paid ones by patti number. Fetching the file records nothing as paid; that needs
 * recordMandiPayouts.
 */
export const mandiPayouts = (): Promise<MandiPayouts> => api.get('/mandi/payouts')

/** For the bank: every patti that is still to be paid. */
export const mandiPayoutFileSource = () => downloadSource('/mandi/payouts/file')

/** The bank has paid the pattis with these numbers. */
export const recordMandiPayouts = (numbers: readonly string[], keyed: Keyed): Promise<unknown> =>
  api.post('/mandi/payouts/paid', { numbers }, keyed)

// The market committee

export const mandiMarketFee = ({ from, to }: MandiPeriod): Promise<MarketFeeAccount> =>
  api.get(withQuery('/mandi/market-fee', { from, to }))

/**
 * Belongs to no farmer or patti, so unlike the other payments it has no id in its path.
 */
export const payMandiMarketFee = (payment: FarmerPayBody, keyed: Keyed): Promise<unknown> =>
  api.post('/mandi/market-fee/payments', payment, keyed)

export const mandiCollectionList = (): Promise<CollectionList> => api.get('/mandi/collection-list')

export const mandiAamadForm = ({ from, to }: MandiPeriod): Promise<AamadForm> =>
  api.get(withQuery('/mandi/forms/aamad', { from, to }))

export const mandiKharidBills = ({ from, to }: MandiPeriod): Promise<KharidBills> =>
  api.get(withQuery('/mandi/forms/kharid-bills', { from, to }))

export const mandiHisabPatrak = ({ from, to }: MandiPeriod): Promise<HisabPatrak> =>
  api.get(withQuery('/mandi/forms/hisab-patrak', { from, to }))

/**
 * Asks for one month, where the other forms of the committee take a first and a last day.
 */
export const mandiFeeReturn = (month: string): Promise<FeeReturn> =>
  api.get(withQuery('/mandi/forms/market-fee-return', { month }))

export const mandiTds194q = (): Promise<Tds194qYear> => api.get('/mandi/tds-194q')

/**
 * The answer has no type yet, so a caller has to check its shape before using a field of it.
 */
export const mandiEnam = (): Promise<unknown> => api.get('/mandi/enam')

// Summary and reports

export const mandiSummary = (): Promise<MandiSummary> => api.get('/mandi/summary')

/**
 * The filters are picked out by name. Anything else in the object that a screen passes stays out
 * of the query, and a new filter has to be added in both places here.
 */
export const mandiReports = ({
  from,
  to,
  farmerId,
  productId,
  buyerId,
}: MandiReportFilters): Promise<MandiReportFigures> =>
  api.get(withQuery('/mandi/reports', { from, to, farmerId, productId, buyerId }))

export const mandiSaleRegister = ({
  from,
  to,
  farmerId,
  productId,
  buyerId,
}: MandiReportFilters): Promise<SaleRegister> =>
  api.get(withQuery('/mandi/sale-register', { from, to, farmerId, productId, buyerId }))

/**
 * The type leaves out the buyer, so a screen that shares its filters among the reports has to know
 * that this one does not narrow by buyer.
 */
export const mandiArrivalRegister = ({
  from,
  to,
  farmerId,
  productId,
}: Omit<MandiReportFilters, 'buyerId'>): Promise<ArrivalRegister> =>
  api.get(withQuery('/mandi/arrival-register', { from, to, farmerId, productId }))

export const mandiProduceDaily = ({
  from,
  to,
  productId,
}: MandiPeriod & { productId?: string | undefined }): Promise<ProduceDaily> =>
  api.get(withQuery('/mandi/produce-daily', { from, to, productId }))

export const mandiAgeing = (): Promise<MandiAgeing> => api.get('/mandi/ageing')

/**
 * The number of days may be left out; it then goes to the query as undefined, and no default is
 * set here.
 */
export const mandiPattisDue = (days?: number): Promise<PattisDue> =>
  api.get(withQuery('/mandi/pattis-due', { days }))

export const mandiCommissionByProduce = ({ from, to }: MandiPeriod): Promise<CommissionByProduce> =>
  api.get(withQuery('/mandi/commission-by-produce', { from, to }))

/**
 * Takes a farmer's id, and the next function a buyer's. Both are plain strings, so the compiler
 * will not catch one used for the other.
 */
export const mandiFarmerStatement = (
  id: string,
  { from, to }: MandiPeriod,
): Promise<FarmerStatement> => api.get(withQuery(`/mandi/statements/farmer/${id}`, { from, to }))

export const mandiBuyerStatement = (
  id: string,
  { from, to }: MandiPeriod,
): Promise<BuyerStatement> => api.get(withQuery(`/mandi/statements/buyer/${id}`, { from, to }))
