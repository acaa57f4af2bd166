import { isIsoDate } from '#/billing/calendarDay'
import { GSTIN_SHAPE } from '#/billing/gstin'
import { indiaDay } from '#/billing/indiaDay'
import { taxIdProblem } from '#/billing/taxId'
import { typedPaise } from '#/billing/typedFields'
import { paiseToInput } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { Customer } from '#/store/records/Customer'
import { PAN_RE, type PartyInput } from '#/store/writes/parties'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { GstinRegistration } from '../gstinClient'
import { partyAddressState } from '../rules/partyAddressState'
import { stateName, stateNamed } from '../rules/states'
import { overNews } from '#/masters/rules/overNews'
import { type PartyExtras, partyExtrasOf } from './partyExtras'
import { type PartyPlan, type PartyTrade, partyTradeOf, tradeFieldsToSave } from './rules/partyPlan'

export type PartyType = 'CUSTOMER' | 'VENDOR' | 'BOTH'
export type PartyFocus = 'phone' | 'gstin' | 'address' | 'email' | 'state'

/** What is known of a new party beside its name; all as it would be typed. */
export interface PartyStart {
  email?: string
  stateCode?: string
  address?: string
  city?: string
  pincode?: string
  creditLimit?: string
  creditDays?: string
}

export interface AddressText {
  line1: string
  line2: string
  city: string
  state: string
  pincode: string
}

/** A party as its form holds it: texts as typed, which are read when it is saved. */
export interface PartyDraft {
  type: PartyType
  name: string
  phone: string
  gstin: string
  pan: string
  email: string
  stateCode: string
  billing: AddressText
  isSameAddress: boolean
  delivery: AddressText
  opening: string
  openingDate: string
  creditLimit: string
  days: string
  extras: PartyExtras
  trade: PartyTrade
}

const NO_ADDRESS: AddressText = { line1: '', line2: '', city: '', state: '', pincode: '' }

function addressOf(stored: unknown): AddressText {
  const known = isValueObject(stored) ? stored : {}
  const parts = Object.keys(NO_ADDRESS).map((part) => {
    const text = known[part]
    return [part, typeof text === 'string' ? text : '']
  })
  return { ...NO_ADDRESS, ...Object.fromEntries(parts) }
}

const moneyText = (paise: number | null): string => (paise === null ? '' : paiseToInput(paise))

const typeOf = (type: string | null): PartyType =>
  type === 'VENDOR' || type === 'BOTH' ? type : 'CUSTOMER'

export const savedDraft = (party: Customer, today: string): PartyDraft => ({
  type: typeOf(party.type),
  name: party.name,
  phone: party.phone ?? '',
  gstin: party.gstin ?? '',
  pan: party.pan ?? '',
  email: party.email ?? '',
  stateCode: party.stateCode ?? '',
  billing: addressOf(party.billingAddress),
  isSameAddress: !isValueObject(party.shippingAddress),
  delivery: addressOf(party.shippingAddress),
  // The books know none and nought alike.
  opening: party.openingBalancePaise ? paiseToInput(party.openingBalancePaise) : '',
  openingDate: party.openingBalanceDate ?? today,
  creditLimit: moneyText(party.creditLimitPaise),
  days: party.paymentTermsDays === null ? '' : String(party.paymentTermsDays),
  extras: partyExtrasOf(party),
  trade: partyTradeOf(party),
})

interface FirstValues {
  type?: PartyType | undefined
  name?: string | undefined
  phone?: string | undefined
  gstin?: string | undefined
  more?: PartyStart | undefined
}

/**
 * Numbers are written and copied in groups: "98250 11223", "+91 98250-11223". One that is copied from a chat has
 * marks around it that nobody sees.
 */
export const plainPhone = (text: string): string => text.replace(/[\s().\p{Pd}\p{Cf}]/gu, '')

const PHONE = /^(\+\d{1,3})?\d{10,14}$/

const isPhone = (text: string): boolean => PHONE.test(plainPhone(text))

export const newDraft = (
  { type = 'CUSTOMER', name = '', phone = '', gstin = '', more = {} }: FirstValues,
  today: string,
): PartyDraft => ({
  type,
  // Who was searched for by number, and not found, still has no name.
  name: isPhone(name) ? '' : name,
  phone: phone || (isPhone(name) ? name : ''),
  gstin,
  pan: '',
  email: more.email ?? '',
  stateCode: more.stateCode ?? '',
  billing: {
    ...NO_ADDRESS,
    line1: more.address ?? '',
    city: more.city ?? '',
    pincode: more.pincode ?? '',
  },
  isSameAddress: true,
  delivery: NO_ADDRESS,
  opening: '',
  openingDate: today,
  creditLimit: more.creditLimit ?? '',
  days: more.creditDays ?? '',
  extras: partyExtrasOf(),
  trade: partyTradeOf(),
})

/** For the next party of the same kind and state. */
export const nextDraft = (draft: PartyDraft, today: string): PartyDraft => ({
  ...newDraft({ type: draft.type }, today),
  stateCode: draft.stateCode,
  isSameAddress: draft.isSameAddress,
  openingDate: draft.openingDate,
})

const capitals = (text: string): string => text.trim().toUpperCase()

/** The state of whoever has this GSTIN; null until it is whole. */
export const gstinState = (gstin: string): string | null =>
  GSTIN_SHAPE.test(capitals(gstin)) ? capitals(gstin).slice(0, 2) : null

/** The state that decides the tax. Of who has no GSTIN the law goes by the address on the bill. */
export const taxStateOf = ({ gstin, stateCode, billing }: PartyDraft): string =>
  gstinState(gstin) ?? (stateCode || (stateNamed(billing.state) ?? ''))

function signedPaise(text: string): number | null {
  const typed = text.trim()
  const paise = typedPaise(typed.replace(/^-/, ''))
  return paise && typed.startsWith('-') ? -paise : paise
}

/**
 * The type changed, with the balance of a saved party kept to its meaning: what the shop owes a supplier is
 * written like what a customer owes the shop.
 */
export function withType(draft: PartyDraft, type: PartyType, isSaved: boolean): PartyDraft {
  const turns = isSaved && (draft.type === 'VENDOR') !== (type === 'VENDOR')
  const paise = turns ? signedPaise(draft.opening) : null
  return { ...draft, type, opening: paise ? paiseToInput(-paise) : draft.opening }
}

/** What the GST network told; it knows nothing of an address that it leaves out. */
export function withRegistration(draft: PartyDraft, found: GstinRegistration): PartyDraft {
  const address = addressOf(found.address)
  const hasAddress = Object.values(address).some((part) => part.trim())
  return {
    ...draft,
    name: found.tradeName || found.legalName,
    stateCode: found.stateCode,
    billing: hasAddress ? address : draft.billing,
  }
}

export type PartyFaults = Partial<
  Record<'phone' | 'gstin' | 'pan' | 'creditLimit' | 'days' | 'opening', string>
>

/**
 * What is wrong with each field, to be translated. `aheadStood` is given for whoever may not say that a customer has paid
 * ahead, since the next sale would take it for its money: the balance that stood there before.
 */
export function faultsOf(
  draft: PartyDraft,
  savedGstin: string | null | undefined,
  aheadStood?: string,
): PartyFaults {
  const { phone, pan, creditLimit, days, opening, openingDate } = draft
  const gstin = capitals(draft.gstin)
  // One that the books already hold may stay, whatever is wrong with it.
  const gstinFault = gstin === capitals(savedGstin ?? '') ? null : taxIdProblem(gstin)
  const hasOpening = opening.trim() !== ''
  const isOpeningOk =
    !hasOpening || (signedPaise(opening) !== null && isIsoDate(openingDate.trim()))
  const isAhead = draft.type !== 'VENDOR' && (signedPaise(opening) ?? 0) < 0
  const isBarred = aheadStood !== undefined && isAhead && opening.trim() !== aheadStood
  return {
    ...(phone.trim() &&
      !isPhone(phone) && {
        phone: trk('Use 10 digits, or +91 followed by the number.'),
      }),
    ...(gstinFault !== null && { gstin: gstinFault }),
    ...(pan.trim() &&
      !PAN_RE.test(capitals(pan)) && { pan: trk('A PAN is 10 characters, like AAAAA0000A.') }),
    ...(creditLimit.trim() &&
      typedPaise(creditLimit) === null && {
        creditLimit: trk('Type the limit in rupees, like 25000.'),
      }),
    ...(!/^\d{0,4}$/.test(days.trim()) && { days: trk('Type the days as a number, like 30.') }),
    ...(!isOpeningOk && {
      opening:
        aheadStood === undefined
          ? trk(
              'Type the amount in rupees (put - in front for an advance they paid), and the date as YYYY-MM-DD.',
            )
          : trk('Type the amount in rupees, and the date as YYYY-MM-DD.'),
    }),
    ...(hasOpening &&
      isOpeningOk &&
      openingDate.trim() > indiaDay(Date.now()) && {
        opening: trk('That day is still to come. Choose today or an earlier one.'),
      }),
    ...(isBarred && {
      opening: trk(
        'Only the owner, a manager or an accountant can enter money that was paid ahead.',
      ),
    }),
  }
}

/** What is written of the whole form. */
export function inputOf(draft: PartyDraft, plan: PartyPlan, editing?: Customer): PartyInput {
  const { name, type, phone, email, billing, extras, trade } = draft
  const openingBalancePaise = signedPaise(draft.opening)
  const hasPlace = Boolean(billing.line1.trim() || billing.city.trim())
  return {
    name,
    type,
    phone: plainPhone(phone),
    email,
    ...extras,
    gstin: capitals(draft.gstin),
    pan: capitals(draft.pan),
    stateCode: taxStateOf(draft),
    billingAddress: {
      ...billing,
      state: partyAddressState(draft.gstin, draft.stateCode, billing.state, hasPlace, stateName),
    },
    shippingAddress: draft.isSameAddress ? null : { ...draft.delivery },
    creditLimitPaise: typedPaise(draft.creditLimit),
    paymentTermsDays: draft.days.trim() ? Number(draft.days) : null,
    openingBalancePaise,
    openingBalanceDate: openingBalancePaise === null ? null : draft.openingDate.trim(),
    tradeFields: tradeFieldsToSave(plan, editing?.tradeFields, trade.tradeFields),
    ...(plan.priceLevel && { priceListId: trade.priceListId || null }),
  }
}

/** The draft, with what another device has changed while the form was open. */
export const withNews = (typed: PartyDraft, opened: PartyDraft, now: PartyDraft): PartyDraft => ({
  ...overNews(typed, opened, now),
  extras: overNews(typed.extras, opened.extras, now.extras),
})
