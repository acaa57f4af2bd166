/*
 * Shows the shop-wide switches for the party form and the item form, and saves each one as it is
 * flipped. The switches read their state from the loaded preferences, and a save replaces those
 * with the server's answer. All of them lock while a save runs. An account that may not read the
 * settings gets a note instead of the switches.
 */
import { changePreferences } from '#/billing/preferences'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { isForbidden } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { businessPreferences, saveBusinessPreferences } from '#/settings/business/client'
import {
  type FormSwitch,
  ITEM_SWITCHES,
  PARTY_SWITCHES,
} from '#/settings/business/rules/formSwitches'

/** What the forms of parties and items ask for, in the whole shop. */
export function Preferences() {
  const { data, error, reload, setData } = useLoad(businessPreferences)
  const { busy: isSaving, problem, book } = useBooking({ doing: tr('change shop settings') })
  if (isForbidden(error)) {
    return (
      <Note>{tr("Your account may not see the shop's settings. Ask the owner for access.")}</Note>
    )
  }
  // Nothing is flipped ahead of the answer: after a failed save the switch still shows what data
  // holds, and the problem appears above the list.
  const turn = (key: FormSwitch['key'], isOn: boolean) =>
    book(() =>
      // This phone's own forms follow at once, too.
      changePreferences({}, async () => {
        // The change names just the flipped key, so the other settings are not sent along.
        const told = await saveBusinessPreferences({ [key]: isOn })
        setData(told)
        // Hands changePreferences a copy, apart from the object that data now holds.
        return { ...told }
      }),
    )
  // Draws one card of switches for either list. A key that is missing from the data, or not yet
  // loaded, shows as off, because the value must be exactly true.
  const switches = (offered: readonly FormSwitch[]) => (
    <Card flush style={{ marginBottom: 18 }}>
      {offered.map(({ key, label, text }, at) => (
        <SwitchRow
          key={key}
          label={tr(label)}
          sub={tr(text)}
          value={data?.[key] === true}
          disabled={isSaving}
          first={at === 0}
          onChange={(isOn) => void turn(key, isOn)}
        />
      ))}
    </Card>
  )
  return (
    <>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <ScreenState
        loading={!data && !error}
        error={error}
        onRetry={() => void reload()}
        skeletonRows={6}
      >
        <Label>{tr('PARTY FORM')}</Label>
        {switches(PARTY_SWITCHES)}
        <Label>{tr('ITEM FORM')}</Label>
        {switches(ITEM_SWITCHES)}
        <Foot style={{ marginTop: 0 }}>
          {tr('Turn on only what your trade needs — the forms grow and shrink with these.')}
        </Foot>
      </ScreenState>
    </>
  )
}
