import { createHash, randomInt } from 'node:crypto'
import type { FilingStatus, PortalFiling } from '#/tax/compliance/client'
import type { GstReturn } from '#/tax/returns/client'
import type { Call } from '../../frame/area'
import { codeMatches, hashCode } from '../../frame/hashes'
import { Refusal, refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { checkGuess } from '../signIn/guesses'
import { deliver } from '../alerts/outbox'
import { needsRegistration, registrationsOf } from '../business/registrations'
import { checkNotFiled, filedEntries, filedWith, filingOf, isFiled } from '../returns/filings'
import { daysOfPeriod, isOver } from '../returns/periods'
import { salesReturn } from '../returns/salesReturn'
import { prepareFiling, recordFiled } from '../returns/toFile'
import { portalIsOpen } from './portal'

type Stage = NonNullable<PortalFiling['stage']>

interface Session {
  returnType: GstReturn
  period: string
  stage: Stage
  /** Where the filing stood before a code was asked for. */
  stageBefore: Stage | null
  portalUsername: string
  codeHash: string | null
  codeEndsAt: number
  loginEndsAt: number
  lastError: string | null
  /** By which the figures that the portal has are known again; filings from before that was kept have none. */
  figuresOf?: string
}

const MINUTE = 60_000
const CODE_VALID = 10 * MINUTE
const LOGIN_VALID = 6 * 60 * MINUTE
const LAPSED = 'The OTP has lapsed. Ask for a new one.'
const PREPARED_AGAIN = 'This return was prepared again after the upload. Upload it again.'

interface Which {
  returnType: GstReturn
  period: string
}

const sessions = (shop: Shop): Records<Session> =>
  shop.records<Session>('portalFiling', 'Portal filing')

const idOf = ({ returnType, period }: Which): string => `${returnType}-${period}`

const change = (shop: Shop, which: Which, changes: Partial<Session>): Saved<Session> =>
  sessions(shop).change(idOf(which), changes)

const WAITING: readonly Stage[] = ['OTP_SENT', 'EVC_SENT']
const UPLOADED: readonly Stage[] = ['SAVED', 'SUBMITTED', 'EVC_SENT']

/** A GSTR-3B is taken anew whenever its GSTR-1 is, and mostly comes to the same. */
function figuresNow(shop: Shop, { returnType, period }: Which): string | undefined {
  const filing = filingOf(shop, returnType, period)
  if (!filing) return undefined
  const { outputTaxPaise, eligibleItcPaise, netPayablePaise } = filing
  const rows = filedEntries(shop.whole).find(filing.id)?.entries ?? []
  const figures =
    returnType === 'GSTR1'
      ? salesReturn(shop.whole, daysOfPeriod(period)).file
      : [
          [outputTaxPaise, eligibleItcPaise, netPayablePaise],
          rows.map((row) => JSON.stringify([row.table, row.taxablePaise, row.taxes])).toSorted(),
        ]
  return createHash('sha256').update(JSON.stringify(figures)).digest('hex')
}

/**
 * A code that nobody typed in time takes the filing back to where it stood before. Figures that have changed since have
 * to be uploaded anew: what the shop counts as told would be missing at the portal.
 */
function sessionOf(shop: Shop, which: Which): Saved<Session> | null {
  const session = sessions(shop).find(idOf(which))
  if (!session) return null
  const { stage, stageBefore, codeEndsAt, figuresOf } = session
  if (figuresOf && UPLOADED.includes(stage) && figuresOf !== figuresNow(shop, which)) {
    const again = { stage: 'AUTHENTICATED', codeHash: null, lastError: PREPARED_AGAIN } as const
    return change(shop, which, again)
  }
  const hasLapsed = WAITING.includes(stage) && codeEndsAt <= shop.db.now()
  if (!hasLapsed) return session
  return change(shop, which, { stage: stageBefore ?? 'ERROR', codeHash: null, lastError: LAPSED })
}

function sent(shop: Shop, which: Which): PortalFiling | null {
  const { returnType, period } = which
  const filed = filedWith(shop, returnType, period).at(-1)
  const session = sessionOf(shop, which)
  if (!filed && !session) return null
  return {
    stage: filed ? 'FILED' : session!.stage,
    arn: filed?.arn ?? null,
    tokenValid: (session?.loginEndsAt ?? 0) > shop.db.now(),
    portalUsername: session?.portalUsername ?? null,
    lastError: session?.lastError ?? null,
  }
}

export const filingStatus = (shop: Shop, which: Which): FilingStatus => ({
  connected: portalIsOpen(shop),
  registrationLive: registrationsOf(shop).gstfiling,
  message: null,
  session: sent(shop, which),
})

/** The portal sends its codes to the mobile that the shop is registered with. */
function sendOtp(shop: Shop, what: string): Pick<Session, 'codeHash' | 'codeEndsAt'> {
  const code = String(randomInt(1_000_000)).padStart(6, '0')
  const { phone, gstin } = businessOf(shop)
  deliver(phone ?? gstin ?? shop.id, `${what}: ${code}. It counts for 10 minutes.`)
  return { codeHash: hashCode(code), codeEndsAt: shop.db.now() + CODE_VALID }
}

function checkOtp(call: Call, session: Saved<Session>, otp: string): void {
  checkGuess(call.shop.db, call, {
    secret: `portal:${call.shop.id}:${session.id}`,
    isRight: () => codeMatches(otp, session.codeHash),
    wrong: new Refusal(422, 'WRONG_OTP', 'The portal did not take that OTP. Look at it again.'),
  })
}

function checkOpen(shop: Shop, { returnType, period }: Which): void {
  needsRegistration(shop, 'gstfiling')
  checkNotFiled(shop, returnType, period)
}

export function logIn(shop: Shop, which: Which, portalUsername: string): PortalFiling {
  checkOpen(shop, which)
  const before = sessionOf(shop, which)
  const stageBefore = before && !WAITING.includes(before.stage) ? before.stage : null
  const next: Session = {
    ...which,
    portalUsername,
    stage: 'OTP_SENT',
    lastError: null,
    loginEndsAt: 0,
    stageBefore: stageBefore ?? before?.stageBefore ?? null,
    ...(before?.figuresOf && { figuresOf: before.figuresOf }),
    ...sendOtp(shop, 'Your OTP for the GST portal'),
  }
  if (before) sessions(shop).replace(before.id, next)
  else sessions(shop).add(next, idOf(which))
  return sent(shop, which)!
}

/** The filing as it has to stand for a step; a later press of the same button changes nothing. */
function at(shop: Shop, which: Which, stage: Stage): Saved<Session> {
  checkOpen(shop, which)
  const session = sessionOf(shop, which)
  if (session?.stage !== stage) {
    return refuse(409, 'OTHER_STEP', session?.lastError ?? 'Do the step before this one first.')
  }
  if (!WAITING.includes(stage) && session.loginEndsAt <= shop.db.now()) {
    refuse(409, 'LOGIN_LAPSED', 'The portal login has lapsed. Ask for a new OTP.')
  }
  return session
}

/** Back in, the filing goes on where it was. */
export function verify(call: Call, which: Which, otp: string): PortalFiling {
  const { shop } = call
  checkOpen(shop, which)
  const session = sessionOf(shop, which)
  // Typed too late, it is answered with the step before: a refusal would leave the screen where it was.
  if (session?.stage !== 'OTP_SENT') {
    return sent(shop, which) ?? refuse(409, 'OTHER_STEP', 'Do the step before this one first.')
  }
  checkOtp(call, session, otp)
  const { stageBefore } = session
  change(shop, which, {
    stage: stageBefore && stageBefore !== 'ERROR' ? stageBefore : 'AUTHENTICATED',
    codeHash: null,
    lastError: null,
    loginEndsAt: shop.db.now() + LOGIN_VALID,
  })
  return sent(shop, which)!
}

export function upload(shop: Shop, which: Which): PortalFiling {
  at(shop, which, 'AUTHENTICATED')
  if (!isOver(which.period, shop.db.now())) {
    refuse(409, 'PERIOD_RUNNING', 'This period is not over yet, so its return cannot be filed.')
  }
  // What somebody has checked goes there as it is.
  const prepared = filingOf(shop, which.returnType, which.period)
  if (!prepared?.told) prepareFiling(shop, which.returnType, which.period)
  const figuresOf = figuresNow(shop, which)
  change(shop, which, { stage: 'SAVED', lastError: null, ...(figuresOf && { figuresOf }) })
  return sent(shop, which)!
}

/** Its later steps are answered with the upload, since a refusal would leave the screen where it was. */
const isToUploadAgain = (shop: Shop, which: Which): boolean =>
  sessionOf(shop, which)?.lastError === PREPARED_AGAIN

export function submit(shop: Shop, which: Which): PortalFiling {
  if (isToUploadAgain(shop, which)) return sent(shop, which)!
  at(shop, which, 'SAVED')
  change(shop, which, { stage: 'SUBMITTED', lastError: null })
  return sent(shop, which)!
}

export function askToFile(shop: Shop, which: Which): PortalFiling {
  if (isToUploadAgain(shop, which)) return sent(shop, which)!
  at(shop, which, 'SUBMITTED')
  change(shop, which, {
    stage: 'EVC_SENT',
    stageBefore: 'SUBMITTED',
    lastError: null,
    ...sendOtp(shop, 'Your OTP to file the return'),
  })
  return sent(shop, which)!
}

/** Only the portal's own number says that a return is filed. */
export function file(call: Call, which: Which, otp: string): PortalFiling {
  const { shop } = call
  const { returnType, period } = which
  if (isFiled(shop, returnType, period)) return sent(shop, which)!
  checkOpen(shop, which)
  const session = sessionOf(shop, which)
  if (session?.stage !== 'EVC_SENT') {
    return sent(shop, which) ?? refuse(409, 'OTHER_STEP', 'Do the step before this one first.')
  }
  checkOtp(call, session, otp)
  const state = businessOf(shop).stateCode
  const arn = `AA${state}${period.slice(-6)}${String(randomInt(10_000_000)).padStart(7, '0')}`
  recordFiled(shop, `${returnType}-${period}`, arn)
  change(shop, which, { stage: 'FILED', codeHash: null, lastError: null })
  return sent(shop, which)!
}
