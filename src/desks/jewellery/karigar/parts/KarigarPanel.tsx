/*
 * Lists the karigar jobs as cards and holds the form that starts a new one. What useMayKeep
 * answers goes to each card and also decides whether the form is offered at all. Once a job is
 * saved, the form toggles its id among the open forms, which leads on to the card where the metal
 * is written down.
 */
import { useContext } from 'react'
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { OpenForms } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { getKarigarJobs, startKarigarJob } from '../client'
import { NEW_JOB } from '../rules/boxes'
import { JobCard } from './JobCard'

/** Metal that is with craftsmen, job by job. */
export function KarigarPanel() {
  const mayWrite = useMayKeep()
  return (
    <Register
      read={() => getKarigarJobs()}
      offline={tr('Karigar jobs need the internet.')}
      top={
        <Body>
          {tr(
            'Give metal to a karigar for a job, take the finished ornaments back, and see the wastage and the labour due. Weights are kept in grams; the pure metal is worked out for you.',
          )}
        </Body>
      }
      {...(mayWrite && { add: { label: tr('New karigar job'), form: <NewJob /> } })}
      empty={{
        title: tr('No karigar jobs yet'),
        body: tr('Start a job when you give gold or silver to a karigar.'),
      }}
      renderEntry={(job) => <JobCard key={job.id} job={job} mayWrite={mayWrite} />}
    />
  )
}

function NewJob() {
  const { toggle } = useContext(OpenForms)
  const form = useDeskForm({
    sends: 'POST /jewellery/karigar-jobs',
    record: 'new',
    fields: NEW_JOB,
    start: { purity: '22K' },
    doing: tr('give metal to karigars'),
    // The form keeps the picked party under `karigar`, but the server wants an id. The party is
    // therefore taken out of the values and its serverId sent as contactId, while the other boxes
    // go as they are.
    send: ({ karigar, ...job }, keyed) =>
      startKarigarJob({ ...job, contactId: karigar.serverId }, keyed),
    tell: ({ number, karigarName }) => `${number}, ${karigarName}`,
    // The metal is written down on its card next.
    onSaved: ({ id }) => toggle(id),
  })
  // These three are taken by hand because Boxes alone does not do for them: the karigar has a
  // field of its own, the GST kind is also set by the pick, and the rate shows the rupee sign in
  // its placeholder.
  const karigar = form.of('karigar')
  const gst = form.of('gstKind')
  const rate = form.of('labourRateRs')
  return (
    <>
      <CustomerField
        side="VENDOR"
        value={karigar.value}
        onChange={(party, record) => {
          // A picked record with a GSTIN sets the GST kind to METAL, one without it to NONE; when
          // no record comes along, the kind stays as it was. A later pick overwrites a kind chosen
          // by hand, and DIAMOND is never set from here, so it has to be chosen after the karigar.
          karigar.onChange(party)
          // Most karigars are not registered, and would be paid a tax that they may not charge.
          if (record) gst.onChange(record.gstin ? 'METAL' : 'NONE')
        }}
      />
      <Boxes
        of={form}
        names={['title', 'metal', 'purity', 'wastageAllowedPct', 'labourMode', 'gstKind']}
      />
      <TextBox {...rate} placeholder={`${rate.label} ${rs()}`} />
      <Boxes of={form} names={['dueOn']} />
      <FormFoot form={form} label={tr('Start the job')} />
    </>
  )
}
