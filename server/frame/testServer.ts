/*
 * Runs the app against a database in memory and gives tests clients that send requests to it
 * without a network port. The app and the house share one database and one secret, so a session
 * that is started directly belongs to the same server that answers. Joining writes the user and
 * the membership before it starts that session, and the client then sends its token with each
 * request.
 */
import { startSession, type SessionTokens } from '../core/signIn/sessions'
import { createApp } from './app'
import type { Area, House } from './area'
import { Database } from './database'
import { Shop, type Role } from './shop'

export interface Answered<Data> {
  status: number
  data: Data
  error?: string
  details?: Record<string, unknown>
  headers: Headers
}

export interface Client {
  id: string
  token: string
  /** Tokens for a session of their own. */
  signIn: (device: string) => SessionTokens
  shop: Shop
  send: <Data = Record<string, unknown>>(
    route: string,
    body?: unknown,
    headers?: Record<string, string>,
  ) => Promise<Answered<Data>>
}

/** Where tests look at each refusal, whatever it was for. */
export interface Said {
  tillRefused?: (sentence: string) => Promise<void>
}

/** The whole server in memory, with a clock that a test can set. */
export function testServer(areas: readonly Area[], start = '2026-12-22T06:00:00Z') {
  const clock = { now: Date.parse(start) }
  // The clock is read anew at each call, so setting clock.now moves the time of a running server.
  const database = new Database(':memory:', () => clock.now)
  const secret = 'for tests'
  const app = createApp({ areas, secret, database })
  const house: House = { db: database, secret, shop: (id) => new Shop(database, id) }

  function join(shop: Shop, role: Role = 'owner', name: string = role): Client {
    // The name defaults to the role, so a second 'sales' member of one shop needs a name, or gets
    // the first one's id.
    const user = `user-${name}-${shop.id}`
    database.run(
      `INSERT OR IGNORE INTO users (id, name, created_at) VALUES (:user, :user, '2026-01-01')`,
      { user },
    )
    shop.run(
      'INSERT OR IGNORE INTO members (business_id, user_id, role) VALUES (:business, :user, :role)',
      { user, role },
    )
    const signIn = (device: string | null) => startSession(house, user, shop.id, device)
    const token = signIn(null).accessToken
    return { id: user, token, signIn, shop, send: (...request) => send(token, ...request) }
  }

  async function send<Data>(
    token: string | null,
    route: string,
    body?: unknown,
    headers: Record<string, string> = {},
  ): Promise<Answered<Data>> {
    const [method = 'GET', path = ''] = route.split(' ')
    // The caller's headers come last and can replace Authorization. An undefined body is not sent,
    // but null goes out as JSON.
    const answer = await app.request(`/api/v1${path}`, {
      method,
      headers: { ...(token && { Authorization: `Bearer ${token}` }), ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    // An answer without a Content-Type counts as a file too: its data stays undefined.
    const isFile = !answer.headers.get('Content-Type')?.includes('json')
    const read: Omit<Answered<Data>, 'status' | 'headers'> = isFile
      ? { data: undefined as Data }
      : await answer.json()
    if (read.error) await (globalThis as Said).tillRefused?.(read.error)
    return { ...read, status: answer.status, headers: answer.headers }
  }

  const signedOut: Client['send'] = (...request) => send(null, ...request)

  return { app, database, clock, join, send: signedOut }
}
