/*
 * Takes the GSTIN into the draft, shows what is wrong with it, and can fill in the party from its
 * registration. A fault blocks saving; a problem in the number already on record only warns. The
 * lookup and the closing hint appear in the whole form and not in the short one.
 */
import { taxIdProblem } from '#/billing/taxId'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { GstinFetch } from '../parts/GstinFetch'
import { withRegistration } from '../partyDraft'
import type { PartyFormState } from '../usePartyForm'
import { Fault } from './Fault'

interface GstinSectionProps {
  form: PartyFormState
  autoFocus: boolean
}

/** The party's GSTIN, and who the GST network says that is. */
export function GstinSection({ form, autoFocus }: GstinSectionProps) {
  const { draft, change, faults, rules, showExtras } = form
  // `faultsOf` passes a GSTIN that equals the saved one, so with no fault there, whatever
  // `taxIdProblem` still finds is in the saved one.
  const saved = faults.gstin ? null : taxIdProblem(draft.gstin)
  // `onUse` merges into the draft of that moment, so other fields typed during the lookup stay;
  // the name and state are replaced, and the billing address if one was found.
  return (
    <>
      <GuideAnchor id="newParty.gstin">
        <Input
          placeholder={rules.gstinRequired ? tr('GSTIN — required') : tr('GSTIN (optional)')}
          name="GSTIN"
          autoCapitalize="characters"
          maxLength={15}
          autoFocus={autoFocus}
          value={draft.gstin}
          onChangeText={(gstin) => change({ gstin })}
        />
      </GuideAnchor>
      <Fault>{faults.gstin}</Fault>
      {saved !== null && (
        <Words tone="warning">
          {trf('The GSTIN saved on this party has a problem: {0}', tr(saved))}
        </Words>
      )}
      {showExtras && !faults.gstin && draft.gstin.trim() !== '' && (
        <GstinFetch
          gstin={draft.gstin}
          onUse={(found) => change((before) => withRegistration(before, found))}
        />
      )}
      {showExtras && (
        <Words tone="quiet">
          {tr(
            'Needed on a bill to another business, so they can claim the tax back. Leave it blank for walk-in customers.',
          )}
        </Words>
      )}
    </>
  )
}
