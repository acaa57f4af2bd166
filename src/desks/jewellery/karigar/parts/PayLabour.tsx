import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { type KarigarJob, type KarigarPaidBy, payKarigar } from '../client'

/** Settles the labour of what has come back so far. */
export function PayLabour({ job: { id, karigarName, totals } }: { job: KarigarJob }) {
  const [mode, setMode] = useState<KarigarPaidBy>('CASH')
  const { duePaise, paidPaise } = totals
  const due = formatPaise(duePaise)
  const sends = `POST /jewellery/karigar-jobs/${id}/pay` as const
  const mayPay = useMayDo(sends)
  return (
    <>
      {paidPaise > 0 && <KV label={tr('Paid to the karigar')} value={formatPaise(paidPaise)} />}
      <KV strong label={tr('Still due to the karigar')} value={due} />
      {mayPay && (
        <Chips<KarigarPaidBy>
          options={[
            ['CASH', tr('Cash')],
            ['UPI', 'UPI'],
            ['BANK', tr('Bank')],
          ]}
          value={mode}
          onChange={setMode}
        />
      )}
      <DeedButton
        label={trf('Pay the labour: {0}', due)}
        title={trf('Pay {0} to {1}?', due, karigarName)}
        asks={trf('{0} stands among the expenses then.', due)}
        sends={sends}
        doing={tr('pay karigars')}
        send={(keyed) => payKarigar(id, { amountPaise: duePaise, mode }, keyed)}
      />
    </>
  )
}
