import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Role } from './shop'
import { fromJson } from './trusted'

export interface Claims {
  /** The user. */
  sub: string
  businessId?: string
  role?: Role
  /** The business's home country. */
  ctry?: string
  /** The session, which ends when its device is signed out. */
  sid: string
  /** Seconds since 1970. */
  exp: number
}

const HEADER = encode({ alg: 'HS256', typ: 'JWT' })

export function signToken(claims: Claims, secret: string): string {
  const content = `${HEADER}.${encode(claims)}`
  return `${content}.${signature(content, secret)}`
}

export function readToken(token: string, secret: string, now: number): Claims | null {
  const [header, payload, signed] = token.split('.')
  if (header !== HEADER || !payload || !signed) return null
  const expected = Buffer.from(signature(`${header}.${payload}`, secret))
  const given = Buffer.from(signed)
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return null
  const claims = fromJson<Claims>(Buffer.from(payload, 'base64url').toString())
  return claims.exp * 1000 > now ? claims : null
}

/** Made once and kept in a file that only this user can read; whoever has it can sign in as anyone. */
export function keptSecret(path: string): string {
  mkdirSync(dirname(path), { recursive: true, mode: 0o700 })
  if (!existsSync(path)) {
    writeFileSync(path, randomBytes(32).toString('hex'), { flag: 'wx', mode: 0o600 })
  }
  const secret = readFileSync(path, 'utf8').trim()
  if (secret.length < 64)
    throw new Error(`${path} holds no whole secret: delete it and start again`)
  return secret
}

export function newOpaqueToken(): string {
  return randomBytes(32).toString('base64url')
}

/** The same for the same name, each time: it can be shown again without being kept anywhere. */
export const derivedToken = (name: string, secret: string): string =>
  signature(`derived:${name}`, secret)

export function tokenHash(token: string): string {
  return createHash('sha256').update(token).digest('hex')
}

function encode(part: object): string {
  return Buffer.from(JSON.stringify(part)).toString('base64url')
}

function signature(content: string, secret: string): string {
  return createHmac('sha256', secret).update(content).digest('base64url')
}
