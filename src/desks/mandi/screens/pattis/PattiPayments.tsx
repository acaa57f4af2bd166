import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { Below } from '#/desks/mandi/parts/Below'
import { Line } from '#/desks/mandi/parts/Line'
import { paySourceWord } from '#/desks/mandi/rules/paySources'

export function PattiPayments({ payments }: Pick<MandiPatti, 'payments'>) {
  if (payments.length === 0) return null
  return (
    <>
      <Section>{tr('Payments to the farmer')}</Section>
      {payments.map(({ id, amountPaise, paidOn, source, voided }) => (
        <Line
          key={id}
          title={formatPaise(amountPaise)}
          sub={dotted([fmtDay(paidOn), tr(paySourceWord(source)), voided && tr('Voided')])}
        />
      ))}
      <Below>
        {tr(
          'Each payment is an expense entry under "Farmer payment (patti)". Void it there to take it back.',
        )}
      </Below>
    </>
  )
}
