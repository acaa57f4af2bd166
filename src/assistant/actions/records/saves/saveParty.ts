/*
 * Adds a customer or supplier, or edits one already on the phone, from fields the assistant has
 * gathered. Both paths normalise the fields, judge them by the GSTIN check and the shop's cached
 * party rules, and only then write. Every refusal is thrown before the write, so a refused party
 * leaves nothing behind. After the write sendSoon is called, and the result is marked queued when
 * there is no connection.
 */
import { present } from '#/billing/present'
import { taxIdProblem } from '#/billing/taxId'
import type { SaveContext, SaveResult } from '#/trade/rules/guide/guideSave'
import type { ContactFields, PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { cachedPartyRules } from '#/masters/parties/form/partyRules'
import { partyRuleProblem } from '#/masters/parties/form/rules/partyRuleProblem'
import { partyAddressState } from '#/masters/parties/rules/partyAddressState'
import { stateName } from '#/masters/parties/rules/states'
import { isRecord } from '#/net/isRecord'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { partyPatchOf } from '#/sell/issued/change/rules/recordPatch'
import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { addCustomer, updateCustomer } from '#/store/writes/parties'
import { stateCodeOfSaid } from '../stateCodeOfSaid'
import { forForm, found, nothingToChange, unsent, sendSoon } from './found'

const GSTIN_LENGTH = 15

/**
 * Missing text becomes an empty string, which the checks below read as no GSTIN.
 */
const capitals = (text: string | null | undefined): string => (text ?? '').trim().toUpperCase()
/**
 * No limit gives an empty text, while a limit of 0 is still passed to paiseText.
 */
const limitText = (paise: number | null | undefined): string =>
  paise == null ? '' : paiseText(paise)

type Judged = Parameters<typeof partyRuleProblem>[1]

/** Refuses what the shop does not take of a party. */
async function judge(party: Judged): Promise<void> {
  const problem = partyRuleProblem(await cachedPartyRules(), party)
  if (problem) throw forForm(tr(problem))
}

function judgeGstin(gstin: string): void {
  // An empty GSTIN stops at the && and passes, as a party need not have one.
  const problem = gstin && taxIdProblem(gstin)
  if (problem) throw forForm(tr(problem))
}

export async function saveNewParty(
  { action, contact }: PreparedOf<'customer' | 'supplier'>,
  { online }: SaveContext,
): Promise<SaveResult> {
  const { phone, email, city, pincode, creditLimitPaise = null, creditDays = null } = contact
  const type = action === 'supplier' ? 'VENDOR' : 'CUSTOMER'
  const name = contact.name.trim()
  const gstin = capitals(contact.gstin)
  // Without a name the party could not be found again.
  if (!name) throw forForm(tr('A party needs a name'))
  await judge({ name, gstin, type, creditLimit: limitText(creditLimitPaise) })
  judgeGstin(gstin)

  // The first two characters of a full GSTIN are its state code, so 24AAKFS4821M1ZW gives 24
  // whatever state was said. Without one the said state decides, and an unknown state gives an
  // empty code.
  const stateCode =
    gstin.length === GSTIN_LENGTH ? gstin.slice(0, 2) : stateCodeOfSaid(contact.state ?? '')
  const line1 = contact.address ?? ''
  // True once the address line or the city holds more than spaces; a pincode alone does not count
  // as a place.
  const hasPlace = `${line1}${city ?? ''}`.trim() !== ''
  const party = await unsent(() =>
    addCustomer({
      name,
      type,
      phone: phone?.trim() ?? '',
      email: email?.trim() ?? '',
      gstin,
      stateCode,
      billingAddress: {
        line1,
        city: city ?? '',
        pincode: pincode ?? '',
        state: partyAddressState(gstin, stateCode, '', hasPlace, stateName),
      },
      creditLimitPaise,
      paymentTermsDays: creditDays,
    }),
  )
  sendSoon()
  // The party's name is returned as the write gave it back, not as it was said.
  return { name: party.name, queued: !online }
}

/** A limit that nobody changes is not asked for now, though the shop may have come to want one. */
const limitAfter = (changes: ContactFields, kept: number | null): string =>
  changes.creditLimitPaise === undefined
    ? limitText(kept) || '1'
    : limitText(changes.creditLimitPaise)

export async function saveEditParty(
  id: string,
  changes: ContactFields,
  { online }: SaveContext,
): Promise<SaveResult> {
  const party = await found(findLocalCustomer(id))
  judgeGstin(capitals(changes.gstin))
  // The rules judge the party as it would stand after the edit: each field left alone is filled in
  // from the stored party. A blank new name counts as left alone, while a GSTIN given as blank
  // counts as removed.
  await judge({
    name: changes.name?.trim() || party.name,
    gstin: changes.gstin === undefined ? (party.gstin ?? '') : capitals(changes.gstin),
    type: party.type || 'CUSTOMER',
    creditLimit: limitAfter(changes, party.creditLimitPaise),
  })
  // The stored address is of no certain shape, so anything but a record is treated as no address.
  const address = isRecord(party.billingAddress) ? party.billingAddress : null
  const patch = partyPatchOf(changes, address, stateCodeOfSaid, party.gstin)
  // Checked before the write, so that an edit without effect neither touches the party nor reports
  // success.
  if (Object.keys(patch).length === 0) throw nothingToChange()

  // The patch calls the name displayName while updateCustomer takes name, so it is taken out and
  // passed on under the other word. A null phone, email or GSTIN means cleared and is written as
  // an empty string; undefined stays undefined.
  const { displayName, phone, email, gstin, ...others } = patch
  await unsent(() =>
    updateCustomer(
      party,
      present({
        ...others,
        name: displayName,
        phone: phone === null ? '' : phone,
        email: email === null ? '' : email,
        gstin: gstin === null ? '' : gstin,
      }),
    ),
  )
  sendSoon()
  return { name: displayName ?? party.name, queued: !online }
}
