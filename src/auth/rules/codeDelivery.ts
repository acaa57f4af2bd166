import { trk } from '#/i18n/tr'

export const OTP_WATCH_EVERY_MS = 5000
export const OTP_WATCH_TRIES = 6

/** The server's sentence when no code could go out. */
export const SMS_SEND_FAILED = trk('We could not send the code, try again or use e-mail')
export const SMS_NOT_DELIVERED = trk(
  'The code was not delivered to this number. Try again, or use e-mail instead.',
)

export type OtpDelivery = 'delivered' | 'failed' | 'pending'

export function parseOtpDelivery(reply: { state?: unknown } | null | undefined): OtpDelivery {
  const state = reply?.state
  return state === 'delivered' || state === 'failed' ? state : 'pending'
}

interface WatchOptions {
  tries?: number
  everyMs?: number
  sleep?: (ms: number) => Promise<unknown>
  cancelled?: () => boolean
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** What becomes of a code on its way to a phone, as far as it can be told in time. Never fails. */
export async function watchOtpDelivery(
  check: () => Promise<OtpDelivery>,
  {
    tries = OTP_WATCH_TRIES,
    everyMs = OTP_WATCH_EVERY_MS,
    sleep = wait,
    cancelled = () => false,
  }: WatchOptions = {},
): Promise<OtpDelivery> {
  for (let left = tries; left > 0; left--) {
    await sleep(everyMs)
    if (cancelled()) return 'pending'
    const state = await check().catch(() => 'pending' as const)
    if (state !== 'pending') return state
  }
  return 'pending'
}
