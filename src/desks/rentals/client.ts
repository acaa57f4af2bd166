/*
 * Holds the calls of the rental desk to the server, for bookings, their money, papers and the
 * goods themselves. Each function builds a path and a body and hands them to the shared api; no
 * state is kept and no error is caught here. Writes take a keyed value and pass it on with the
 * request, while reads and the return quote go without. Most steps on a booking answer with the
 * booking as it now stands, so a caller can show that answer.
 */
import type { MadeBill } from '#/desks/kit/BillButton'
import { api, withQuery } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  RentalAvailability,
  RentalBody,
  RentalBooking,
  RentalCalendar,
  RentalDueBack,
  RentalMoney,
  RentalPage,
  RentalPaySource,
  RentalPhoto,
  RentalReturnBody,
  RentalSeason,
  ReturnedLine,
} from './rules/booking'
import type { RentalStatus } from './rules/rental'

// Bookings

interface RentalQuery {
  /**
   * The status and the search may be passed as undefined, so a screen can hand over its filters as
   * they are.
   */
  status?: RentalStatus | undefined
  search?: string | undefined
  page?: number
}

/** Fifty at a time. */
export const listRentals = ({ status, search, page = 1 }: RentalQuery = {}): Promise<RentalPage> =>
  api.get(withQuery('/rentals', { page, limit: 50, status, search: search?.trim() }))

export const rentalsDueBack = (): Promise<RentalDueBack> => api.get('/rentals/due-back')

export const getRental = (id: string): Promise<RentalBooking> => api.get(`/rentals/${id}`)

export const createRental = (booking: RentalBody, keyed: Keyed): Promise<RentalBooking> =>
  api.post('/rentals', booking, keyed)

/**
 * Takes a part of the booking, so a caller can send only the fields that change.
 */
export const updateRental = (
  id: string,
  booking: Partial<RentalBody>,
  keyed: Keyed,
): Promise<RentalBooking> => api.patch(`/rentals/${id}`, booking, keyed)

interface StepWords {
  /** Why it is cancelled. */
  reason?: string | undefined
  /** When the goods really went out. */
  wentOutAt?: string | undefined
}

/**
 * The words come before the key, so a caller with none passes undefined to get the empty default.
 * An empty reason or time is left out of the body and is not sent as an empty text.
 */
export const setRentalStatus = (
  id: string,
  status: RentalStatus,
  { reason, wentOutAt }: StepWords = {},
  keyed: Keyed,
): Promise<RentalBooking> =>
  api.post(
    `/rentals/${id}/status`,
    { status, ...(reason && { reason }), ...(wentOutAt && { wentOutAt }) },
    keyed,
  )

/**
 * Takes the goods that came back; rentalReturnQuote asks for the penalties on such lines without
 * recording a return.
 */
export const returnRental = (
  id: string,
  goods: RentalReturnBody,
  keyed: Keyed,
): Promise<RentalBooking> => api.post(`/rentals/${id}/return`, goods, keyed)

/** What the items' own penalties come to. */
export const rentalReturnQuote = (
  id: string,
  lines: readonly ReturnedLine[],
): Promise<{ totalPaise: number }> => api.ask(`/rentals/${id}/return-quote`, { lines })

// Money

export const addRentalDeposit = (
  id: string,
  amountPaise: number,
  source: RentalPaySource,
  keyed: Keyed,
): Promise<RentalBooking> => api.post(`/rentals/${id}/deposit`, { amountPaise, source }, keyed)

/**
 * Has the same shape as addRentalDeposit but another path. Mixing the two up would compile, and
 * would book the money as the wrong kind.
 */
export const addRentalAdvance = (
  id: string,
  amountPaise: number,
  source: RentalPaySource,
  keyed: Keyed,
): Promise<RentalBooking> => api.post(`/rentals/${id}/advance`, { amountPaise, source }, keyed)

/** All that is left of it, where no amount is named. */
export const returnRentalDeposit = (
  id: string,
  back: { amountPaise?: number; source: RentalPaySource },
  keyed: Keyed,
): Promise<RentalBooking> => api.post(`/rentals/${id}/return-deposit`, back, keyed)

/**
 * The body is empty: neither an amount nor a source can be named here.
 */
export const applyRentalDeposit = (id: string, keyed: Keyed): Promise<RentalBooking> =>
  api.post(`/rentals/${id}/apply-deposit`, {}, keyed)

/**
 * Answers with the bill that was made and not with the booking, unlike the steps above.
 */
export const convertRental = (id: string, keyed: Keyed): Promise<MadeBill> =>
  api.post(`/rentals/${id}/convert-to-invoice`, {}, keyed)

// Papers

export const rentalPhotos = (id: string): Promise<{ items: RentalPhoto[] }> =>
  api.get(`/rentals/${id}/photos`)

/**
 * A note of blanks alone is trimmed to nothing and left out. As the key comes last, a caller
 * without a note passes undefined in its place.
 */
export const addRentalPhoto = (
  id: string,
  imageDataUrl: string,
  note = '',
  keyed: Keyed,
): Promise<unknown> =>
  api.post(
    `/rentals/${id}/photos`,
    { imageDataUrl, ...(note.trim() && { note: note.trim() }) },
    keyed,
  )

/**
 * The kind becomes part of the path, before "-slip". It is a plain string, so the compiler cannot
 * catch a mistyped one.
 */
export const rentalSlipSource = (id: string, kind: string) =>
  paperSource(`/rentals/${id}/${kind}-slip`)

// Goods

/** What is free between two times. The goods of the booking that is being changed count as free. */
export const rentalAvailability = (
  from: string,
  to: string,
  excludeId?: string,
): Promise<RentalAvailability> =>
  api.get(withQuery('/rentals/availability', { from, to, excludeId }))

export const rentalCalendar = (month: string): Promise<RentalCalendar> =>
  api.get(withQuery('/rentals/calendar', { month }))

/**
 * The three setters below share this path, and each sends only the fields it is about. The fields
 * are typed loosely here, so the setters' own types are what guards the body.
 */
const putStock = (serviceItemId: string, fields: object, keyed: Keyed): Promise<unknown> =>
  api.put(`/rentals/stock/${serviceItemId}`, fields, keyed)

/** How many the shop owns; null where it does not count them. */
export const setRentalStock = (serviceItemId: string, ownedQty: string | null, keyed: Keyed) =>
  putStock(serviceItemId, { ownedQty }, keyed)

export const setRentalSeasons = (
  serviceItemId: string,
  seasons: readonly RentalSeason[],
  keyed: Keyed,
) => putStock(serviceItemId, { seasons }, keyed)

export const setRentalMoney = (serviceItemId: string, fields: RentalMoney, keyed: Keyed) =>
  putStock(serviceItemId, fields, keyed)
