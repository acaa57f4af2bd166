/*
 * Lists the payments made on one patti, each with its amount, day and source, above a hint on
 * where a payment is taken back.
 */
import { formatPaise } from '#/billing/units'
import { Lines } from '#/desks/kit/Lines'
import { paySourceWord } from '#/desks/mandi/rules/paySources'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'

/**
 * With no payments this yields false, which React draws as nothing, title and hint included. A
 * voided payment keeps its line, marked as voided.
 */
export const PattiPayments = ({ payments }: Pick<MandiPatti, 'payments'>) =>
  payments.length > 0 && (
    <Lines
      title={tr('Payments to the farmer')}
      items={payments}
      none=""
      lineOf={({ amountPaise, paidOn, source, voided }) => ({
        title: formatPaise(amountPaise),
        sub: dotted([fmtDay(paidOn), tr(paySourceWord(source)), voided && tr('Voided')]),
      })}
    >
      <Words tone="quiet">
        {tr(
          'Each payment is an expense entry under "Farmer payment (patti)". Void it there to take it back.',
        )}
      </Words>
    </Lines>
  )
