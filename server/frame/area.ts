import type { z } from 'zod'
import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { ModuleKey } from '../core/settings/modules'
import type { Access } from './access'
import type { Deed } from './activity'
import type { Right } from './rights'
import type { Asker, Role, Shop } from './shop'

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
  /** What the phone says of a change that waited there: `shop.madeAt()` is what it is booked by. */
  madeAt: Date | null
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
  /** What this member may see and do. */
  access: Access
  /** Where the right depends on what was sent: refuses whoever has not got this box. */
  may: (box: AccessBox) => void
  can: (box: AccessBox) => boolean
  /**
   * Every change is told in the shop's log by its address and its answer. This says it better, or tells
   * what would not be told: a change of somebody's own account.
   */
  log: (deed: Partial<Deed>) => void
  /** A secret text that only this server can make, and makes again from the same name. */
  tokenFor: (name: string) => string
  /** Which records a question to the guide may mean that asks for this task. */
  nameable: (task: NamedFor) => readonly Nameable[]
  /** Refuses everybody else. */
  only: (...roles: Role[]) => void
}

/** Made by `may`, `only` or `everyMember`: nothing is answered without saying to whom. */
export interface Answer<Route extends string = string> {
  right: Right
  /** What takes its time comes first; what it gives is then run in one transaction. */
  begin(call: Call<Route>): (() => unknown) | Promise<() => unknown>
}

export interface OpenCall<Route extends string = string> extends Request<Route> {
  house: House
  /** Who holds the token that came along, if any. */
  session: { userId: string; sessionId: string } | null
}

/** For a page whose figures take their time: they come first and write nothing, and others go in between. */
export interface Prepared<Route extends string = string> {
  begin(call: OpenCall<Route>): Promise<() => Response>
}

export type OpenAnswer<Route extends string = string> =
  | ((call: OpenCall<Route>) => unknown)
  | Prepared<Route>

/** The whole server: all businesses and users. Only signing in and making a business need it. */
export interface House {
  db: Shop['db']
  secret: string
  shop: (id: string, asker?: Asker) => Shop
}

/** A record as people name it when they ask the guide for something: a job, a plan, a room, a table. */
export interface Nameable {
  id: string
  /** As the guide's card calls it. */
  label: string
  /** What people say for it, beside its label and its party: "14", "the blue scooter". */
  words?: readonly string[]
  /** Whose it is: "Gita's job" is found by her. */
  contactId?: string | null
  /** Where it is of one item alone. */
  productId?: string
}

/** A task; or a bill, for which the records of all tasks count, and those that only bill. */
export type NamedFor = TradeTaskKey | 'bill'

type Nameables = { readonly [Task in NamedFor]?: (shop: Shop) => readonly Nameable[] }

export interface Area {
  answers: Record<string, Answer>
  deeds: Readonly<Record<string, readonly string[]>>
  costs: readonly string[]
  nameables: Nameables
  openAnswers: Record<string, (call: OpenCall) => unknown>
  pages: Record<string, OpenAnswer>
  tables: string
  module?: ModuleKey | undefined
  seed?: ((shop: Shop) => void) | undefined
  everyMinute?: ((shop: Shop) => void) | undefined
}

/**
 * The answers of one area, by method and path, each with who gets it. What an answer returns is the
 * `data` that the application gets. It is worked out at once, in one transaction: a refusal takes back
 * whatever was written, and a repeat with the same Idempotency-Key gets the first answer again.
 *
 *     'POST /rentals': may('billing.write', ({ shop, body }) => {
 *       const booking = body(z.object({ productId: z.string(), from: day, until: day }))
 *       if (booking.until < booking.from) refuse(422, 'ENDS_EARLY', 'It ends before it starts.')
 *       return shop.records<Booking>('vehicleDeal').add({ ...booking, status: 'BOOKED' })
 *     }),
 */
export function area<
  Route extends string = never,
  Open extends string = never,
  Page extends string = never,
>(parts: {
  answers?: { [R in Route]: Answer<R> }
  /**
   * What the shop's log calls a change, where its address makes odd words: "created a clear" says nothing
   * to whoever reads who did what. Each has its Hindi and Gujarati among the area's texts, `fromServer`.
   */
  deeds?: Readonly<Record<string, readonly NoInfer<Route>[]>>
  /**
   * Money in these answers that tells what the shop pays or earns, and is not for everybody. Only for names
   * that were given to us: whatever is called cost…Paise, profit…Paise and the like is hidden by itself.
   */
  costs?: readonly string[]
  /**
   * Which records people may mean who ask the guide for a task of this area. The guide finds them in the
   * question, in all its languages, and asks where two fit: here stands only what there is to choose from.
   * Where a bill is asked for, it names the record that bills the same.
   *
   *     nameables: { room_checkin: (shop) => freeRooms(shop).map(({ id, number }) => ({ id, label: number })) }
   */
  nameables?: Nameables
  /** For people who have not signed in to a business yet. */
  openAnswers?: { [R in Open]: (call: OpenCall<R>) => unknown }
  /** What a browser opens, by its whole path: outside the application's own addresses. */
  pages?: { [R in Page]: ((call: OpenCall<R>) => Response) | Prepared<R> }
  /** The module that the owner can switch off, and all of this with it. */
  module?: ModuleKey
  /** Tables of its own, where sums need them: CREATE … IF NOT EXISTS, each with a business_id. */
  tables?: string
  /** Demo data for a new shop. Runs once, after the items and parties are there. */
  seed?: (shop: Shop) => void
  /** What goes by the clock, such as a report at 8: it is asked each minute, and looks whether it is time. */
  everyMinute?: (shop: Shop) => void
}): Area {
  return {
    answers: parts.answers ?? {},
    deeds: parts.deeds ?? {},
    costs: parts.costs ?? [],
    nameables: parts.nameables ?? {},
    openAnswers: parts.openAnswers ?? {},
    pages: parts.pages ?? {},
    tables: parts.tables ?? '',
    module: parts.module,
    seed: parts.seed,
    everyMinute: parts.everyMinute,
  }
}
