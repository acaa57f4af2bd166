import { Hono, type Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { cors } from 'hono/cors'
import type { Area, Call, House, Member, OpenCall, Request, UploadedFile } from './area'
import type { Database } from './database'
import { readInput } from './input'
import { KeptAnswers, type AnswerKey } from './keptAnswers'
import { Refusal, refuse } from './refusal'
import { routesOf } from './routes'
import { roleNames, Shop, type Role } from './shop'
import { readToken } from './tokens'

const BASE = '/api/v1'
const LONGEST_BODY = 20 * 1024 * 1024
const LOOKING_ONLY: Role[] = ['viewer', 'ca']

export interface Settings {
  areas: Area[]
  secret: string
  database: Database
  /** Browser origins beside those of this machine. */
  origins?: string[]
}

export function createApp({ areas, secret, database: db, origins = [] }: Settings): Hono {
  for (const { tables } of areas) db.script(tables)
  const kept = new KeptAnswers(db)
  const house: House = { db, secret, shop: (id, device) => new Shop(db, id, device) }
  const app = new Hono()

  app.use(
    cors({
      origin: (origin) => (isOwnMachine(origin) || origins.includes(origin) ? origin : null),
      allowMethods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
      exposeHeaders: ['Retry-After', 'Content-Disposition'],
      maxAge: 600,
    }),
  )
  app.use(
    bodyLimit({
      maxSize: LONGEST_BODY,
      onError: () =>
        refuse(413, 'TOO_LARGE', 'That is too large to send. Choose a smaller picture or file.'),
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
    app.on(route.method, BASE + route.path.replace(/\{(\w+)\}/g, ':$1'), (c) =>
      route.open ? answerOpen(c, route.answer) : answerMember(c, route.answer),
    )
  }
  return app

  async function answerOpen(c: Context, answer: (call: OpenCall) => unknown): Promise<Response> {
    const session = claimsOf(c)
    const later: (() => void)[] = []
    const request = await readRequest(c, later)
    return written(c, later, () =>
      answer({
        ...request,
        house,
        session: session && { userId: session.sub, sessionId: session.sid },
      }),
    )
  }

  async function answerMember(c: Context, answer: (call: Call) => unknown): Promise<Response> {
    const { user, sessionId, business } = memberOf(c)
    if (LOOKING_ONLY.includes(user.role) && changesSomething(c)) {
      refuse(403, 'LOOK_ONLY', 'You can look at this business, but not change anything in it.')
    }
    const key = answerKey(c, business, user.id)
    return kept.alone(key, async () => {
      const later: (() => void)[] = []
      const request = await readRequest(c, later)
      const call: Call = {
        ...request,
        shop: house.shop(business, request.device),
        user,
        sessionId,
        only: (...roles) => {
          if (!roles.includes(user.role)) {
            refuse(403, 'NOT_ALLOWED', `Only ${roleNames(roles)} can do this.`)
          }
        },
      }
      return written(c, later, () => answer(call), key)
    })
  }

  /** One request, one transaction: the change and the kept answer are on disk together or not at all. */
  function written(
    c: Context,
    later: (() => void)[],
    work: () => unknown,
    key: AnswerKey | null = null,
  ): Response {
    try {
      const result = db.transaction(() => {
        const before = key && kept.find(key)
        if (before) return before
        const data = work()
        if (data instanceof Response) return data
        if (data instanceof Promise)
          throw new Error('An answer is worked out at once, not awaited.')
        const body = JSON.stringify({ success: true, data: data ?? null })
        if (key) kept.keep(key, body)
        return body
      })
      if (result instanceof Response) return result
      return c.body(result, 200, { 'Content-Type': 'application/json' })
    } catch (failure) {
      db.transaction(() => later.forEach((write) => write()))
      throw failure
    }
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

function answerKey(c: Context, business: string, user: string): AnswerKey | null {
  const key = c.req.header('Idempotency-Key')
  if (!key || c.req.method === 'GET') return null
  return { business, user, route: `${c.req.method} ${c.req.path}`, key }
}

async function readRequest(c: Context, later: (() => void)[]): Promise<Request> {
  const { sent, files } = await readBody(c)
  return {
    params: c.req.param(),
    query: c.req.query(),
    files,
    body: (shape) => readInput(shape, sent),
    header: (name) => c.req.header(name),
    device: c.req.header('X-Device-Id') ?? null,
    evenIfRefused: (work) => later.push(work),
  }
}

async function readBody(
  c: Context,
): Promise<{ sent: unknown; files: Record<string, UploadedFile> }> {
  const files: Record<string, UploadedFile> = {}
  if (c.req.header('Content-Type')?.startsWith('multipart/form-data')) {
    const sent: Record<string, string> = {}
    for (const [name, part] of await c.req.formData()) {
      if (typeof part === 'string') sent[name] = part
      else {
        const bytes = new Uint8Array(await part.arrayBuffer())
        files[name] = { name: part.name, type: part.type, bytes }
      }
    }
    return { sent, files }
  }
  const text = await c.req.text()
  if (!text) return { sent: {}, files }
  try {
    return { sent: JSON.parse(text), files }
  } catch {
    return refuse(400, 'BAD_JSON', 'That request did not arrive whole. Try again.')
  }
}

/** Whoever may only look still signs out devices and changes their own password. */
function changesSomething(c: Context): boolean {
  const isOwn = c.req.path.startsWith(`${BASE}/auth/`)
  return c.req.method !== 'GET' && !isOwn && !/\/(preview|search)$/.test(c.req.path)
}

function refusal(c: Context, { status, code, details, message }: Refusal): Response {
  if (typeof details.retryAfter === 'number') c.header('Retry-After', String(details.retryAfter))
  return c.json({ success: false, error: message, details: { ...details, code } }, status)
}

function isOwnMachine(origin: string): boolean {
  return /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin)
}
