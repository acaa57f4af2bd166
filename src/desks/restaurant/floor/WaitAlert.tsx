/*
 * Edits one number of the floor settings, the minutes after which an open table is marked. The box
 * starts from the minutes passed in, and a save sends this setting alone.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { atMost, needed, whole } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { saveFloorSettings } from '../client'
import { useSavedNote } from '../parts/useSavedNote'
import { WAIT_ALERT_MAX_MIN } from '../rules/floorSettings'

/**
 * Turning the flag off is done with 0, as the text under the box says, so the field is needed and
 * has no meaning when empty.
 */
const ALERT = {
  waitAlertMinutes: needed(
    atMost(WAIT_ALERT_MAX_MIN, whole(trk('Minutes before a table is flagged'), 3)),
  ),
}

/** After how long a table shows red. */
export function WaitAlert({ minutes, refresh }: { minutes: number; refresh: () => Promise<void> }) {
  const { note, tell } = useSavedNote()
  const form = useDeskForm({
    sends: 'PUT /restaurant/floor/settings',
    record: 'alert',
    fields: ALERT,
    start: { waitAlertMinutes: minutes },
    doing: tr('change table alerts'),
    send: (alert, keyed) => saveFloorSettings(alert, keyed),
    onSaved: () => {
      // The note does not wait for the refresh.
      void refresh()
      tell()
    },
  })
  return (
    <>
      <Boxes of={form} names={['waitAlertMinutes']} />
      <Words tone="quiet">
        {tr('minutes (0 = never flag). A table open this long shows red on the floor.')}
      </Words>
      {note}
      <FormFoot form={form} />
    </>
  )
}
