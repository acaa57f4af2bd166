/*
 * Lets the shop edit its price per item, express surcharge and handling fee. RateList loads the
 * settings and Answer passes them to Form, which starts from them and saves through
 * `saveLaundrySettings`. Form is a component of its own so that its hook has loaded settings to
 * start from.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getLaundrySettings, saveLaundrySettings } from '../client'
import type { LaundrySettings } from '../rules/bag'
import { RATE_LIST } from '../rules/boxes'

/** What the shop asks for each piece. */
export function RateList() {
  const load = useLoad(getLaundrySettings, [])
  return <Answer load={load}>{(settings) => <Form settings={settings} />}</Answer>
}

function Form({ settings }: { settings: LaundrySettings & { updatedAt?: string } }) {
  const form = useDeskForm({
    sends: 'PUT /laundry/settings',
    record: 'rates',
    fields: RATE_LIST,
    start: settings,
    began: settings.updatedAt,
    doing: tr('change prices'),
    send: saveLaundrySettings,
  })
  // `listedRate` takes the first row whose trimmed, lower-case name matches, so the order of rows
  // matters for duplicates: with 'Shirt' at 2000 paise above 'shirt' at 2500, a bag pays 2000.
  return (
    <>
      <Note>
        {tr(
          'Your prices per piece. A bag takes the price from here when it is taken in; changing a price later never changes a bag already taken in.',
        )}
      </Note>
      <Rows {...form.of('rates')} addLabel={tr('+ Add an item')}>
        {(row) => <Boxes of={row} names={['name', 'ratePaise']} />}
      </Rows>
      <Boxes of={form} names={['expressBps', 'handlingFeePaise']} />
      <FormFoot form={form} label={tr('Save the rate list')} />
    </>
  )
}
