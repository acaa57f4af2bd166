/*
 * Draws the form that takes a new lab sample and sends it with `takeLabSample`. The patient is a
 * chosen customer or a typed walk-in name, and the tests come from two lists: names ticked in
 * TestPicks and tests typed by hand with a price. All of them live as fields of one desk form, so
 * `check` sees the whole sample before `send` turns it into the order. The id of the saved sample
 * goes up through `onSaved`.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { nameTwice, TWICE } from '#/desks/kit/rules/nameTwice'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { getLabSettings, takeLabSample } from '../client'
import { SAMPLE } from '../rules/boxes'
import { TestPicks } from './TestPicks'

export function NewSample({ onSaved }: { onSaved: (id: string) => void }) {
  const settings = useLoad(getLabSettings, [])
  const form = useDeskForm({
    sends: 'POST /lab/orders',
    record: 'new',
    fields: SAMPLE,
    doing: tr('take samples'),
    // The order of these questions matters: a test still sitting in the two boxes is asked about
    // before the count, so somebody who typed one test and forgot to add it is told to add it, not
    // to pick one. The name check runs over ticked and typed tests together, so a typed name that
    // repeats a ticked one is caught too.
    check: ({ customer, walkIn, picked, typed, typedName, typedPaise }) => {
      if (!customer && !walkIn) return tr('Choose the customer, or type a name.')
      if (typedName !== null || typedPaise !== null) return tr('Press “Add this test” first.')
      const tests = [...(picked ?? []).map((name) => ({ name })), ...(typed ?? [])]
      if (tests.length === 0) return tr('Pick a test.')
      const twice = nameTwice(tests)
      return twice === undefined ? null : trf(TWICE, twice)
    },
    // A customer's name wins over a walk-in name, which may still be in its hidden box. The boxes
    // for typing a test are taken out here, as they are no part of the order. A ticked test goes
    // with its name alone, a typed one with its `ratePaise` as well, and kept.ts tells the two
    // apart by that key.
    send: (sample, keyed) => {
      const { customer, walkIn, gender, picked = [], typed = [], ...patient } = sample
      const { typedName: _name, typedPaise: _price, ...known } = patient
      return takeLabSample(
        {
          ...known,
          patientName: customer?.name ?? walkIn ?? '',
          ...(customer && { contactId: customer.serverId }),
          ...(gender && { gender }),
          tests: [...picked.map((name) => ({ name })), ...typed],
        },
        keyed,
      )
    },
    onSaved: ({ id }) => onSaved(id),
  })
  const customer = form.of('customer')
  const picked = form.of('picked')
  const typed = form.of('typed')
  const { typedName, typedPaise } = form.values
  const own = typed.value ?? []
  return (
    <>
      {settings.data?.tests.length === 0 && (
        <Note>
          {tr(
            'Your test list is empty. Add your tests and prices on the Test list page, or type a test and its price below.',
          )}
        </Note>
      )}
      <Section>{tr('Patient')}</Section>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      {!customer.value && <Boxes of={form} names={['walkIn']} />}
      <Boxes of={form} names={['patientAge', 'gender', 'phone', 'referredBy']} />
      <Section>{tr('Tests')}</Section>
      <TestPicks
        tests={settings.data?.tests ?? []}
        picked={picked.value ?? []}
        onChange={picked.onChange}
      />
      {own.map(({ name, ratePaise }) => (
        <Btn
          key={name}
          kind="ghost"
          label={`${dotted([name, formatPaise(ratePaise)])} — ${tr('Remove')}`}
          onPress={() => typed.onChange(own.filter((one) => one.name !== name))}
        />
      ))}
      <Boxes of={form} names={['typedName', 'typedPaise']} />
      <Btn
        kind="ghost"
        label={tr('Add this test')}
        disabled={typedName === null || typedPaise === null}
        onPress={() => {
          if (typedName === null || typedPaise === null) return
          // All three change in one put: the boxes must be emptied as the test joins the list,
          // since `check` refuses to send while either still holds something.
          form.put({
            typed: [...own, { name: typedName, ratePaise: typedPaise }],
            typedName: null,
            typedPaise: null,
          })
        }}
      />
      <FormFoot form={form} label={tr('Take the sample')} />
    </>
  )
}
