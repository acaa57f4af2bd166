/**
 * Decides whether a deletion may be offered and sent, and builds the body that goes with it. The
 * permission check stands apart from the readiness check, so a caller needs both for a business.
 * Names are compared in a tidied form, whereas the body carries the typed text with just its ends
 * trimmed. Nothing here keeps state or calls the server.
 */
export type ErasureScope = 'account' | 'business'

/**
 * The optional keys are left out altogether when they do not apply, not sent as null.
 */
export interface ErasureBody {
  code: string
  phoneCode?: string
  confirmName?: string
}

/**
 * Everything the readiness check looks at, with codes and names as typed, spaces included.
 */
export interface ErasureInput {
  scope: ErasureScope
  online: boolean
  busy: boolean
  /** A code has been sent. */
  sent: boolean
  code: string
  phoneCodeRequired: boolean
  phoneCode: string
  businessName: string
  typedName: string
}

/** The owner's word decides where there is one; else only owners may. */
export const mayDeleteBusiness = (
  role: string | null | undefined,
  canDeleteBusiness?: boolean | null,
): boolean => (canDeleteBusiness === undefined ? role === 'owner' : canDeleteBusiness === true)

/** Some letters can be typed with one code or with two. */
const plain = (name: string): string =>
  name.normalize('NFC').trim().replace(/\s+/g, ' ').toLowerCase()

/**
 * The first test is what makes a blank business name fail; without it an empty box would match.
 * Typing "city  stores " for "City Stores" matches, as both become "city stores", but "City Store"
 * does not.
 */
export const nameMatches = (typed: string, businessName: string): boolean =>
  plain(businessName) !== '' && plain(typed) === plain(businessName)

/**
 * Six digits from 0 to 9 and nothing else once the ends are trimmed: " 123456 " passes and "12345"
 * fails. The trimming agrees with erasureBody, so what passes here is sent as six bare digits.
 */
const isCode = (text: string): boolean => /^\d{6}$/.test(text.trim())

/**
 * All conditions must hold at once. The phone code counts only where it is required, and the typed
 * name only for a business, so for an account both name fields may be empty.
 */
export const erasureReady = (input: ErasureInput): boolean =>
  input.online &&
  !input.busy &&
  input.sent &&
  isCode(input.code) &&
  (!input.phoneCodeRequired || isCode(input.phoneCode)) &&
  (input.scope === 'account' || nameMatches(input.typedName, input.businessName))

/**
 * The two optional values are treated differently: a blank phone code is dropped, but a confirming
 * name is left out only when it is undefined, so an empty one is still sent as an empty string.
 */
export function erasureBody(code: string, phoneCode?: string, confirmName?: string): ErasureBody {
  const phone = phoneCode?.trim()
  return {
    code: code.trim(),
    ...(phone ? { phoneCode: phone } : {}),
    ...(confirmName === undefined ? {} : { confirmName: confirmName.trim() }),
  }
}
