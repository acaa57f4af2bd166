import { isIsoDate } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import type { BusinessDocument, DocumentBody, LicenceDraft } from '../client'
import {
  categoryLabel,
  DOCUMENT_CATEGORIES,
  isDrugKind,
  isVehicleKind,
  normVehicleNo,
  vehicleDocName,
} from './categories'

/** What is known of a new licence, from the shop's own details. */
export interface LicenceSeed {
  category: string
  name: string
  number: string
}

/** A licence as it stands in the boxes. */
export interface LicenceForm {
  category: string
  name: string
  vehicleNo: string
  documentNumber: string
  holderName: string
  issuingAuthority: string
  issuedOn: string
  expiresOn: string
  remindDaysBefore: string
}

const USUAL_WARNING = '30'

export const licenceFormOf = (
  editing: BusinessDocument | undefined,
  seed: LicenceSeed | undefined,
): LicenceForm => ({
  category: editing?.category ?? seed?.category ?? DOCUMENT_CATEGORIES[0]?.id ?? '',
  name: editing?.name ?? seed?.name ?? '',
  vehicleNo: editing?.vehicleNo ?? '',
  documentNumber: editing?.documentNumber ?? seed?.number ?? '',
  holderName: editing?.holderName ?? '',
  issuingAuthority: editing?.issuingAuthority ?? '',
  issuedOn: (editing?.issuedOn ?? '').slice(0, 10),
  expiresOn: (editing?.expiresOn ?? '').slice(0, 10),
  remindDaysBefore: editing ? String(editing.remindDaysBefore) : USUAL_WARNING,
})

export const vehicleNameOf = ({ category, vehicleNo }: LicenceForm) =>
  isVehicleKind(category) ? vehicleDocName(tr(categoryLabel(category)), vehicleNo) : ''

/** Of the kinds of drug licences each has a name that nobody wants to type. */
export function withCategory(form: LicenceForm, category: string): Partial<LicenceForm> {
  const isUntouched = !form.name.trim() || form.name === tr(categoryLabel(form.category))
  return isDrugKind(category) && isUntouched
    ? { category, name: tr(categoryLabel(category)) }
    : { category }
}

const isDay = (text: string): boolean => isIsoDate(text.trim())

/** A licence that is recorded for its end date needs one. */
export const datesOk = ({ issuedOn, expiresOn }: LicenceForm, needsEnd: boolean): boolean =>
  (expiresOn.trim() === '' ? !needsEnd : isDay(expiresOn)) &&
  (issuedOn.trim() === '' || isDay(issuedOn))

const warningDays = ({ remindDaysBefore }: LicenceForm): number | null =>
  /^\d{1,3}$/.test(remindDaysBefore) && Number(remindDaysBefore) <= 365
    ? Number(remindDaysBefore)
    : null

export const isLicenceReady = (form: LicenceForm, needsEnd: boolean): boolean =>
  Boolean(form.name.trim() || vehicleNameOf(form)) &&
  (!isVehicleKind(form.category) || normVehicleNo(form.vehicleNo) !== '') &&
  datesOk(form, needsEnd) &&
  warningDays(form) !== null

const moment = (day: string): string | null => (day.trim() ? `${day.trim()}T00:00:00.000Z` : null)

function wholeBody(form: LicenceForm) {
  const { category, name, vehicleNo, documentNumber, holderName, issuingAuthority } = form
  return {
    category,
    name: name.trim() || vehicleNameOf(form),
    remindDaysBefore: warningDays(form) ?? Number(USUAL_WARNING),
    // A paper that is no vehicle's any more loses its number.
    vehicleNo: isVehicleKind(category) ? normVehicleNo(vehicleNo) : '',
    documentNumber: documentNumber.trim(),
    holderName: holderName.trim(),
    issuingAuthority: issuingAuthority.trim(),
    issuedOn: moment(form.issuedOn),
    expiresOn: moment(form.expiresOn),
  } satisfies DocumentBody
}

/** A new licence, without what it has not got. */
export const newLicence = (form: LicenceForm): DocumentBody =>
  Object.fromEntries(
    Object.entries(wholeBody(form)).filter(([, value]) => value !== '' && value !== null),
  ) as unknown as DocumentBody

/** Only what was changed, emptied boxes too: another device may have changed the rest. */
export function licenceChange(editing: BusinessDocument, form: LicenceForm): Partial<DocumentBody> {
  const before: Record<string, unknown> = wholeBody(licenceFormOf(editing, undefined))
  return Object.fromEntries(
    Object.entries(wholeBody(form)).filter(([key, value]) => value !== before[key]),
  )
}

/** What was read from a picture goes into the boxes; a name that was typed stays. */
export const withDraft = (form: LicenceForm, draft: LicenceDraft): Partial<LicenceForm> => ({
  ...(draft.category && { category: draft.category }),
  ...(draft.name && !form.name.trim() && { name: draft.name }),
  ...(draft.documentNumber && { documentNumber: draft.documentNumber }),
  ...(draft.holderName && { holderName: draft.holderName }),
  ...(draft.issuingAuthority && { issuingAuthority: draft.issuingAuthority }),
  ...(draft.issuedOn && { issuedOn: draft.issuedOn.slice(0, 10) }),
  ...(draft.expiresOn && { expiresOn: draft.expiresOn.slice(0, 10) }),
})
