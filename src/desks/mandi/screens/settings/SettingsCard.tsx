import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { mandiSettings, saveMandiSettings } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import {
  draftOfSettings,
  type SettingsDraft,
  settingsFacts,
} from '#/desks/mandi/rules/settingsForm'
import type { MandiSettings } from '#/desks/mandi/types/settings'
import { useBooking } from '#/ui/page/useBooking'
import { BillChoices } from './BillChoices'
import { ChargeFields } from './ChargeFields'
import { ChargeGstFields } from './ChargeGstFields'
import { RulesEditor } from './RulesEditor'

/** What a part of the form is given. */
export interface SettingsPart {
  draft: SettingsDraft
  busy: boolean
  /** Told how the form is by then: two keys may come before it is drawn again. */
  onChange: (change: (now: SettingsDraft) => Partial<SettingsDraft>) => void
}

/** What the shop takes on every buyer's bill and every patti. */
export function SettingsCard({ onBack }: { onBack: () => void }) {
  const load = useLoad(mandiSettings)
  return (
    <Answer load={load} rows={4}>
      {(saved) => (
        <SettingsForm key={JSON.stringify(saved)} saved={saved} onBack={onBack} {...load} />
      )}
    </Answer>
  )
}

interface SettingsFormProps {
  saved: MandiSettings
  reload: () => Promise<void>
  onBack: () => void
}

function SettingsForm({ saved, reload, onBack }: SettingsFormProps) {
  const [first] = useState(() => draftOfSettings(saved))
  const [draft, setDraft] = useState(first)
  const { busy, book } = useBooking({
    form: 'mandi settings',
    doing: tr('change the charges'),
    failed: tr('Could not save'),
  })
  const business = useBusiness()
  // Nobody types what only somebody else may save.
  const isLocked = busy || (Boolean(business) && !runsBusiness(business))
  useAskedBack(draft !== first, onBack)
  const { body, rulesProblem, chargeGst, asksReason } = settingsFacts(saved, draft)

  async function save(changed: MandiSettings): Promise<void> {
    const saved = await book((keyed) => saveMandiSettings(changed, keyed), { replaces: true })
    if (!saved) return
    alert(tr('Commission & charges'), tr('Saved. New buyer bills and pattis use these.'))
    await reload()
  }
  const part: SettingsPart = {
    draft,
    busy: isLocked,
    onChange: (change) => setDraft((now) => ({ ...now, ...change(now) })),
  }
  return (
    <>
      <Note>
        {tr(
          "Your commission, the market fee and the hamali the buyer's bill and the farmer's patti take. Every amount on them is worked out from these.",
        )}
      </Note>
      <Card gap={14}>
        <ChargeFields {...part} />
        <RulesEditor {...part} problem={rulesProblem} />
        <BillChoices {...part} />
        <ChargeGstFields {...part} saved={saved} chargeGst={chargeGst} asksReason={asksReason} />
      </Card>
      <Note>
        {tr(
          'Only the owner or an admin can change these. On exempt produce the commission and hamali carry no GST (entry 54 of 12/2017-CT(Rate)); on other goods they are 18%. Weighing billed on its own is 18%.',
        )}
      </Note>
      <Btn
        label={busy ? tr('Saving…') : tr('Save')}
        disabled={isLocked || body === null}
        onPress={() => void (body && save(body))}
      />
    </>
  )
}
