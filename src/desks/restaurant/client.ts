/*
 * Turns each deed and question of the restaurant desk into one request to the server. The
 * functions keep no state and catch nothing, so a failed request reaches the caller as a rejected
 * promise. Writes take a `Keyed` that is handed on untouched as the last argument, except for the
 * sold-out list, which goes without one. Printable sheets and exports go through `downloadSource`
 * instead of `api`, with the address and its query built here.
 */
import { api, withQuery } from '#/net/client'
import { getLang } from '#/i18n/tr'
import { downloadSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AggregatorBody,
  AggregatorPayout,
  PayoutSettlement,
  RestaurantAggregator,
} from './types/apps'
import type { RestaurantFloor } from './types/floor'
import type { FoodCostRow, IngredientUse, RestaurantReport } from './types/reports'
import type { SettleRequest, SettleResult } from './types/settle'
import type {
  AreaBody,
  FloorSettingsBody,
  ReservationBody,
  SeatBody,
  StationBody,
  TableBody,
  WaitingBody,
} from './types/setup'
import type {
  ChallanBody,
  ChallanOfDay,
  ComboPartBody,
  ComboParts,
  ConsumptionRow,
  DishRecipe,
  ReceivedChallan,
  RecipeLineBody,
  WastageBody,
  WastageEntry,
} from './types/stock'

/**
 * Lists arrive wrapped in an object, so a caller reads `items` from the answer and cannot loop
 * over the answer itself.
 */
interface Items<Row> {
  items: Row[]
}

// Areas, tables and stations. The phone's own copies follow with the next sync pass.

export const createArea = (area: AreaBody, keyed: Keyed): Promise<unknown> =>
  api.post('/restaurant/areas', area, keyed)

/**
 * The type lets only the name through, so a change to another field of an area does not compile
 * here.
 */
export const updateArea = (
  id: string,
  area: Partial<Pick<AreaBody, 'name'>>,
  keyed: Keyed,
): Promise<unknown> => api.patch(`/restaurant/areas/${id}`, area, keyed)

export const deleteArea = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/restaurant/areas/${id}`, keyed)

export const createTable = (table: TableBody, keyed: Keyed): Promise<unknown> =>
  api.post('/restaurant/tables', table, keyed)

/**
 * Takes a whole `TableBody` although the request is a PATCH: a caller that changes one field still
 * has to supply each field the type requires.
 */
export const updateTable = (id: string, table: TableBody, keyed: Keyed): Promise<unknown> =>
  api.patch(`/restaurant/tables/${id}`, table, keyed)

export const deleteTable = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/restaurant/tables/${id}`, keyed)

/** The code that is printed already stops working. */
export const newTableQr = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/restaurant/tables/${id}/new-qr`, {}, keyed)

export const createStation = (station: StationBody, keyed: Keyed): Promise<unknown> =>
  api.post('/restaurant/stations', station, keyed)

/**
 * As with a table, the full body is required by the type, not just the changed part.
 */
export const updateStation = (id: string, station: StationBody, keyed: Keyed): Promise<unknown> =>
  api.patch(`/restaurant/stations/${id}`, station, keyed)

export const deleteStation = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/restaurant/stations/${id}`, keyed)

/**
 * The language is read when this is called, so a source made before a change of language still
 * asks for the sheet in the old one.
 */
export const qrSheetSource = () =>
  downloadSource(withQuery('/restaurant/tables/qr.pdf', { lang: getLang() }))

// The floor of the evening

export const restaurantFloor = (): Promise<RestaurantFloor> => api.get('/restaurant/floor')

/**
 * The limit is in basis points, so 500 means 5%. Null and 0 are opposites: a plain falsy test
 * would turn "no limit" into "no discount at all".
 */
export interface RestaurantSettings {
  /** The largest discount on a bill that the staff may give; null without a limit. */
  maxDiscountBps: number | null
}

export const restaurantSettings = (): Promise<RestaurantSettings> => api.get('/restaurant/settings')

/**
 * Not the counterpart of `restaurantSettings`, which reads another path. The floor's settings come
 * back inside the answer of `restaurantFloor`, so that is what to load again after a save.
 */
export const saveFloorSettings = (settings: FloorSettingsBody, keyed: Keyed): Promise<unknown> =>
  api.put('/restaurant/floor/settings', settings, keyed)

/** The whole list of what is finished today, by the server's ids. */
export const saveSoldOut = (productIds: readonly string[]): Promise<unknown> =>
  api.put('/restaurant/sold-out', { productIds })

/**
 * The moment in the body needs its own offset from UTC, as the booking form writes it; nothing is
 * converted on the way.
 */
export const createReservation = (booking: ReservationBody, keyed: Keyed): Promise<unknown> =>
  api.post('/restaurant/reservations', booking, keyed)

/**
 * Covers just the two ways a booking ends without a table. A guest who arrives goes through
 * `seatReservation`, because seating needs a `SeatBody` as well.
 */
export const patchReservation = (
  id: string,
  change: { status: 'NO_SHOW' | 'CANCELLED' },
  keyed: Keyed,
): Promise<unknown> => api.patch(`/restaurant/reservations/${id}`, change, keyed)

/**
 * Takes the same `SeatBody` as `seatWaiting`, so one seating form can serve both kinds of party
 * and differ only in the function it calls.
 */
export const seatReservation = (id: string, seat: SeatBody, keyed: Keyed): Promise<unknown> =>
  api.post(`/restaurant/reservations/${id}/seat`, seat, keyed)

export const createWaiting = (party: WaitingBody, keyed: Keyed): Promise<unknown> =>
  api.post('/restaurant/waiting', party, keyed)

/**
 * The status is fixed here, so the caller gives no more than the id; a party that gets a table
 * goes through `seatWaiting` instead.
 */
export const waitingLeft = (id: string, keyed: Keyed): Promise<unknown> =>
  api.patch(`/restaurant/waiting/${id}`, { status: 'LEFT' }, keyed)

export const seatWaiting = (id: string, seat: SeatBody, keyed: Keyed): Promise<unknown> =>
  api.post(`/restaurant/waiting/${id}/seat`, seat, keyed)

// Delivery apps

export const restaurantAggregators = (): Promise<Items<RestaurantAggregator>> =>
  api.get('/restaurant/aggregators')

/**
 * The platform itself is the key in the path, so there is no separate call to create an entry and
 * the caller needs no id from the server first.
 */
export const saveRestaurantAggregator = (
  platform: string,
  app: AggregatorBody,
  keyed: Keyed,
): Promise<unknown> => api.put(`/restaurant/aggregators/${platform}`, app, keyed)

/**
 * The answer is typed, unlike that of most writes here, so a caller can go on with the settlement
 * it describes.
 */
export const recordAggregatorPayout = (
  payout: AggregatorPayout,
  keyed: Keyed,
): Promise<PayoutSettlement> => api.post('/restaurant/aggregator-payouts', payout, keyed)

// Recipes and the kitchen's stock, all by the server's ids of the items

export const dishRecipe = (dish: string): Promise<DishRecipe> =>
  api.get(`/restaurant/recipes/${dish}`)

/**
 * Sends the recipe's lines as one list under PUT, so a caller that changes one line passes the
 * unchanged ones along too.
 */
export const saveDishRecipe = (
  dish: string,
  lines: readonly RecipeLineBody[],
  keyed: Keyed,
): Promise<DishRecipe> => api.put(`/restaurant/recipes/${dish}`, { lines }, keyed)

export const getCombo = (dish: string): Promise<ComboParts> => api.get(`/restaurant/combos/${dish}`)

/**
 * Takes the whole list of parts, like a recipe, but the answer is untyped: whoever needs the saved
 * parts asks `getCombo` again.
 */
export const saveCombo = (
  dish: string,
  parts: readonly ComboPartBody[],
  keyed: Keyed,
): Promise<unknown> => api.put(`/restaurant/combos/${dish}`, { parts }, keyed)

export const recordWastage = (wastage: WastageBody, keyed: Keyed): Promise<WastageEntry> =>
  api.post('/restaurant/wastage', wastage, keyed)

export const receiveChallan = (challan: ChallanBody, keyed: Keyed): Promise<ReceivedChallan> =>
  api.post('/restaurant/challans', challan, keyed)

/**
 * Wants the id of the entry that was written, which goes into the path, and sends no body.
 */
export const takeBackChallan = (entryId: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/restaurant/challans/${entryId}`, keyed)

export const restaurantChallans = (day: string): Promise<Items<ChallanOfDay>> =>
  api.get(withQuery('/restaurant/challans', { day }))

// Reports, by the shop's days

export const restaurantConsumption = (day: string): Promise<Items<ConsumptionRow>> =>
  api.get(withQuery('/restaurant/reports/consumption', { day }))

export const restaurantFoodCost = (): Promise<Items<FoodCostRow>> =>
  api.get('/restaurant/reports/food-cost')

/**
 * Both ends of the period are sent as given. Neither their order nor their format is checked here,
 * so that is up to the caller.
 */
export const ingredientsUsedReport = (from: string, to: string): Promise<Items<IngredientUse>> =>
  api.get(withQuery('/restaurant/reports/ingredients', { from, to }))

export const restaurantReport = (from: string, to: string): Promise<RestaurantReport> =>
  api.get(withQuery('/restaurant/reports', { from, to }))

/**
 * Carries the language in the query, which `restaurantReport` does not: the file arrives with its
 * wording already in it.
 */
export const reportFileSource = (format: 'pdf' | 'csv', from: string, to: string) =>
  downloadSource(withQuery('/restaurant/reports/export', { format, from, to, lang: getLang() }))

// Closing an order on the server, which has to know all of it

export const chargeOrderToRoom = (
  id: string,
  stayId: string,
  keyed: Keyed,
): Promise<{ stayNumber: string }> =>
  api.post(`/restaurant/orders/${id}/charge-to-room`, { stayId }, keyed)

/**
 * The order of the spreads matters: `how` comes last, so its `split` replaces the default. With no
 * terms and an empty `how` the body is just `{ split: 'NONE' }`. A caller without a split leaves
 * the key out, because an explicit undefined would also override the default.
 */
export const settleOnServer = (
  id: string,
  terms: string,
  how: Partial<SettleRequest>,
  keyed: Keyed,
): Promise<SettleResult> =>
  api.post(
    `/restaurant/orders/${id}/settle`,
    { split: 'NONE', ...(terms && { terms }), ...how },
    keyed,
  )
