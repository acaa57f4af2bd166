/*
 * Shows one return of goods as a single line of text, with a button that cancels it. The same
 * words serve as the question that the button asks, so the user sees exactly which entry will go.
 */
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { cancelJobWorkBack, type JobWork, type JobWorkBack } from '../client'

interface BackRowProps {
  job: Pick<JobWork, 'id' | 'status'>
  back: JobWorkBack
}

/** What a worker brought back one day. */
export function BackRow({ job, back }: BackRowProps) {
  // An answer kept from before lacks these fields; the defaults make the quantity and the wages
  // drop out of the line.
  const { at, day, name, pieces, qty = '0', unit, labourPaise = 0 } = back
  const words = dotted([
    fmtDay(day),
    name || (pieces > 0 ? tr('Finished goods') : tr('Goods came back')),
    pieces > 0 && trf('{0} pieces', pieces),
    qty !== '0' && `${qty} ${unit}`,
    labourPaise > 0 && `${trc('wages', 'Labour')} ${formatPaise(labourPaise)}`,
  ])
  // The first entry may have place 0, so the button depends on undefined and not on a falsy value.
  return (
    <>
      <Body>{words}</Body>
      {at !== undefined && (
        <DeedButton
          sends={`POST /job-work/${job.id}/receipts/${at}/void`}
          label={tr('Cancel this entry')}
          asks={job.status === 'CLOSED' ? `${words}\n${tr('This opens the job again.')}` : words}
          doing={tr('take back job work')}
          send={(keyed) => cancelJobWorkBack(job.id, at, keyed)}
          tell={({ number }) => number}
          onSaved={() => undefined}
        />
      )}
    </>
  )
}
