/*
 * Shows the tests of a sample, as boxes to type in while its status is COLLECTED and as plain text
 * afterwards, with a folded form for corrections unless it was cancelled. Typed serves both cases:
 * it keeps only the touched results in the form and draws the saved values of `sample` for the
 * rest. Saving and releasing are two separate writes, and Release stays disabled until each result
 * is saved.
 */
import { formatPaise } from '#/billing/units'
import { Choices } from '#/desks/kit/Choices'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { choice, lines, needed, other } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { correctLabResults, saveLabResults, setLabStatus } from '../client'
import {
  type Flag,
  flagByRange,
  FLAGS,
  type LabOrder,
  type LabOrderTest,
  type LabResult,
} from '../rules/sample'

/** What the machine or the microscope said of each test: typed until the report is out, then read. */
export const Results = ({ sample }: { sample: LabOrder }) =>
  sample.status === 'COLLECTED' ? (
    <Typed sample={sample} />
  ) : (
    <>
      {sample.tests.map((test) => (
        <Card key={test.name} gap={6}>
          <Head test={test} />
          <KV
            label={tr('Result')}
            value={dotted([
              [test.result, test.unit].filter(Boolean).join(' '),
              test.flag && flagWord(test.flag),
              test.range,
            ])}
          />
        </Card>
      ))}
      {sample.status !== 'CANCELLED' && (
        <Unfold label={tr('Correct the results')}>
          <Typed sample={sample} isCorrection />
        </Unfold>
      )}
    </>
  )

const Head = ({ test: { name, sample, ratePaise } }: { test: LabOrderTest }) => (
  <KV strong label={name} value={dotted([sample, formatPaise(ratePaise)])} />
)

/**
 * A flag that is not in FLAGS is read out as "Abnormal", so an unknown mark is still seen in the
 * report.
 */
const flagWord = (flag: string): string =>
  tr(FLAGS.find(([one]) => one === flag)?.[1] ?? trk('Abnormal'))

/**
 * For the choice box, which can only hold a known flag: null or an unknown one becomes the empty
 * choice.
 */
const asFlag = (flag: string | null): Flag => FLAGS.find(([one]) => one === flag)?.[0] ?? ''

/** A blood count has a line for each of its values. */
const RESULT = lines(trk('Result'), 1000)
const FLAG = choice<Flag>('', FLAGS, '')
/** Only what was touched: another phone may be typing the other results. */
const TOUCHED = {
  results: needed(other<readonly LabResult[]>(trk('Result')), trk('Type a result first.')),
}

interface TypedProps {
  sample: LabOrder
  /** The report is out already, and stays so. */
  isCorrection?: boolean
}

/**
 * One card for each test, with one save for all the touched ones. A correction differs in its
 * check, its call and its closing, and has no release button.
 */
function Typed({ sample: { id, tests, resultsIn }, isCorrection = false }: TypedProps) {
  const form = useDeskForm({
    sends: `POST /lab/orders/${id}/results`,
    fields: TOUCHED,
    doing: tr('save results'),
    // Before the release a result may be saved blank, which empties it again. A correction may not
    // do that, because the report is already out.
    check: ({ results }) =>
      isCorrection && results?.some(({ result }) => result.trim() === '')
        ? tr('A report is released only when each test has its result.')
        : null,
    send: ({ results }, keyed) =>
      isCorrection ? correctLabResults(id, results, keyed) : saveLabResults(id, results, keyed),
    // The form of a sample not yet released stays open, as more results may follow.
    onSaved: (_saved, close) => {
      if (isCorrection) close()
    },
  })
  const touched = form.of('results')
  const typed = touched.value ?? []
  // Touched results count as unsaved: with 3 of 3 results in and one of them being changed, the
  // release waits, as it does with 2 of 3 in.
  const isWaiting = typed.length > 0 || resultsIn < tests.length
  return (
    <>
      {tests.map((test) => {
        // What was touched in this form goes before what was saved.
        const { name, result, flag } = typed.find((one) => one.name === test.name) ?? test
        // Replaces the touched entry of this test, or adds one, and leaves the others alone. An
        // entry carries both result and flag, so changing one sends the other along as it stands.
        const type = (changes: Partial<LabResult>) =>
          touched.onChange([
            ...typed.filter((one) => one.name !== name),
            { name, result: result ?? '', flag: flag ?? '', ...changes },
          ])
        // The flag follows the typed number only while it equals what the old number gives. In a
        // range of 70-100, a saved 95 flagged NORMAL turns HIGH when 118 is typed. Had somebody
        // chosen ABNORMAL for the 95, the two would differ, and ABNORMAL would stay.
        return (
          <Card key={name} gap={6}>
            <Head test={test} />
            <TextBox
              label={`${tr('Result')}: ${name}`}
              placeholder={placeholderOf(test)}
              value={result ?? ''}
              onChange={(text) =>
                type({
                  result: text,
                  // One that somebody has chosen stays.
                  ...(asFlag(flag) === flagByRange(result, test.range) && {
                    flag: flagByRange(text, test.range),
                  }),
                })
              }
              field={RESULT}
            />
            <Choices
              label=""
              value={asFlag(flag)}
              onChange={(chosen) => type({ flag: chosen })}
              field={FLAG}
            />
          </Card>
        )
      })}
      <FormFoot form={form} kind="ghost" label={tr('Save results')} />
      {!isCorrection && <Release id={id} isWaiting={isWaiting} />}
    </>
  )
}

function Release({ id, isWaiting }: { id: string; isWaiting: boolean }) {
  return (
    <>
      <BtnRow>
        <DeedButton
          kind="primary"
          label={tr('Release the report')}
          sends={`POST /lab/orders/${id}/status`}
          doing={tr('move samples')}
          send={(keyed) => setLabStatus(id, 'REPORTED', '', keyed)}
          onSaved={() => undefined}
          disabled={isWaiting}
        />
      </BtnRow>
      {isWaiting && (
        <Note>
          {tr('Save every result first: a report is released only when each test has its result.')}
        </Note>
      )}
    </>
  )
}

const placeholderOf = ({ unit, range }: LabOrderTest): string =>
  dotted([
    unit ? `${tr('Result')} (${unit})` : tr('Result'),
    range && `${tr('Normal range')} ${range}`,
  ])
