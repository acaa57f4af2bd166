import { Hono, type Context } from 'hono'
import { compress } from 'hono/compress'
import { cors } from 'hono/cors'
import { asMerged, mergedParams } from '../core/merging/merged'
import { openedByLink } from '../core/papers/browserPaper'
import { isModuleOn } from '../core/settings/modules'
import { tellOfLostRight } from '../core/team/tellOwner'
import { ticketHolder } from '../core/signIn/tickets'
import { accessOf, accessSince, type Access, looksOnly } from './access'
import { ACTIVITY_TABLES, type Deed, deedOf, keepActivity, reasonIn } from './activity'
import type { Area, House, Member, NamedFor, OpenAnswer, OpenCall } from './area'
import { callOf } from './call'
import type { Database } from './database'
import { costsHidden, withoutCosts, withoutEmptyCosts } from './hiddenCosts'
import { KeptAnswers, type AnswerKey } from './keptAnswers'
import { checkNamed } from './ownRecords'
import { Refusal, refuse } from './refusal'
import { contentsOf, momentIn, readSent, requestOf } from './request'
import { isAllowed, isOwnWork, whoMay } from './rights'
import { type MemberRoute, routesOf } from './routes'
import { Shop, type Role } from './shop'
import { derivedToken, readToken } from './tokens'

type Replacer = (field: string, value: unknown) => unknown

const LONGEST_BODY = 20 * 1024 * 1024
/** Of somebody who has not signed in: while a large one is unpacked, every till waits. */
const LONGEST_OF_STRANGER = 100 * 1024
/** Of a report that comes back as a file: 50,000 rows of 60 columns. */
const MOST_VALUES_OF_REPORT = 3_000_000

export interface Settings {
  areas: readonly Area[]
  secret: string
  database: Database
  /** Browser origins beside those of this machine. */
  origins?: string[]
}

export function createApp({ areas, secret, database: db, origins = [] }: Settings): Hono {
  db.script(ACTIVITY_TABLES)
  for (const { tables } of areas) db.script(tables)
  const kept = new KeptAnswers(db)
  const house: House = { db, secret, shop: (id, asker) => new Shop(db, id, asker) }
  const app = new Hono()

  // Whoever uses the browser or the phone next would find the answers in its cache.
  app.use(async (c, next) => {
    await next()
    c.header('Cache-Control', 'no-store')
  })

  // A new phone reads the whole shop, which is twelve times as long without it. Pictures and PDFs stay as they are.
  app.use(compress())

  app.use(
    cors({
      origin: (origin) => (isOwnMachine(origin) || origins.includes(origin) ? origin : null),
      allowMethods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
      exposeHeaders: ['Retry-After', 'Content-Disposition', 'Date', 'X-Shop-Changed'],
      maxAge: 600,
    }),
  )
  app.notFound((c) =>
    refusal(
      c,
      new Refusal(404, 'NO_ANSWER', `Nothing answers ${c.req.method} ${c.req.path} here yet.`),
    ),
  )
  app.onError((failure, c) => {
    if (failure instanceof Refusal) return refusal(c, failure)
    console.error(`${c.req.method} ${c.req.path}`, failure)
    return c.json(
      {
        success: false,
        error: 'Something went wrong on the server. Nothing was changed.',
        details: { code: 'SERVER_FAULT' },
      },
      500,
    )
  })

  for (const route of routesOf(areas)) {
    app.on(route.method, route.path.replace(/\{(\w+)\}/g, ':$1'), (c) =>
      route.open ? answerOpen(c, route.answer) : answerMember(c, route),
    )
  }
  return app

  async function answerOpen(c: Context, answer: OpenAnswer): Promise<Response> {
    const session = claimsOf(c)
    const later: (() => void)[] = []
    const sent = await readSent(c, session ? LONGEST_BODY : LONGEST_OF_STRANGER)
    const request = requestOf(c, sent, later)
    const call: OpenCall = {
      ...request,
      house,
      session: session && { userId: session.sub, sessionId: session.sid },
    }
    const work = typeof answer === 'function' ? () => answer(call) : await answer.begin(call)
    return openedByLink(() => written(c, later, work))
  }

  async function answerMember(c: Context, route: MemberRoute): Promise<Response> {
    const { user, sessionId, business } = memberOf(c)
    checkMarked(c, db, user.id)
    // Running tills read the shop anew by it. Told as it was before this request: rather once too often.
    c.header('X-Shop-Changed', changedAt(business))
    const access = accessOf(house.shop(business), user.id, user.role)
    const recordedAt = momentIn(c.req.header('X-Recorded-At'))
    const held = recordedAt
      ? accessSince(house.shop(business), user.id, access, recordedAt)
      : access
    const allowed = isSentLater(route) ? held : access
    checkAccess(c, route, allowed, house.shop(business))
    const changes = c.req.method !== 'GET'
    const named = { business, user: user.id, route: `${c.req.method} ${c.req.path}` }
    const header = (changes && c.req.header('Idempotency-Key')) || null
    return kept.alone(header ? { ...named, key: header } : null, async () => {
      const later: (() => void)[] = []
      const isHidden = costsHidden(access, route.answer.right, route.costs)
      const isReport = route.path.endsWith('/insights/render')
      const arrived = await readSent(c, LONGEST_BODY, isReport ? MOST_VALUES_OF_REPORT : undefined)
      const body = isHidden ? withoutEmptyCosts(arrived.body, isHidden) : arrived.body
      const sent = { ...arrived, body }
      // What was sent before a merge and comes again after it is still the same request.
      const meant = { ...sent, body: changes ? asMerged(house.shop(business), body) : body }
      const request = requestOf(c, meant, later)
      request.params = mergedParams(house.shop(business), route.path, request.params)
      request.query = mergedParams(house.shop(business), route.path, request.query)
      const { recordScope, billAnyCustomer } = allowed
      const shop = house.shop(business, {
        device: request.device,
        madeAt: request.madeAt,
        recordedAt,
        userId: user.id,
        sessionId,
        boxes: allowed.boxes,
        lostBoxes: allowed.boxes.filter((box) => !access.boxes.includes(box)),
        viewer: recordScope === 'OWN' ? { userId: user.id, billAnyCustomer } : null,
      })
      // Whoever knew the duplicate may go on with its customer, who is somebody else's by name since the merge.
      if (!isOwnWork(route.answer.right)) {
        checkNamed(shop, changes ? { own: c.req.param(), seen: body } : { seen: request.params })
      }

      // A change is worked out from all that is there; what is shown is what the member may see.
      const tokenFor = (name: string) => derivedToken(name, secret)
      const seen = changes ? shop : shop.seen
      const nameable = (task: NamedFor) =>
        areas
          .flatMap(({ nameables }) =>
            task === 'bill' ? Object.values(nameables) : nameables[task],
          )
          .flatMap((listed) => listed?.(shop.seen) ?? [])
      const asked = { request, shop: seen, user, sessionId, access, tokenFor, nameable }
      const { call, told } = callOf(asked)
      const work = await route.answer.begin(call)
      const workAndLog = () => {
        const data = work()
        const { right } = route.answer
        const isLogged = (right.to !== 'everyMember' || isOwnWork(right)) && changesSomething(c)
        if (isLogged || told.length > 0) {
          const deed: Deed = Object.assign(
            deedOf(c.req.method, route.path, data, route.deed),
            reasonIn(body),
            ...told,
          )
          keepActivity(shop, user.id, deed)
          if (isToldLater(route) && !isAllowed(route.answer.right, access)) {
            tellOfLostRight(shop, deed.subject)
          }
        }
        return data
      }
      const key = (changes && keyIn(sent.body)) || header
      return written(c, later, workAndLog, {
        key: key ? { ...named, key, contents: contentsOf(sent) } : null,
        leftOn: user.role === 'owner' ? request.device : null,
        replacer: isHidden ? withoutCosts(isHidden) : undefined,
      })
    })
  }

  /** One request, one transaction: the change and the kept answer are on disk together or not at all. */
  function written(
    c: Context,
    later: (() => void)[],
    work: () => unknown,
    {
      key = null,
      leftOn = null,
      replacer,
    }: { key?: AnswerKey | null; leftOn?: string | null; replacer?: Replacer | undefined } = {},
  ): Response {
    try {
      const result = db.transaction(() => {
        const before = key && kept.find(key, leftOn)
        if (before) return before
        const data = work()
        if (data instanceof Response) return data
        if (data instanceof Promise)
          throw new Error('An answer is worked out at once, not awaited.')
        const answer = { success: true, data: data ?? null }
        const body = JSON.stringify(answer, replacer)
        if (key) kept.keep(key, c.req.header('X-Device-Id') ?? null, body)
        return body
      })
      if (result instanceof Response) return result
      return c.body(result, 200, {
        'Content-Type': 'application/json',
        // By this a short answer is known, which is sooner sent than compressed.
        'Content-Length': String(Buffer.byteLength(result)),
      })
    } catch (failure) {
      db.transaction(() => later.forEach((write) => write()))
      throw failure
    }
  }

  function changedAt(business: string): string | undefined {
    return db.row<{ at: string }>(
      `SELECT updated_at AS at FROM records
       WHERE business_id = :business AND kind = 'business' AND id = :business`,
      { business },
    )?.at
  }

  function claimsOf(c: Context) {
    const token = /^Bearer (.+)$/.exec(c.req.header('Authorization') ?? '')?.[1]
    return token ? readToken(token, secret, db.now()) : null
  }

  function memberOf(c: Context): { user: Member; sessionId: string; business: string } {
    const claims = claimsOf(c)
    // The role is read anew, so that whoever was taken out of the shop is out at once.
    const member = claims?.businessId
      ? db.row<{ name: string; role: Role }>(
          `SELECT users.name, members.role FROM sessions
           JOIN users ON users.id = sessions.user_id
           JOIN members ON members.user_id = users.id AND members.business_id = :business
           WHERE sessions.id = :session AND users.id = :user`,
          { business: claims.businessId, session: claims.sid, user: claims.sub },
        )
      : undefined
    if (!claims?.businessId || !member) refuse(401, 'SIGN_IN', 'Sign in again.')
    return {
      user: { id: claims.sub, ...member },
      sessionId: claims.sid,
      business: claims.businessId,
    }
  }
}

/** The guide marks what it changes for good: without the PIN of whoever asks, nothing of it passes. */
function checkMarked(c: Context, db: Database, userId: string): void {
  if (!c.req.header('X-Ask-Risk')) return
  if (ticketHolder(db, 'stepUp', c.req.header('X-Step-Up') ?? '') === userId) return
  refuse(428, 'CONFIRM_REQUIRED', 'Your shop asks you to confirm this change.', {
    needReason: false,
    needPin: true,
  })
}

const isSentLater = ({ answer: { right } }: MemberRoute): boolean =>
  right.to === 'boxes' && right.evenLater !== undefined

const isToldLater = ({ answer: { right } }: MemberRoute): boolean =>
  right.to === 'boxes' && right.evenLater === 'told'

function checkAccess(
  c: Context,
  { answer: { right }, module }: MemberRoute,
  access: Access,
  shop: Shop,
): void {
  if (looksOnly(access.role) && right.to !== 'everyMember' && changesSomething(c)) {
    refuse(403, 'LOOK_ONLY', 'You can look at this business, but not change anything in it.')
  }
  if (!isAllowed(right, access)) refuse(403, 'NOT_ALLOWED', whoMay(right))
  // Screens tell the two refusals apart by these words.
  if (module && !isModuleOn(shop, module)) refuse(403, 'MODULE_DISABLED', 'Module is disabled')
}

/** The key of a form travels in what it sends, beside one that the phone draws for each request. */
function keyIn(body: unknown): string | null {
  const key = body && typeof body === 'object' && 'idempotencyKey' in body && body.idempotencyKey
  return typeof key === 'string' && key ? key : null
}

/** Some questions are too long for an address, and having read something changes nothing for others. */
export const CHANGES_NOTHING =
  /\/(preview|search|credit-suggest|(\w+-)?quote|thumbs|read(-all)?|ask|transcribe|draft-invoice|stock-takes\/check)$/

const changesSomething = (c: Context): boolean =>
  c.req.method !== 'GET' && !CHANGES_NOTHING.test(c.req.path)

function refusal(c: Context, { status, code, details, message }: Refusal): Response {
  if (typeof details.retryAfter === 'number') c.header('Retry-After', String(details.retryAfter))
  return c.json({ success: false, error: message, details: { ...details, code } }, status)
}

function isOwnMachine(origin: string): boolean {
  return /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin)
}
