import { formatPaise } from '#/billing/units'
import { jobWorkLedger } from '#/desks/jobs/workers/client'
import { trf } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'

/** What a worker is owed for jobs. It is on no bill, and becomes a cost when it is paid there. */
export function LabourDue({ contactId }: { contactId: string }) {
  const { data } = useLoad(jobWorkLedger)
  const duePaise = data?.items.find((one) => one.contactId === contactId)?.duePaise ?? 0
  if (duePaise <= 0) return null
  return (
    <Words>{trf('For work you owe them {0}. Pay it on the job.', formatPaise(duePaise))}</Words>
  )
}
