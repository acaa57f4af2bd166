import { formatPaise } from '#/billing/units'
import { tr, trc, trk } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Words } from '#/ui/Words'
import { Boxes } from './Boxes'
import { FormFoot } from './FormFoot'
import { FormSheet } from './FormSheet'
import { choice, money, needed } from './rules/fields'
import { PAID_BY } from './rules/paidBy'
import type { PaidCommission } from './rules/paidCommission'
import { useDeskForm } from './useDeskForm'

const FIELDS = {
  amountPaise: needed(money(trk('Amount'))),
  mode: choice(
    '',
    [
      ['PAID', trk('Pay commission')],
      ['ADJUSTED', trk('Adjust in khata')],
    ],
    'PAID',
  ),
  paymentSource: choice('', PAID_BY, 'CASH'),
}

interface PayCommissionProps {
  /** Another title than "Pay commission". */
  title?: string
  /** Who is paid: his id, and his name. */
  record: string
  name: string
  /** All that is due to him, whatever period is on the screen. */
  duePaise: number
  sends: `POST /${string}`
  pay: (paid: PaidCommission, keyed: Keyed) => Promise<{ amountPaise: number }>
  /** Under which head it is written down, as a whole sentence. */
  note?: string
  /** For people who buy here, too. */
  hasKhata?: boolean
  onClose: () => void
}

/**
 * Pays somebody a commission, whatever he has earned it with.
 *
 *     <PayCommission
 *       record={row.userId} name={row.name} duePaise={row.duePaise}
 *       sends="POST /garments/commission/settle"
 *       pay={(paid, keyed) => settleCommission({ userId: row.userId, ...paid }, keyed)}
 *       note={tr('It is written down as an expense: Salesman commission.')}
 *       onClose={close}
 *     />
 */
export const PayCommission = ({
  title = tr('Pay commission'),
  onClose,
  ...whose
}: PayCommissionProps) => (
  <FormSheet title={`${title} · ${whose.name}`} onClose={onClose}>
    <PayForm {...whose} />
  </FormSheet>
)

function PayForm({
  record,
  duePaise,
  sends,
  pay,
  note,
  hasKhata = false,
}: Omit<PayCommissionProps, 'title' | 'onClose'>) {
  const form = useDeskForm({
    sends,
    record,
    fields: FIELDS,
    start: { amountPaise: Math.max(0, duePaise) },
    doing: tr('pay commission'),
    check: ({ amountPaise: paise }) =>
      paise === 0
        ? tr('Enter an amount')
        : (paise ?? 0) > duePaise
          ? tr('That is more than the commission still due')
          : null,
    send: ({ amountPaise, mode, paymentSource }, keyed) =>
      pay({ amountPaise, paymentSource: mode === 'PAID' ? paymentSource : null }, keyed),
    tell: (paid) => formatPaise(paid.amountPaise),
  })
  const { mode } = form.values
  return (
    <>
      <Words>{`${trc('commission', 'Still due')}: ${formatPaise(duePaise)}`}</Words>
      <Boxes of={form} names={hasKhata ? ['amountPaise', 'mode'] : ['amountPaise']} />
      {mode === 'PAID' && <Boxes of={form} names={['paymentSource']} />}
      {note !== undefined && <Words tone="quiet">{note}</Words>}
      <FormFoot
        form={form}
        label={mode === 'PAID' ? tr('Pay commission') : tr('Adjust in khata')}
      />
    </>
  )
}
