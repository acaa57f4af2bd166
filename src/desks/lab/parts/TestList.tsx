/*
 * Edits the lab's own list of tests and prices as rows of one form. TestList loads the settings
 * and gives them to Form, which saves the complete list at once, not row by row. Empty values are
 * null in the stored list but absent in the form, so `withoutNulls` runs on the way in and
 * `withNulls` on the way out.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { nameTwice, TWICE } from '#/desks/kit/rules/nameTwice'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getLabSettings, saveLabSettings } from '../client'
import { TEST_LIST } from '../rules/boxes'
import type { LabTest } from '../rules/sample'

export function TestList() {
  const load = useLoad(getLabSettings, [])
  return (
    <Answer load={load} rows={3}>
      {({ tests, updatedAt }) => <Form tests={tests} began={updatedAt} />}
    </Answer>
  )
}

interface FormProps {
  tests: readonly LabTest[]
  began: string | undefined
}

function Form({ tests, began }: FormProps) {
  const form = useDeskForm({
    sends: 'PUT /lab/settings',
    record: 'tests',
    fields: TEST_LIST,
    start: { tests: tests.map(withoutNulls) },
    began,
    doing: tr('change the test list'),
    // Names must differ, because the rest of the desk finds a test by its name: ticks, results and
    // prices all match on it.
    check: ({ tests: typed }) => {
      const twice = nameTwice(typed)
      return twice === undefined ? null : trf(TWICE, twice)
    },
    send: ({ tests: typed }, keyed) => saveLabSettings(typed.map(withNulls), keyed),
  })
  return (
    <>
      <Note>
        {tr(
          'Your tests with the sample, the price, the hours to report, the unit and the normal range. A sample is priced once when it is taken: changing the list later never changes a sample already taken.',
        )}
      </Note>
      <Rows {...form.of('tests')} addLabel={tr('+ Add a test')}>
        {(row) => (
          <Boxes of={row} names={['name', 'sample', 'ratePaise', 'hours', 'unit', 'range']} />
        )}
      </Rows>
      <FormFoot form={form} label={tr('Save the test list')} />
    </>
  )
}

/**
 * A test as the form holds it: an optional box left empty has no key at all.
 */
type Typed = Pick<LabTest, 'name' | 'sample' | 'ratePaise'> & {
  hours?: number
  unit?: string
  range?: string
}

/**
 * Compares with null and not by truth, so 0 hours stays 0. A test with hours null and unit "g/dL"
 * keeps only the unit here, and gets its null hours back in `withNulls`.
 */
const withoutNulls = ({ hours, unit, range, ...test }: LabTest): Typed => ({
  ...test,
  ...(hours !== null && { hours }),
  ...(unit !== null && { unit }),
  ...(range !== null && { range }),
})

const withNulls = ({ hours, unit, range, ...test }: Typed): LabTest => ({
  ...test,
  hours: hours ?? null,
  unit: unit ?? null,
  range: range ?? null,
})
