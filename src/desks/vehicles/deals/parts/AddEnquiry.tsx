import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { createVehicleEnquiry, type VehicleEnquiry } from '../client'
import { ENQUIRY_SOURCES, type EnquirySource } from '../rules/deal'
import { SOURCE_WORDS } from '../rules/words'

interface Typed {
  name: string
  phone: string
  interest: string
  source: EnquirySource
  enquiredOn: string
  followUpOn: string
  notes: string
}

export function AddEnquiry({ onTyped, onDone }: FormEvents) {
  const { values, put } = useTexts<Typed>(
    {
      name: '',
      phone: '',
      interest: '',
      source: 'WALK_IN',
      enquiredOn: todayIso(),
      followUpOn: '',
      notes: '',
    },
    onTyped,
  )
  const { busy, problem, book } = useBooking<VehicleEnquiry>({
    doing: tr('log enquiries'),
    tell: ({ name }) => name,
  })
  const { name, source, enquiredOn, ...texts } = values
  const save = async () => {
    const enquiry = {
      name: name.trim(),
      source,
      enquiredOn: enquiredOn.trim(),
      ...filled(texts),
    }
    if (await book((keyed) => createVehicleEnquiry(enquiry, keyed))) onDone()
  }
  return (
    <>
      <TextBox label={tr('Name')} max={191} value={name} onChange={(text) => put({ name: text })} />
      <TextBox
        kind="phone"
        label={tr('Phone')}
        max={20}
        value={values.phone}
        onChange={(phone) => put({ phone })}
      />
      <TextBox
        label={tr('Asked about')}
        max={120}
        value={values.interest}
        onChange={(interest) => put({ interest })}
      />
      <Chips
        options={ENQUIRY_SOURCES.map((one) => [one, tr(SOURCE_WORDS[one])] as const)}
        value={source}
        onChange={(next) => put({ source: next })}
      />
      <TextBox
        kind="day"
        label={tr('Asked on')}
        example="2026-11-06"
        value={enquiredOn}
        onChange={(text) => put({ enquiredOn: text })}
      />
      <TextBox
        kind="day"
        label={tr('Follow up on')}
        example="2026-11-09"
        value={values.followUpOn}
        onChange={(followUpOn) => put({ followUpOn })}
      />
      <TextBox
        label={tr('Notes')}
        max={500}
        value={values.notes}
        onChange={(notes) => put({ notes })}
      />
      <FormFoot
        busy={busy}
        problem={problem}
        disabled={name.trim() === ''}
        onSave={() => void save()}
      />
    </>
  )
}
