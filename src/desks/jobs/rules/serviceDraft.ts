import { type GstQuestion, questionFor } from '#/billing/gstQuestions'
import {
  type AskCaDraft,
  askCaBody,
  holds,
  legalRateBps,
  optionRate,
  ratesIn,
  taxedByLaw,
} from '#/billing/legalRate'
import type { GstAnswerOption, RateLookup } from '#/billing/rateBook'
import { ROOM_NIGHT_SLABS, ROOM_SAC } from '#/billing/roomNights'
import { SAC_RE } from '#/billing/taxCodes'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { ServiceBody, ServiceRecord } from '#/sell/bill/addons/services/client'

/** What is typed and picked in the form of a service. */
export interface ServiceDraft {
  readonly name: string
  readonly sac: string
  readonly price: string
  readonly unit: string
  readonly code: string
  readonly description: string
  readonly rateBps: number
  readonly exempt: boolean
  /** The answer to the GST question of the SAC. */
  readonly variant: string | null
  readonly askCa: AskCaDraft | null
}

const USUAL_RATE_BPS = 1800
const [USUAL_ROOM, DEAR_ROOM] = ROOM_NIGHT_SLABS

/** The book has the rate of most rooms: without the other one, a suite on a bill typed by hand is taxed too low. */
export const withDearRooms = (lookup: RateLookup): RateLookup =>
  lookup.matchedPrefix === ROOM_SAC
    ? {
        ...lookup,
        others: [{ rateBps: DEAR_ROOM.rateBps, goods: [trk('Rooms above ₹7,500 a night')] }],
      }
    : lookup

export const startDraft = (item: ServiceRecord | null, name = '', sac = ''): ServiceDraft => ({
  name: item?.name ?? name,
  sac: item ? (item.sacCode ?? '') : sac,
  price: item?.sellingPricePaise == null ? '' : (item.sellingPricePaise / 100).toFixed(2),
  unit: item?.unit ?? '',
  code: item?.sku ?? '',
  description: item?.description ?? '',
  rateBps: item?.defaultGstRateBps ?? USUAL_RATE_BPS,
  exempt: item?.isGstExempt ?? false,
  variant: item?.gstVariant ?? null,
  askCa: null,
})

/** The code as typed or pasted; a new one asks its own question. */
export function withSac(draft: ServiceDraft, typed: string, saved: string): ServiceDraft {
  const sac = typed.replace(/\D/g, '').slice(0, 6)
  // Here and not once the book has answered: it answers again after a lost connection, when a rate has been picked.
  const isNewRoom = sac === ROOM_SAC && sac !== draft.sac && sac !== saved
  return {
    ...draft,
    sac,
    variant: sac === saved ? draft.variant : null,
    ...(isNewRoom && { rateBps: USUAL_ROOM.rateBps }),
  }
}

export const withAnswer = (draft: ServiceDraft, option: GstAnswerOption): ServiceDraft => ({
  ...draft,
  variant: option.variant,
  exempt: option.exempt,
  rateBps: optionRate(option),
})

/** What must be asked about the SAC: as the rate book says, else as the phone's list does. */
export function choiceOf(
  { sac }: ServiceDraft,
  lookup: RateLookup | null,
  questions: readonly GstQuestion[],
): { question: string | undefined; options: readonly GstAnswerOption[] } | null {
  const found = lookup ?? (SAC_RE.test(sac) ? questionFor(questions, sac, 'SAC') : null)
  const options = found?.options ?? []
  return options.length > (lookup ? 1 : 0) ? { question: found?.question, options } : null
}

/** The form once the rate book has answered: where the law sets the rate, nobody picks another. */
export function withLookup(draft: ServiceDraft, lookup: RateLookup, isNew: boolean): ServiceDraft {
  const law = taxedByLaw(lookup)
  const legal = legalRateBps(lookup, draft.variant)
  if (legal !== null) return { ...draft, exempt: draft.exempt && law === null, rateBps: legal }
  if (draft.exempt && law !== null) return { ...draft, exempt: false, rateBps: law }
  const isExempt = lookup.exempt && (lookup.options?.length ?? 0) < 2
  return isNew && isExempt ? { ...draft, exempt: true, rateBps: 0 } : draft
}

/** What the rate book says where it differs from what is picked; null while they agree. */
export function rateMismatch(
  draft: ServiceDraft,
  lookup: RateLookup | null,
): { exempt: boolean; rateBps: number } | null {
  if (!lookup || draft.exempt || (lookup.options?.length ?? 0) > 1) return null
  const rateBps = lookup.exempt ? 0 : lookup.rateBps
  const isRight = rateBps === null || holds(ratesIn(lookup), draft.rateBps)
  return isRight ? null : { exempt: lookup.exempt, rateBps }
}

interface GstAsked {
  /** A shop without a registration is asked for neither code nor rate: its first tax invoice asks for them. */
  hasGst: boolean
  /** The law sets the rate, or those to choose from: whoever thinks otherwise may ask the accountant. */
  hasLegalRate: boolean
}

/** What is sent, or null while something is missing or cannot be read. */
export function serviceBody(
  draft: ServiceDraft,
  { hasGst, hasLegalRate }: GstAsked,
): ServiceBody | null {
  const name = draft.name.trim()
  const sellingPricePaise = rupeesToPaise(draft.price)
  const hasCode = SAC_RE.test(draft.sac)
  if (!name || (hasGst && !hasCode) || sellingPricePaise === null) return null
  const [sku, unit, description] = [draft.code, draft.unit, draft.description].map((text) =>
    text.trim(),
  )
  return {
    name,
    ...(hasCode && { sacCode: draft.sac }),
    sellingPricePaise,
    ...(hasGst && {
      defaultGstRateBps: draft.exempt ? 0 : draft.rateBps,
      isGstExempt: draft.exempt,
      // What was emptied is sent as emptied.
      gstVariant: draft.variant,
    }),
    sku: sku || null,
    unit: unit?.toUpperCase() || null,
    description: description || null,
    ...(hasLegalRate && askCaBody(draft.askCa, percentToBps)),
  }
}
