import { FOOD_TRADES, fssaiNumberOk } from '#/billing/fssai'
import { taxIdProblem } from '#/billing/taxId'
import { trk } from '#/i18n/tr'
import type { BizType } from './bizTypes'
import { type BusinessConsents, businessPayload, offeredSections, sectionsFor } from './newBusiness'
import { fssaiFact, type SetupAnswers, setupFactsPatch, setupQuestionShown } from './setupFacts'

/** What a person has answered so far about a new business. */
export interface BusinessForm {
  name: string
  gstin: string
  /** Said by a shop of a type that usually has a GSTIN. */
  hasNoGstin: boolean
  /** Its code, chosen where no GSTIN tells it; empty till then. */
  state: string
  type: BizType | null
  /** Null until the person picks: the sections that the trade starts with. */
  picked: readonly string[] | null
  /** Said by the kind of shop that was chosen, where its trade is one of food. */
  sellsNoFood: boolean
  answers: SetupAnswers
  modulesOff: readonly string[]
  consents: BusinessConsents
}

export const EMPTY_FORM: BusinessForm = {
  name: '',
  gstin: '',
  hasNoGstin: false,
  state: '',
  type: null,
  picked: null,
  sellsNoFood: false,
  answers: {},
  modulesOff: [],
  consents: { tos: false, adult: false, ai: false, marketing: false },
}

const WHOLE_GSTIN = 15

export function checkBusiness(form: BusinessForm) {
  const { name, gstin, state, type, picked, answers, consents } = form
  const gstRequired = !form.hasNoGstin && (type?.gstRequired ?? true)
  const isWhole = gstin.trim().length === WHOLE_GSTIN
  const problem = taxIdProblem(gstin)
  const trade = type?.industry
  const asksFssai =
    !form.sellsNoFood &&
    FOOD_TRADES.includes(trade ?? '') &&
    setupQuestionShown('fssai', sectionsFor(trade, picked), answers)
  const fssai = asksFssai ? answers['fssai'] : ''
  const fssaiProblem =
    typeof fssai === 'string' && fssai !== '' && !fssaiNumberOk(fssai)
      ? trk('An FSSAI number has 14 digits.')
      : null
  // The limits of GST differ by state, and a sale to another one needs a registration.
  const asksState = !gstRequired && gstin.trim() === ''
  const hasSections = offeredSections(trade).length === 0 || sectionsFor(trade, picked).length > 0
  return {
    gstRequired,
    /** Told once the number is as long as it should be. */
    gstinProblem: isWhole ? problem : null,
    asksState,
    asksFssai,
    fssaiProblem,
    isNamed: name.trim() !== '' && type !== null && hasSections,
    isAgreed:
      !problem &&
      !fssaiProblem &&
      (isWhole || !gstRequired) &&
      (!asksState || state !== '') &&
      consents.tos &&
      consents.adult,
  }
}

/** What the server is told of the business, once the form is whole. */
export function newBusinessOf(form: BusinessForm) {
  const { name, gstin, state, type, consents, picked, answers, modulesOff } = form
  const trade = type?.industry
  const { asksFssai } = checkBusiness(form)
  const payload = businessPayload(name, gstin, type?.label ?? '', consents, picked, state)
  return {
    payload: form.hasNoGstin ? { ...payload, registrationType: 'unregistered' as const } : payload,
    facts: {
      ...setupFactsPatch(trade, sectionsFor(trade, picked), answers),
      ...(asksFssai && fssaiFact(answers)),
    },
    modulesOff,
    tradePrefs: form.sellsNoFood ? { 'shop.sellsFood': false } : null,
  }
}
