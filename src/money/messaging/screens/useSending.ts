/*
 * Loads the message settings, lets a screen change them as a draft and saves them back. The draft
 * lies over the form made from the loaded settings, so only the changed fields are kept apart. A
 * save checks the quiet times, books the request, puts the answer in place of the loaded data and
 * then takes the saved changes out of the draft.
 */
import { useMemo } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useLoad } from '#/ui/page/useLoad'
import { useDraft } from '#/money/parts/useDraft'
import { useBooking } from '#/ui/page/useBooking'
import { type MessagingSettings, messagingSettings, putMessagingSettings } from '../client'
import { quietTimesFit, sendingForm, typedSettings } from '../rules/sendingForm'

/** The settings of the messages that go out by themselves, as they are being changed. */
export function useSending() {
  const load = useLoad(messagingSettings)
  const { data, setData } = load
  const loaded = useMemo(() => data && sendingForm(data), [data])
  const draft = useDraft(loaded)
  const { busy, book } = useBooking<MessagingSettings>({
    form: 'message settings',
    doing: tr('change message settings'),
    failed: tr('Could not save'),
  })

  async function save(): Promise<void> {
    // Both are taken before the wait for the answer: settle(changed) then drops just what was
    // sent, and a field that was typed over meanwhile keeps its newer value.
    const { value: form, changed } = draft
    if (!form) return
    if (!quietTimesFit(form)) {
      alert(tr('Quiet hours'), tr('Write the times like 21:00 and 08:00.'))
      return
    }
    const saved = await book((keyed) => putMessagingSettings(typedSettings(form), keyed), {
      replaces: true,
    })
    if (!saved) return
    setData(saved)
    draft.settle(changed)
    alert(
      tr('Saved'),
      tr('Messages go out about a minute after you save a bill, only on connected channels.'),
    )
  }
  return { load, draft, save: () => void save(), isSaving: busy }
}
