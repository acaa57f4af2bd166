/*
 * Records the day a project was handed over with its defect-liability period, and offers the
 * certificate for it. The status decides whether the form is shown, while the certificate depends
 * on a stored handover day. So the order is fixed: mark the project complete, save the handover,
 * then share the certificate.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { completionCertificatePdfSource, saveCompletion } from '../../client'
import type { ContractProject } from '../../types/project'
import { HANDOVER } from '../rules/fields'

/** The end of the work: its day, how long the client may complain, and the certificate. */
export function Handover({ project }: { project: ContractProject }) {
  // Either status opens the form; with any other, the warning stands in its place.
  const isComplete = project.status === 'COMPLETED' || project.status === 'CLOSED'
  return (
    <>
      <Card gap={4}>
        <Words>
          {tr(
            'When the work is finished and handed over, write the day and the defect-liability period. Mark the project complete first.',
          )}
        </Words>
        {isComplete ? (
          <HandoverForm project={project} />
        ) : (
          <Words tone="warning">
            {tr('Mark the project complete first, then record the handover.')}
          </Words>
        )}
      </Card>
      {project.completedOn && <Certificate project={project} />}
      <Words tone="quiet">
        {tr(
          'The final bill is made like any RA bill: measure what is left and switch on "This is the final bill".',
        )}
      </Words>
    </>
  )
}

/**
 * Mounted only for a complete project, so its starting values are not taken while the work still
 * runs.
 */
function HandoverForm({ project }: { project: ContractProject }) {
  // A stored period of 0 months stays 0, because the default of 12 steps in for null or undefined
  // alone.
  const { id, completedOn, defectLiabilityMonths, completionNote } = project
  // Fixed at mount, so the day offered at the start and the fallback of the picker agree.
  const [today] = useState(todayIso)
  const form = useDeskForm({
    sends: `PUT /contract-projects/${id}/completion`,
    fields: HANDOVER,
    start: {
      completedOn: completedOn ?? today,
      defectLiabilityMonths: defectLiabilityMonths ?? 12,
      note: completionNote,
    },
    doing: tr('change projects'),
    // The form's field names are those that saveCompletion takes, so the values pass through as
    // they are.
    send: (sent, keyed) => saveCompletion(id, sent, keyed),
    tell: () => project.name,
  })
  // The picker may hand back nothing when it is cleared; today then takes its place, so the
  // handover keeps a day.
  const day = form.of('completedOn')
  return (
    <>
      <DatePick {...day} onChange={(picked) => day.onChange(picked || today)} />
      <Boxes of={form} names={['defectLiabilityMonths', 'note']} />
      <FormFoot form={form} label={tr('Save the handover')} />
    </>
  )
}

/**
 * Reads the saved project and not the form above it, so unsaved changes do not show here.
 */
function Certificate({ project }: { project: ContractProject }) {
  // The end day comes with the project and is not worked out here. Months of 0 or null read as
  // None; 12 months read as the number with its end day, or with a dash when that day has no text.
  const { id, code, completedOn, defectLiabilityMonths: months, defectLiabilityEndsOn } = project
  return (
    <Card gap={5}>
      <KV label={trc('work', 'Handed over on')} value={fmtDay(completedOn)} />
      <KV
        label={tr('Defect-liability period')}
        value={
          months
            ? trf('{0} months, until {1}', months, fmtDay(defectLiabilityEndsOn) || '—')
            : tr('None')
        }
      />
      <Words>{tr('Completion certificate (PDF)')}</Words>
      <ShareSlip
        name={`Completion-certificate-${code}`}
        source={() => completionCertificatePdfSource(id)}
      />
    </Card>
  )
}
