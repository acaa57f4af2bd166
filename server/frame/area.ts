import type { z } from 'zod'
import type { Role, Shop } from './shop'

type NamesIn<Route extends string> = Route extends `${string}{${infer Name}}${infer Rest}`
  ? Name | NamesIn<Rest>
  : never

export interface UploadedFile {
  name: string
  type: string
  bytes: Uint8Array
}

/** What every answer is given, signed in or not. */
export interface Request<Route extends string = string> {
  params: Record<NamesIn<Route>, string>
  query: Record<string, string | undefined>
  files: Record<string, UploadedFile>
  /** The JSON body, checked: what does not fit is refused in one sentence. */
  body: <Shape extends z.ZodType>(shape: Shape) => z.output<Shape>
  header: (name: string) => string | undefined
  /** The install that asks, as it names itself. */
  device: string | null
  /** What must stay written although the answer is a refusal, such as a count of wrong PINs. */
  evenIfRefused: (work: () => void) => void
}

export interface Member {
  id: string
  name: string
  role: Role
}

export interface Call<Route extends string = string> extends Request<Route> {
  shop: Shop
  user: Member
  sessionId: string
  /** Refuses everybody else. */
  only: (...roles: Role[]) => void
}

export interface OpenCall<Route extends string = string> extends Request<Route> {
  house: House
  /** Who holds the token that came along, if any. */
  session: { userId: string; sessionId: string } | null
}

/** The whole server: all businesses and users. Only signing in and making a business need it. */
export interface House {
  db: Shop['db']
  secret: string
  shop: (id: string, device?: string | null) => Shop
}

export interface Area {
  answers: Record<string, (call: Call) => unknown>
  openAnswers: Record<string, (call: OpenCall) => unknown>
  tables: string
  seed?: (shop: Shop) => void
}

/**
 * The answers of one area, by method and path. What an answer returns is the `data` that the
 * application gets. It is worked out at once, in one transaction: a refusal takes back whatever was
 * written, and a repeat with the same Idempotency-Key gets the first answer again.
 *
 *     'POST /rentals': ({ shop, body }) => {
 *       const booking = body(z.object({ productId: z.string(), from: day, until: day }))
 *       if (booking.until < booking.from) refuse(422, 'ENDS_EARLY', 'It ends before it starts.')
 *       return shop.records<Booking>('rentalBooking').add({ ...booking, status: 'BOOKED' })
 *     },
 */
export function area<Route extends string = never, Open extends string = never>(parts: {
  answers?: { [R in Route]: (call: Call<R>) => unknown }
  /** For people who have not signed in to a business yet. */
  openAnswers?: { [R in Open]: (call: OpenCall<R>) => unknown }
  /** Tables of its own, where sums need them: CREATE … IF NOT EXISTS, each with a business_id. */
  tables?: string
  /** Demo data for a new shop. Runs once, after the items and parties are there. */
  seed?: (shop: Shop) => void
}): Area {
  return {
    answers: parts.answers ?? {},
    openAnswers: parts.openAnswers ?? {},
    tables: parts.tables ?? '',
    seed: parts.seed,
  }
}
