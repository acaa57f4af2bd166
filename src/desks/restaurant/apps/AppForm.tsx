/*
 * Lets a shop switch one delivery app on or off and edit the name and GSTIN kept for it. The
 * switch and the form save separately but write to the same route, and the switch takes along
 * typed values that the server lacks. After a switch the data is loaded again and the form is
 * built anew from it; after an ordinary save it is only loaded again and a note is shown.
 */
import { useState } from 'react'
import { asking, capitals, words } from '#/desks/kit/rules/fields'
import { Boxes } from '#/desks/kit/Boxes'
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeed } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { saveRestaurantAggregator } from '../client'
import { useSavedNote } from '../parts/useSavedNote'
import type { AppPlatform } from '../rules/deliveryApps'
import type { AggregatorBody, RestaurantAggregator } from '../types/apps'
import { appLabel } from './appLabel'

const SHAPE = /^\d{2}[A-Z0-9]{13}$/
const number = asking(
  trk('A GSTIN is 15 letters and digits.'),
  capitals(trk("The app's GSTIN"), 15),
)

const APP = {
  displayName: words(trk('Name on your bills'), 60),
  gstin: {
    ...number,
    // The length and capitals are left to the field beneath; this adds the order, two digits and
    // then 13 letters or digits. An empty value passes through, and a wrong shape becomes
    // undefined.
    read: (raw: string) => {
      const gstin = number.read(raw)
      return gstin && !SHAPE.test(gstin) ? undefined : gstin
    },
  },
}

interface AppFormProps {
  platform: AppPlatform
  /** What the server has of it. */
  app: RestaurantAggregator | undefined
  /** The shop's registration does not allow such orders. */
  isBlocked: boolean
  reload: () => Promise<void>
}

/** One delivery app: whether it brings orders, and what stands on its bills. */
export function AppForm(props: AppFormProps) {
  // Once it is switched on, what was typed for that is saved.
  const [saves, setSaves] = useState(0)
  // The count goes up only after the reload has finished. It is the key of OneApp, so the new form
  // starts from the fresh record and not from the old one.
  const onSwitched = () => void props.reload().then(() => setSaves((count) => count + 1))
  return <OneApp key={saves} {...props} onSwitched={onSwitched} />
}

function OneApp({
  platform,
  app,
  isBlocked,
  reload,
  onSwitched,
}: AppFormProps & { onSwitched: () => void }) {
  const { online } = useConnection()
  const { note, tell } = useSavedNote()
  const doing = tr('change the delivery apps')
  const sends = `PUT /restaurant/aggregators/${platform}` as const
  const form = useDeskForm({
    sends,
    record: platform,
    fields: APP,
    start: { displayName: app?.displayName, gstin: app?.gstin },
    doing,
    // An empty name is left out of the body, while the GSTIN is passed on as it was read.
    send: ({ displayName, gstin }, keyed) =>
      saveRestaurantAggregator(platform, { ...(displayName && { displayName }), gstin }, keyed),
    onSaved: () => {
      void reload()
      tell()
    },
  })
  // Shares the route with the form but has a record name of its own, which keeps the two writes
  // apart.
  const { busy, problem, run } = useDeed<unknown, typeof sends>({
    sends,
    record: 'switch',
    doing,
    onSaved: onSwitched,
  })
  const isOn = app?.isActive ?? false
  const { gstin, displayName } = form.values
  // Switching off sends nothing but the flag. Switching on adds the GSTIN only if the server has
  // none, and the name only if it does not know the app yet, with the app's usual label where none
  // was typed.
  const body: AggregatorBody = isOn
    ? { isActive: false }
    : {
        isActive: true,
        ...(!app?.gstin && { gstin }),
        ...(!app && { displayName: displayName ?? appLabel(platform) }),
      }
  // Being blocked or lacking a GSTIN stops only switching on; an app that is on can still be
  // switched off.
  return (
    <Card>
      <ToggleRow
        first
        label={appLabel(platform, app && [app])}
        sub={app && trf('Its bills go to the party "{0}".', app.contactName)}
        value={isOn}
        disabled={busy || !online || (!isOn && (isBlocked || !(app?.gstin || gstin)))}
        onChange={() => void run((keyed) => saveRestaurantAggregator(platform, body, keyed))}
      />
      <Err text={problem} />
      <Boxes of={form} names={['displayName', 'gstin']} />
      {note}
      <FormFoot form={form} />
    </Card>
  )
}
