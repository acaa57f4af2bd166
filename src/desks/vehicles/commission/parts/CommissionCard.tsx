/*
 * Shows what each person has earned and still has to be paid, one line per row of the sheet with
 * the total below. Tapping a line opens a dialog whose choices call onLimit or onSettle with that
 * row; the card itself saves nothing. The amounts arrive in paise and are only formatted here.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Line } from '#/desks/kit/Line'
import type { CommissionRow, CommissionSheet } from '#/desks/vehicles/client'

interface CommissionCardProps {
  sheet: CommissionSheet
  onLimit: (row: CommissionRow) => void
  onSettle: (row: CommissionRow) => void
}

/**
 * A limit of null means that none is set and reads No limit, while 0 is a real limit and is shown
 * as an amount.
 */
const soldWords = (row: CommissionRow): string => {
  const limit = row.creditLimitPaise === null ? tr('No limit') : formatPaise(row.creditLimitPaise)
  return [
    trf('Sales {0} · returns {1}', formatPaise(row.salesPaise), formatPaise(row.returnsPaise)),
    `${tr('Owes the shop now')} ${formatPaise(row.owesPaise)}`,
    `${tr('Credit limit')} ${limit}`,
  ].join(' · ')
}

/**
 * The two figures cover different spans: the commission is of the picked period, the due amount of
 * all time. A person can therefore show 0 for the period and still be owed money.
 */
const earnedWords = (row: CommissionRow): string =>
  [
    `${tr('Commission in this period')} ${formatPaise(row.commissionPaise)}`,
    `${tr('Commission still to pay (all time)')} ${formatPaise(row.duePaise)}`,
  ].join(' · ')

export function CommissionCard({ sheet, onLimit, onSettle }: CommissionCardProps) {
  const { online } = useConnection()
  // Paying is offered only when something is due, so a row with duePaise 0 gets just Keep and
  // Credit limit. Offline the lines have no onPress, and this is not reached.
  const ask = (row: CommissionRow) =>
    alert(row.name, undefined, [
      { text: tr('Keep'), style: 'cancel' },
      { text: tr('Credit limit'), onPress: () => onLimit(row) },
      ...(row.duePaise > 0 ? [{ text: tr('Pay commission'), onPress: () => onSettle(row) }] : []),
    ])
  return (
    <Card>
      {sheet.items.length === 0 && <Body dim>{tr('No commission rates yet.')}</Body>}
      {sheet.items.map((row, at) => (
        <Line
          key={row.contactId}
          first={at === 0}
          title={row.name}
          sub={`${earnedWords(row)}\n${soldWords(row)}`}
          right={formatPaise(row.duePaise)}
          onPress={online ? () => ask(row) : undefined}
        />
      ))}
      <Line title={tr('Total commission')} right={formatPaise(sheet.totalCommissionPaise)} />
      <Body dim>
        {tr(
          'Commission in this period follows the dates picked above. Commission still to pay counts every sale so far, less what you have already paid. The rows stay in name order when you pay.',
        )}
      </Body>
      <Body dim>{tr(sheet.note)}</Body>
      <Body dim>{tr('Commission is a shop expense and is not printed on the bill.')}</Body>
    </Card>
  )
}
