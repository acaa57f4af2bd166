/*
 * Loads one job by its id and lays out all its cards, with those of its trade chosen by
 * jobBoxesOf. JobDetail holds the loaded job, and Job only draws it. The garage panel and the
 * artwork card hand a changed job back through onChange, which puts it in place of the loaded one.
 * The ways to an estimate are settled here and passed down as functions, or as undefined where
 * there is none.
 */
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import { tr } from '#/i18n/tr'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { useLoad } from '#/ui/page/useLoad'
import { getJobOrder } from '../../client'
import { GarageJobPanel } from '../../garage/parts/GarageJobPanel'
import { JobPhotosCard } from '../../garage/parts/JobPhotosCard'
import { estimateJobStartOf } from '../../garage/rules/estimateJobStart'
import { ArtworkCard } from '../../kinds/parts/ArtworkCard'
import { EventFacts } from '../../kinds/parts/EventFacts'
import { PrintFacts } from '../../kinds/parts/PrintFacts'
import { TailorFacts } from '../../kinds/parts/TailorFacts'
import { useJobRights } from '../../parts/useJobRights'
import { jobBoxesOf } from '../../rules/jobBoxes'
import type { JobOrder } from '../../rules/jobOrder'
import { JobAdvances } from './JobAdvances'
import { JobBill } from './JobBill'
import { JobFacts } from './JobFacts'
import { JobMessages } from './JobMessages'
import { JobPapers } from './JobPapers'
import { JobSteps } from './JobSteps'

interface JobDetailProps {
  id: string
  onEdit: () => void
}

/** One job, from the day on which it was taken in to its bill. */
export function JobDetail({ id, onEdit }: JobDetailProps) {
  // The lock code on screen comes from this load. With "1234" loaded, a changed job that says null
  // still shows "1234"; with nothing loaded yet it becomes null.
  const load = useLoad(() => getJobOrder(id), [id])
  // An answer to a change does not tell the lock code.
  const show = (job: JobOrder) =>
    load.setData((now) => ({ ...job, lockCode: now?.lockCode ?? null }))
  return <Answer load={load}>{(job) => <Job job={job} onChange={show} onEdit={onEdit} />}</Answer>
}

interface JobProps {
  job: JobOrder
  /**
   * Takes the whole job and not just the changed fields, because it replaces what was loaded.
   */
  onChange: (job: JobOrder) => void
  onEdit: () => void
}

function Job({ job, onChange, onEdit }: JobProps) {
  const { open, leads } = useDesk()
  // The trade of the shop and the kind of this job decide together which cards are drawn.
  const boxes = jobBoxesOf(useTrade(), job.kind)
  const { mayChange } = useJobRights()
  // Needs both the right to change jobs and a desk that leads to estimates; otherwise the panel
  // gets undefined.
  const makeEstimate =
    mayChange && leads({ name: 'estimateDocs' })
      ? () => open({ name: 'estimateDocs', job: estimateJobStartOf(job) })
      : undefined
  // Looking at an estimate asks for no right to change the job, only that the desk leads there.
  const openEstimate = leads({ name: 'estimateDocs' })
    ? (openId: string) => open({ name: 'estimateDocs', openId })
    : undefined
  // In a garage the serial number is the registration number by which the history is looked up.
  // Without one there is no history button.
  const regNo = job.serialNo
  return (
    <>
      <JobFacts job={job}>
        {boxes.isTailoring && <TailorFacts job={job} />}
        {boxes.isEvent && <EventFacts job={job} />}
        {boxes.isPrint && <PrintFacts job={job} />}
      </JobFacts>
      <JobSteps job={job} />
      <BtnRow>
        {mayChange && job.status !== 'CANCELLED' && (
          <Btn flex={1} kind="ghost" label={tr('Edit')} onPress={onEdit} />
        )}
        {boxes.isGarage && regNo && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Vehicle history')}
            onPress={() => open({ name: 'garage', tab: 'history', regNo })}
          />
        )}
      </BtnRow>
      {boxes.isGarage && (
        <GarageJobPanel
          job={job}
          onChange={onChange}
          onMakeEstimate={makeEstimate}
          onOpenEstimate={openEstimate}
        />
      )}
      <JobBill job={job} />
      <JobAdvances job={job} />
      {boxes.isGarage && <JobPhotosCard job={job} />}
      {boxes.usesMaterials && <ArtworkCard job={job} onChange={onChange} />}
      <JobMessages job={job} />
      <JobPapers job={job} />
    </>
  )
}
