/*
 * Draws one recharge job as a row with its amount, fee, commission and a tag for its state. The
 * tag shows how a job was paid until it is cancelled; then only the cancelling shows. A tap and
 * the cancel button both work from the job's id, the one through the PDF hook and the other
 * through the desk's client.
 */
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr } from '#/i18n/tr'
import { pdfName } from '#/sell/issued/files/pdfName'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { DocRow } from '#/ui/doc/DocRow'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { cancelRechargeJob, rechargeSlipSource } from '../client'
import type { RechargeJob } from '../rules/job'

const tagOf = ({ status, payMode }: RechargeJob): DocTag =>
  status === 'CANCELLED'
    ? { label: tr('Cancelled'), tone: 'off' }
    : { label: payMode === 'CASH' ? tr('Cash') : tr('Online'), tone: 'done' }

/** A job of the day; a tap shares its slip. */
export function JobRow({ job }: { job: RechargeJob }) {
  const { id, number, provider, target, facePaise, feePaise, commissionPaise, status } = job
  const pdf = useServerPdf()
  const what = dotted([provider, target])
  // A job that is on a fee bill or a commission bill cannot be cancelled here. An empty number
  // means a job that the phone wrote into its kept copy itself, so it gets neither this button nor
  // the tap for a slip.
  const canCancel =
    status === 'DONE' && number !== '' && !job.feeInvoiceId && !job.commissionInvoiceId
  return (
    <DocRow
      title={what}
      sub={dotted([
        number,
        job.refNo,
        `${tr('Our fee')} ${formatPaise(feePaise)}`,
        `${tr('Commission')} ${formatPaise(commissionPaise)}`,
      ])}
      amount={formatPaise(facePaise)}
      tag={tagOf(job)}
      {...(number !== '' && {
        onPress: () => void pdf.get('share', rechargeSlipSource(id), pdfName(number)),
      })}
      right={
        canCancel && (
          <DeedButton
            label={tr('Cancel')}
            title={tr('Cancel this job?')}
            asks={dotted([number, what, formatPaise(facePaise + feePaise)])}
            sends={`POST /recharge/jobs/${id}/cancel`}
            doing={tr('take jobs')}
            send={(keyed) => cancelRechargeJob(id, keyed)}
          />
        )
      }
    />
  )
}
