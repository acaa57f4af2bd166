/*
 * Lets the user set the rate and section of the TCS that is added to sales. TcsTab loads the
 * settings and hands them to TcsForm, which lays unsaved edits over them. Saving checks the rate,
 * books the request, refreshes the phone's preferences and puts the server's answer back into the
 * loaded data. The form therefore shows the saved values without a second request for the
 * settings.
 */
import { useState } from 'react'
import { preferences } from '#/billing/preferences'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { getTcsSettings, saveTcsSettings, type TcsSettings } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { tcsRateOf } from '../rules/tcsRate'
import { TabCard } from '../parts/TabCard'

/** The income tax that the shop collects with each sale. */
export function TcsTab() {
  const load = useLoad(getTcsSettings)
  return (
    <ComplianceFigures load={load} rows={3}>
      {(settings) => <TcsForm settings={settings} onSaved={load.setData} />}
    </ComplianceFigures>
  )
}

interface TcsFormProps {
  settings: TcsSettings
  onSaved: (settings: TcsSettings) => void
}

/**
 * Sections that carry an until value get no chip. With neither a choice nor a saved section, the
 * chips receive an empty value, so none is marked.
 */
function TcsForm({ settings, onSaved }: TcsFormProps) {
  // Null means the field is untouched and shows the saved rate. An empty string is a real edit, so
  // the user can clear the field without the old rate jumping back in.
  const [typed, setTyped] = useState<string | null>(null)
  const [chosen, setChosen] = useState<string | null>(null)
  const [note, setNote] = useState('')
  const [done, setDone] = useState('')
  const { busy, problem, book } = useBooking({
    form: 'PUT /gst-compliance/tcs/settings',
    doing: tr('change tax settings'),
  })
  // The rate is kept in hundredths of a percent: 10 is shown as 0.1 and 100 as 1. The nullish
  // operator matters, as a cleared field would otherwise fall back to the saved rate.
  const shown = typed ?? String(settings.rateBps / 100)
  const section = chosen ?? settings.section

  async function keep(): Promise<void> {
    setDone('')
    const rateBps = tcsRateOf(shown, 0)
    // Compared with undefined and not for truth, because 0 is a valid rate and means no TCS.
    if (rateBps === undefined) {
      setNote(tr('Type a rate between 0 and 10%'))
      return
    }
    // The note wins over the booking's problem in ErrorNote, so one left standing would hide why
    // the save itself failed.
    setNote('')
    const saved = await book((keyed) => saveTcsSettings({ rateBps, section }, keyed), {
      replaces: true,
    })
    // A failed save ends here: the typed rate stays in the field for another try, and the loaded
    // settings are left alone.
    if (!saved) return
    // Until the next sync this phone would go on selling with the old rate.
    void preferences.refresh()
    // Goes before the typed text is dropped, so the field falls back on the rate just saved and
    // not on the one before it.
    onSaved(saved)
    setTyped(null)
    setDone(tr('Saved'))
  }

  return (
    <TabCard>
      <Field
        label={tr('TCS on every sale (%) — 0 for none')}
        value={shown}
        onChangeText={setTyped}
        inputMode="decimal"
      />
      <FieldLabel>{tr('Section')}</FieldLabel>
      <Chips
        label={tr('Section')}
        items={settings.sections.flatMap(({ code, until }) =>
          until ? [] : { key: code, label: code },
        )}
        value={section ?? ''}
        onChange={setChosen}
      />
      <Btn label={tr('Save')} busy={busy} onPress={() => void keep()} />
      <DoneNote text={done} onPress={() => setDone('')} />
      <ErrorNote message={note || problem} />
      <Foot>
        {tr(
          'TCS is income tax you collect from the buyer and pay to the government. It is added to the bill total, never to GST. A party can have its own rate on its page. Ask your CA before turning it on.',
        )}
      </Foot>
    </TabCard>
  )
}
