import { trk } from '#/i18n/tr'
import { isIsoDate } from '#/billing/calendarDay'
import { fssaiNumberOk } from '#/billing/fssai'

/** What was answered to the setup questions; a question that was left alone counts as no. */
export type SetupAnswers = Readonly<Record<string, string | boolean>>

/** The first facts of a business; its settings show them later. */
export interface SetupFacts {
  roomsCount?: number
  /** None: every vehicle is hired. */
  ownLorries?: number
  /** The transporter charges GST on its own freight bills. */
  gtaForwardCharge?: true
  itcScheme?: 'WITH_ITC' | 'NO_ITC'
  fssaiNumber?: string
}

type Sections = readonly string[]
type Answer = string | boolean | undefined

export const MOST_ROOMS = 500
export const MOST_LORRIES = 5000

const textOf = (answer: Answer): string => (typeof answer === 'string' ? answer.trim() : '')

function countOf(answer: Answer, most: number): number | undefined {
  const typed = textOf(answer)
  return /^\d{1,5}$/.test(typed) ? Math.min(Number(typed), most) : undefined
}

/** Told with the first facts, so that the first bill of a food shop has it to print. */
export const fssaiFact = ({ fssai }: SetupAnswers): Pick<SetupFacts, 'fssaiNumber'> =>
  typeof fssai === 'string' && fssaiNumberOk(fssai) ? { fssaiNumber: fssai } : {}

export function setupFactsPatch(
  trade: string | null | undefined,
  sections: Sections,
  answers: SetupAnswers,
): SetupFacts {
  if (trade === 'restaurant') {
    const roomsCount = sections.includes('rooms') && countOf(answers['rooms'], MOST_ROOMS)
    return roomsCount ? { roomsCount } : {}
  }
  if (trade !== 'transport') return {}
  const ownLorries = countOf(answers['lorries'], MOST_LORRIES)
  return {
    ...(ownLorries !== undefined && { ownLorries }),
    ...(answers['gtaForward'] === true && {
      gtaForwardCharge: true,
      itcScheme: answers['gta18'] === true ? 'WITH_ITC' : 'NO_ITC',
    }),
  }
}

/** The drug licences that a pharmacy may have. */
export const DRUG_FORMS = [
  {
    numberKey: 'dl20',
    tillKey: 'dl20Till',
    kind: 'DRUG_LICENSE_20',
    name: trk('Drug licence - Form 20 (retail)'),
  },
  {
    numberKey: 'dl21',
    tillKey: 'dl21Till',
    kind: 'DRUG_LICENSE_21',
    name: trk('Drug licence - Form 21 (retail)'),
  },
  {
    numberKey: 'dl20b',
    tillKey: 'dl20bTill',
    kind: 'DRUG_LICENSE_20B',
    name: trk('Drug licence - Form 20B (wholesale)'),
  },
  {
    numberKey: 'dl21b',
    tillKey: 'dl21bTill',
    kind: 'DRUG_LICENSE_21B',
    name: trk('Drug licence - Form 21B (wholesale)'),
  },
] as const

export const isDrugTillKey = (key: string): boolean =>
  DRUG_FORMS.some(({ tillKey }) => tillKey === key)

export function setupQuestionShown(
  key: string,
  sections: Sections,
  answers: SetupAnswers,
): boolean {
  if (key === 'rooms') return sections.includes('rooms')
  if (key === 'tables' || key === 'fssai') {
    return sections.length === 0 || sections.includes('general')
  }
  if (key === 'gta18') return answers['gtaForward'] === true
  const licence = DRUG_FORMS.find(({ tillKey }) => tillKey === key)
  return !licence || textOf(answers[licence.numberKey]) !== ''
}

export interface DrugLicence {
  kind: string
  name: string
  number: string
  /** "YYYY-MM-DD" */
  validTill?: string
}

const LONGEST_LICENCE = 60

export const drugLicenceDocs = (answers: SetupAnswers): DrugLicence[] =>
  DRUG_FORMS.flatMap(({ numberKey, tillKey, kind, name }) => {
    const number = textOf(answers[numberKey]).slice(0, LONGEST_LICENCE)
    const validTill = textOf(answers[tillKey])
    return number ? [{ kind, name, number, ...(isIsoDate(validTill) && { validTill }) }] : []
  })

/** How many rooms the room board still lacks; nothing when the shop never said how many it has. */
export const roomsLeftToAdd = (
  roomsCount: number | null | undefined,
  added: number,
): number | null => (roomsCount && roomsCount > 0 ? Math.max(roomsCount - added, 0) : null)

/** An odometer reading: null when none was noted, "bad" when it cannot be one. */
export function parseKm(text: string): number | null | 'bad' {
  const digits = text.replace(/[\s,]/g, '')
  if (digits === '') return null
  return /^\d{1,7}$/.test(digits) ? Number(digits) : 'bad'
}

/** What a job card notes of the tank. */
export const JOB_FUEL_LEVELS = [
  ['EMPTY', trk('Empty')],
  ['QUARTER', trk('1/4 tank')],
  ['HALF', trk('1/2 tank')],
  ['THREE_QUARTER', trk('3/4 tank')],
  ['FULL', trk('Full tank')],
] as const
