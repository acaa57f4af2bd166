/*
 * Shows the trial day of a tailoring job and the pay of its karigar, each only when the job has
 * it.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import type { JobOrder } from '../../rules/jobOrder'

interface TailorFactsProps {
  job: JobOrder
}

export function TailorFacts({ job }: TailorFactsProps) {
  // The pay comes ready with the job and is not multiplied here. All three numbers must be there,
  // but a 0 still counts as given.
  const { trialDate, karigarPieces, karigarRatePaise, karigarPayPaise } = job
  return (
    <>
      {trialDate && <KV label={tr('Trial on')} value={fmtDay(trialDate)} />}
      {karigarPieces != null && karigarRatePaise != null && karigarPayPaise != null && (
        <KV
          label={tr('Karigar pay')}
          value={trf(
            '{0} pieces at {1} = {2}',
            karigarPieces,
            formatPaise(karigarRatePaise),
            formatPaise(karigarPayPaise),
          )}
        />
      )}
    </>
  )
}
