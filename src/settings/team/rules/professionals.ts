/*
 * Knows the kinds of outside professionals, checks the number or email address by which one is
 * sought, and words the person who was found. What is typed passes through cleanCredential, whose
 * result credentialFields puts into the shape for the request and describeProfessional shows
 * beside the person's details. The table of labels is the source of the kinds: the type and the
 * check at run time both derive from it.
 */
import { trf, tr, trk } from '#/i18n/tr'

/** The kinds of people from outside who may look into a shop's books. Shown by `tr`. */
const TYPE_LABELS = {
  ca: trk('Chartered Accountant'),
  cma: trk('Cost Accountant (CMA)'),
  cs: trk('Company Secretary (CS)'),
  gstp: trk('GST practitioner'),
  unlicensed: trk('Your own accountant'),
} as const

export type ProfessionalType = keyof typeof TYPE_LABELS

/**
 * Looks at own keys only, so an inherited name such as “toString” does not pass as a kind.
 */
const isProfessionalType = (type: string | null | undefined): type is ProfessionalType =>
  typeof type === 'string' && Object.hasOwn(TYPE_LABELS, type)

/**
 * Gives the text before translation; the caller still has to pass it through tr.
 */
export const typeLabel = (type: string | null | undefined): string | null =>
  isProfessionalType(type) ? TYPE_LABELS[type] : null

/**
 * False also for a missing or unknown kind, so false alone does not mean “unlicensed”.
 */
export const isLicensed = (type: string | null | undefined): boolean =>
  isProfessionalType(type) && type !== 'unlicensed'

interface InviteType {
  type: ProfessionalType
  chip: string
  /** Only digits are asked for. */
  numeric: boolean
  placeholder: string
  ask: string
}

/** The choices of an invitation. Its texts are shown by `tr`. */
export const INVITE_TYPES = [
  {
    type: 'ca',
    chip: 'CA',
    numeric: true,
    placeholder: trk('ICAI membership no.'),
    ask: trk('Ask your CA for their six-digit ICAI membership number.'),
  },
  {
    type: 'cma',
    chip: 'CMA',
    numeric: true,
    placeholder: trk('ICMAI membership no.'),
    ask: trk('A cost accountant. Ask for their six-digit ICMAI membership number.'),
  },
  {
    type: 'cs',
    chip: 'CS',
    numeric: true,
    placeholder: trk('ICSI membership no.'),
    ask: trk('A company secretary. Ask for their six-digit ICSI membership number.'),
  },
  {
    type: 'gstp',
    chip: trk('GST practitioner'),
    numeric: false,
    placeholder: trk('Enrolment no.'),
    ask: trk('Ask for the GST practitioner enrolment number they are registered with.'),
  },
  {
    type: 'unlicensed',
    chip: trk('My own accountant'),
    numeric: false,
    placeholder: trk('Email address'),
    ask: trk(
      'Your own bookkeeper or accounts person, who is not a CA. Type the email address they signed up with.',
    ),
  },
] as const satisfies readonly InviteType[]

/**
 * Takes out spaces inside the text too, since numbers are often typed in groups: “12 34 56”
 * becomes “123456”.
 */
const withoutSpaces = (text: string): string => text.replace(/\s/g, '')

/** Six digits, or null. */
export function cleanMembershipNo(text: string): string | null {
  const number = withoutSpaces(text)
  return /^\d{6}$/.test(number) ? number : null
}

/** What was typed, as the server knows a person of that kind; null while it cannot be that. */
export function cleanCredential(type: ProfessionalType, text: string): string | null {
  if (type === 'unlicensed') {
    // Only the ends are trimmed. A space inside the address makes the pattern fail instead of
    // being silently closed up.
    const email = text.trim().toLowerCase()
    return /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(email) ? email : null
  }
  // The kinds ca, cma and cs share the rule of six digits.
  if (type !== 'gstp') return cleanMembershipNo(text)
  // Capitals come before the check, because the pattern knows no small letters: “24abc12345”
  // passes as “24ABC12345”.
  const number = withoutSpaces(text).toUpperCase()
  return /^[A-Z0-9]{5,20}$/.test(number) ? number : null
}

export type CredentialFields =
  | { icaiMembershipNo: string }
  | { email: string }
  | { membershipNo: string; professionalType: ProfessionalType }

/**
 * Expects a credential that cleanCredential has already passed; nothing is checked here. Only cma,
 * cs and gstp send their kind along, as they share the field membershipNo.
 */
export function credentialFields(type: ProfessionalType, credential: string): CredentialFields {
  if (type === 'ca') return { icaiMembershipNo: credential }
  if (type === 'unlicensed') return { email: credential }
  return { membershipNo: credential, professionalType: type }
}

export interface FoundProfessional {
  professionalType?: string | null
  /** Of their firm. */
  frn?: string | null
  city?: string | null
  /** The CA who checks what an accountant without a licence suggests. */
  supervisedBy?: string | null
}

export interface ProfessionalDescription {
  kind: string
  credentialLine: string
  supervision: string | null
  /** The owner alone says that this person can be trusted. */
  vouching: boolean
}

function numberLine(type: ProfessionalType, credential: string): string {
  if (type === 'unlicensed') return credential
  return type === 'gstp' ? trf('Enrolment {0}', credential) : trf('Membership {0}', credential)
}

/** Who was found, in the user's language. */
export function describeProfessional(
  { professionalType, frn, city, supervisedBy }: FoundProfessional,
  chosenType: ProfessionalType,
  credential: string,
): ProfessionalDescription {
  // The kind that came with the person beats the one chosen in the form; the choice counts only
  // when theirs is missing or unknown. Label, number line and vouching all follow from this.
  const type = isProfessionalType(professionalType) ? professionalType : chosenType
  // A missing or empty firm number or city drops out together with its separator.
  const credentialLine = [numberLine(type, credential), frn && `FRN ${frn}`, city]
    .filter(Boolean)
    .join(' · ')
  const person = { kind: tr(TYPE_LABELS[type]), credentialLine }
  // Past this line the kind can only be “unlicensed”, as it was narrowed to a known one above. A
  // supervisor's name then decides whether the owner vouches alone.
  if (isLicensed(type)) return { ...person, supervision: null, vouching: false }
  return supervisedBy
    ? {
        ...person,
        supervision: trf(
          '{0} checks and signs their suggestions before they reach you.',
          supervisedBy,
        ),
        vouching: false,
      }
    : {
        ...person,
        supervision: tr(
          'They are not a registered CA, and no CA checks their work. If you invite them, you alone are saying you trust them with your books.',
        ),
        vouching: true,
      }
}
