/*
 * Shows the shop-wide rules about finished bills as a column of switches, readable by everyone but
 * changeable only with mayChange. The rows come from a fixed table whose field names index the
 * loaded settings. A switch sends its one field to the server, and the settings that come back
 * replace the loaded ones, so the rows follow the server's answer.
 */
import { tr, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useLoad } from '#/ui/page/useLoad'
import { getTrustSettings, putTrustSettings, type TrustSettings } from '#/auth/client'
import { useCall } from '#/auth/parts/useCall'
import { LoadedCard } from './LoadedCard'

/**
 * The order here is the order on screen. Each field must be a key of TrustSettings, as it both
 * reads the value and names the change that is sent.
 */
const RULES: readonly { field: keyof TrustSettings; label: string; sub?: string }[] = [
  {
    field: 'requireOwnerTwoStep',
    label: trk('Owners and admins must use two-step login'),
    sub: trk('Turn it on for yourself first. Others set it up at their next sign-in.'),
  },
  {
    field: 'requireEditReason',
    label: trk('Reason needed to change a finished bill'),
    sub: trk('Once a bill is final, printed or sent, an edit asks why.'),
  },
  {
    field: 'requireCancelReason',
    label: trk('Reason needed to cancel'),
    sub: trk('The reason is printed on the cancelled copy.'),
  },
  {
    field: 'requirePinToEdit',
    label: trk('PIN needed to change or delete a finished bill'),
    sub: trk('Staff enter their app-lock PIN. Checked by the server, not just the app.'),
  },
  { field: 'pinAlsoForOwner', label: trk('The owner enters the PIN too') },
  {
    field: 'alertOwnerOnChange',
    label: trk('Tell me when someone changes a finished bill'),
    sub: trk(
      'An alert in Notifications (and an email when email is set up): who, which bill, what changed, why.',
    ),
  },
]

/** @param mayChange only owners and admins may */
export function ShopRulesCard({ mayChange }: { mayChange: boolean }) {
  const load = useLoad(getTrustSettings)
  const { busy, run } = useCall((error) => [tr('Not saved'), problemText(error)])

  // Sends only the changed field, for example { requireCancelReason: true }. The switch is not
  // moved ahead of the answer: if the call fails, setData is not reached and the row keeps its
  // loaded value.
  const change = (field: keyof TrustSettings, value: boolean) =>
    run(async () => load.setData(await putTrustSettings({ [field]: value })))

  // The owner's PIN rule depends on the general one. With requirePinToEdit false its switch is
  // locked even for an admin, though it still shows its stored value. While one change is running
  // all the switches are locked.
  return (
    <>
      <Section>{tr('Shop rules')}</Section>
      <Body dim style={{ marginBottom: 8 }}>
        {tr('What the whole shop must do before a finished bill changes, and who may do what.')}
      </Body>
      {!mayChange && <Note>{tr('Only the owner or an admin can change these.')}</Note>}
      <LoadedCard load={load} rows={4}>
        {(settings) =>
          RULES.map(({ field, label, sub }, at) => (
            <ToggleRow
              key={field}
              first={at === 0}
              label={tr(label)}
              sub={sub && tr(sub)}
              value={settings[field]}
              onChange={(value) => void change(field, value)}
              disabled={
                !mayChange || busy || (field === 'pinAlsoForOwner' && !settings.requirePinToEdit)
              }
            />
          ))
        }
      </LoadedCard>
    </>
  )
}
