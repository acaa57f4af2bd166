/*
 * Turns an error from a change of stores, counters or staff into one sentence for the owner. A 404
 * is answered first, then a known refusal code, then a 403, and last the error's own message. The
 * code is taken from the error's details or, failing that, searched for in its message.
 */
import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { isRecord } from '#/net/isRecord'

/** The longer of two codes that begin alike comes first. */
export const KNOWN_CODES = [
  'STORE_CODE_TAKEN',
  'STORE_CODE',
  'DEFAULT_STORE',
  'PIN_LENGTH',
  'PIN_DIGITS',
  'PIN_TOO_SIMPLE',
  'COUNTER_HAS_PHONE',
  'COMPANION_NOT_PHONE',
  'NOT_A_COUNTER',
] as const

/** A refusal's code; an older server has it in its sentence alone. */
export function errorCode(error: unknown, known: readonly string[]): string | null {
  // Only an ApiError carries details. A code found there is returned even if it isn't in the known
  // list; codeWords then has no words for it and gives null.
  const code = error instanceof ApiError ? error.details?.['code'] : undefined
  if (typeof code === 'string') return code
  const message = error instanceof Error ? error.message : ''
  // Takes the first match in list order: a message with STORE_CODE_TAKEN also contains STORE_CODE,
  // and must not be read as the shorter one.
  return known.find((one) => message.includes(one)) ?? null
}

/** The names of the devices that a refusal speaks of. */
export function namesIn(details: ApiError['details'], key: string): string {
  const found = details?.[key]
  // One device and a list of devices are handled alike; a missing key becomes a list with
  // undefined, which yields no name.
  return (Array.isArray(found) ? found : [found])
    .flatMap((one: unknown) => {
      const label = isRecord(one) ? one['label'] : null
      // A label that is blank or not text gives an empty array, which flatMap drops, so the joined
      // names have no gaps.
      return typeof label === 'string' ? label.trim() || [] : []
    })
    .join(', ')
}

export const serverUpdateWords = (): string =>
  tr('This part needs the server update. It is not switched on for your shop yet.')

/**
 * Without a role the general rule of 4 to 6 digits is given, so callers should pass the role when
 * they have one.
 */
export const pinLengthWords = (role: string | undefined): string =>
  role === 'manager' || role === 'admin'
    ? tr('A manager or admin PIN is exactly 6 digits.')
    : tr('A PIN is 4 to 6 digits.')

function codeWords(error: unknown, role: string | undefined): string | null {
  switch (errorCode(error, KNOWN_CODES)) {
    case 'PIN_LENGTH':
      return pinLengthWords(role)
    case 'PIN_DIGITS':
      return tr('A PIN is digits only.')
    case 'PIN_TOO_SIMPLE':
      return tr('Choose a PIN that is not one digit repeated or a simple run.')
    case 'COUNTER_HAS_PHONE': {
      // Falls back to the sentence without a name when the details hold no usable label.
      const phone = error instanceof ApiError ? namesIn(error.details, 'phone') : ''
      return phone
        ? trf('This counter already has a phone: {0}. Remove that phone first.', phone)
        : tr('This counter already has a phone. Remove that phone first.')
    }
    case 'COMPANION_NOT_PHONE':
      return tr('Only a phone can be joined to a counter.')
    case 'NOT_A_COUNTER':
      return tr('That device is not a counter of this shop.')
    case 'STORE_CODE_TAKEN':
      return tr('That store code is already used. Choose another.')
    case 'STORE_CODE':
      return tr('A store code is 1 to 4 letters or digits (A to Z, 0 to 9), and it cannot be INV.')
    case 'DEFAULT_STORE':
      return tr('The main store cannot be closed or changed this way.')
    default:
      return null
  }
}

/** Why a change of the counter's setup was not made, as a sentence for its owner. */
export function failWords(error: unknown, role?: string): string {
  // 0 stands for an error that is no server answer, so neither status test below applies to it.
  const status = error instanceof ApiError ? error.status : 0
  if (status === 404) return serverUpdateWords()
  const known = codeWords(error, role)
  if (known) return known
  if (status === 403) return tr('Only the owner or an admin can change these.')
  // An empty message is passed over too, so the owner always gets some text.
  return (error instanceof Error && error.message) || tr('Could not save')
}
