/*
 * Loads the contract settings, lets the user change the retention and overrun percentages, and
 * says after saving what now holds. The form is mounted only once the settings have arrived, so it
 * starts from real values. Both percentages are kept in basis points, 100 to the percent, and are
 * turned into percent text for messages. The limits are tested twice: once to stop the save, and
 * once to explain the problem at the box concerned.
 */
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { contractSettings, saveContractSettings } from '../../client'
import { bpsText, OVERRUN_LIMIT_BPS, RETENTION_LIMIT_BPS } from '../../rules/retention'
import { SETTINGS } from '../../rules/settingsFields'
import type { ContractSettings } from '../../types/project'

/** What new projects begin with, and how far measured work may pass what was agreed. */
export function SettingsCard() {
  const load = useLoad(contractSettings)
  return (
    <Answer load={load} rows={2}>
      {(settings) => <SettingsForm settings={settings} />}
    </Answer>
  )
}

/** Says what holds from now on, of that which was changed. */
function savedWords(before: ContractSettings, { retentionBps, overrunBps }: ContractSettings) {
  // Used when only the retention changed, and also when nothing did. If only the overrun changed,
  // it shrinks to "Saved.": going from 500 and 0 to 500 and 1000 gives "Saved. An RA bill can go
  // up to 10% above the contract quantity."
  const retention = trf('Saved. A new project starts with {0}% retention.', bpsText(retentionBps))
  if (overrunBps === before.overrunBps) return retention
  const overrun =
    overrunBps === 0
      ? tr('An RA bill can never go above the contract quantity.')
      : trf('An RA bill can go up to {0}% above the contract quantity.', bpsText(overrunBps))
  return `${retentionBps === before.retentionBps ? tr('Saved.') : retention} ${overrun}`
}

/**
 * An empty box is null and gives no problem here. The limit itself is allowed: with a most of
 * 2000, 2000 passes and 2001 gives the message.
 */
const tooHigh = (template: string, bps: number | null, most: number): string | undefined =>
  bps !== null && bps > most ? trf(template, bpsText(most), bpsText(bps)) : undefined

function SettingsForm({ settings }: { settings: ContractSettings }) {
  const form = useDeskForm({
    sends: 'PUT /contract-projects/settings',
    record: 'settings',
    fields: SETTINGS,
    start: settings,
    doing: tr('change how retention is kept'),
    send: ({ retentionBps, overrunBps }, keyed) =>
      saveContractSettings({ retentionBps, overrunBps }, keyed),
    // Looks at the form as a whole and gives one general message. An empty value counts as 0, so
    // it is never too high; whether a box may be empty is left to the field rules.
    check: ({ retentionBps, overrunBps }) => {
      const isTooHigh =
        (retentionBps ?? 0) > RETENTION_LIMIT_BPS || (overrunBps ?? 0) > OVERRUN_LIMIT_BPS
      return isTooHigh ? tr('A percentage is too high.') : null
    },
    // Compares the saved answer with the settings this form was given, which is how the message
    // knows what changed.
    onSaved: (saved) => alert(tr('Retention & measurement'), savedWords(settings, saved)),
  })
  const { retentionBps, overrunBps } = form.values
  const retention = form.of('retentionBps')
  const overrun = form.of('overrunBps')
  // The field's own problem goes first, and the limit is tested only when there is none. The quiet
  // hint under the box gives way to either, so hint and problem never stand together.
  const retentionProblem =
    retention.problem ??
    tooHigh(
      trk('Retention can be at most {0}%. You typed {1}%.'),
      retentionBps,
      RETENTION_LIMIT_BPS,
    )
  const overrunProblem =
    overrun.problem ??
    tooHigh(trk('This can be at most {0}%. You typed {1}%.'), overrunBps, OVERRUN_LIMIT_BPS)
  return (
    <>
      <Note>
        {tr(
          'Retention is what your client holds back from each RA bill and pays later. It is not taken off the bill: the bill keeps its full value and GST.',
        )}
      </Note>
      <Card gap={4}>
        <TextBox {...retention} example="5" problem={retentionProblem} guide="projects.retention" />
        {retentionProblem === undefined && (
          <Words tone="quiet">
            {tr(
              'Usually 5%. Up to 20% at most. Each project can have its own, and its own stages.',
            )}
          </Words>
        )}
        <TextBox {...overrun} example="0" problem={overrunProblem} />
        {overrunProblem === undefined && (
          <Words tone="quiet">
            {tr('0 = an RA bill can never go above the BOQ quantity. Up to 50%.')}
          </Words>
        )}
      </Card>
      <FormFoot form={form} />
    </>
  )
}
