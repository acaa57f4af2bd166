/*
 * Changes the shop's own details on the server from the few fields that were said. The current
 * profile is loaded, the said fields are judged and laid over it, and the difference between the
 * two is sent. Kept copies are refreshed afterwards, and the name for the result is read last.
 * Input that needs a person's choice is refused with a pointer to the form.
 */
import { taxIdProblem } from '#/billing/taxId'
import { cachedSeller } from '#/billing/seller'
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { BusinessFields, PreparedOf } from '#/assistant/rules/preparedAction'
import { tr, trf } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import { getToken } from '#/net/session'
import { getBusinessProfile, updateBusiness } from '#/settings/business/client'
import {
  type BusinessDetails,
  detailsChange,
  detailsOf,
} from '#/settings/business/rules/businessDetails'
import type { BusinessProfile } from '#/settings/business/rules/businessProfile'
import { panFromGstin, panMatchesGstin } from '#/settings/business/rules/panOfGstin'
import { refreshKeptCopies } from '#/settings/business/refreshKeptCopies'
import { ownerOf } from '#/store/ownerOf'
import { stateCodeOfSaid } from '../stateCodeOfSaid'
import { forForm, nothingToChange, unsent } from './found'

/**
 * After an optional plus and a first digit come 5 to 18 digits, spaces or hyphens, so '12345' is
 * too short and '123456' passes.
 */
const PHONE = /^\+?\d[\d\s-]{5,18}$/
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

/**
 * Blank phone and email pass, as they may be meant to clear the field. It throws at the first
 * problem, so one sentence is shown at a time.
 */
function judge({ phone, email, pincode, gstin }: BusinessFields): void {
  if (phone?.trim() && !PHONE.test(phone.trim())) {
    throw forForm(tr('That does not look like a phone number.'))
  }
  if (email?.trim() && !EMAIL.test(email.trim())) {
    throw forForm(tr('That does not look like an email address.'))
  }
  if (pincode && !/^\d{6}$/.test(pincode.trim())) throw forForm(tr('A PIN code is 6 digits.'))
  const problem = gstin && taxIdProblem(gstin.trim().toUpperCase())
  if (problem) throw forForm(tr(problem))
}

/** The PAN that belongs to the new GSTIN. One that was entered apart from the old GSTIN has to be in it. */
function panFor({ pan, gstin }: BusinessProfile, next: string): string {
  const inside = panFromGstin(next) ?? ''
  // A PAN equal to the one in the old GSTIN merely came from it and may be replaced. One that
  // differs was entered separately, and the new GSTIN must agree with it.
  const isOwn = Boolean(pan) && pan !== panFromGstin(gstin)
  if (isOwn && !panMatchesGstin(pan, next)) {
    throw forForm(
      trf('This PAN is not the one inside your GSTIN. The PAN in {0} is {1}.', next, inside),
    )
  }
  // With no PAN to be read from the new GSTIN, the kept one stays.
  return inside || (pan ?? '')
}

function stateOf(said: string): string {
  // The profile gets the list's own name for the state, whatever wording was used to say it.
  const code = stateCodeOfSaid(said)
  if (code) return stateName(code)
  throw forForm(
    trf('"{0}" is not in the list of states. Pick it under Menu › Your business.', said.trim()),
  )
}

/** The whole form of the business as it would stand with what was said. */
function detailsWith(profile: BusinessProfile, said: BusinessFields): BusinessDetails {
  const kept = detailsOf(profile)
  // A blank GSTIN keeps the old one, unlike the fields below with ??, where an empty string
  // replaces what was kept.
  const gstin = said.gstin?.trim().toUpperCase() || kept.gstin
  return {
    ...kept,
    tradeName: said.tradeName ?? kept.tradeName,
    phone: said.phone ?? kept.phone,
    email: said.email ?? kept.email,
    line1: said.address ?? kept.line1,
    city: said.city ?? kept.city,
    state: said.state ? stateOf(said.state) : kept.state,
    pincode: said.pincode ?? kept.pincode,
    gstin,
    pan: gstin === kept.gstin ? kept.pan : panFor(profile, gstin),
  }
}

export async function saveBusiness(
  { changes }: PreparedOf<'edit_business'>,
  { online }: Pick<SaveContext, 'online'>,
): Promise<SaveResult> {
  if (!online) {
    throw new GuideSaveError(
      tr('Changing the shop details needs the internet. Nothing was changed.'),
    )
  }
  if (Object.keys(changes).length === 0) throw nothingToChange()
  const { businessId } = ownerOf(await getToken())
  if (!businessId) throw new GuideSaveError(tr('Could not save. Try again.'))
  // Nothing has been sent to change the shop yet, so a failure here may be reported as leaving
  // nothing open.
  const profile = await unsent(() => getBusinessProfile(businessId))
  judge(changes)
  const change = detailsChange(profile, detailsWith(profile, changes))
  // Fields were said, but they match what is kept, such as the same city again; no request is made
  // for that.
  if (Object.keys(change).length === 0) throw nothingToChange()
  // Not wrapped in unsent: the change may have reached the server even when this call fails, so
  // its error goes on as it is.
  await updateBusiness(businessId, change)
  await refreshKeptCopies()
  // Read after the refresh. Empty names are passed over until one has text, and the old profile's
  // name is the last resort before an empty one.
  const { tradeName, legalName } = await cachedSeller()
  return {
    name: tradeName || legalName || change.tradeName || profile.tradeName || '',
    queued: false,
  }
}
