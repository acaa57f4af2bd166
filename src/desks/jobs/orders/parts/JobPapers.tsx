import { ShareSlip } from '#/desks/kit/ShareSlip'
import { tr } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { jobCardPdfSource, jobChallanPdfSource } from '../../client'
import type { JobOrder } from '../../rules/jobOrder'

interface JobPapersProps {
  job: JobOrder
}

/** The job card for the shop and the customer, and the challan for whoever carries the thing. */
export const JobPapers = ({ job: { id, number } }: JobPapersProps) => (
  <>
    <Section>{tr('JOB CARD')}</Section>
    <ShareSlip name={number} source={() => jobCardPdfSource(id)} />
    <Section>{tr('CHALLAN')}</Section>
    <ShareSlip name={`${number} ${tr('Challan')}`} source={() => jobChallanPdfSource(id)} />
  </>
)
