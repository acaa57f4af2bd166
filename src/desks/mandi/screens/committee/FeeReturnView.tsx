/*
 * Takes a month as typed text and shows its fee return as tables. The same text is both the
 * request and the question given to ReportBody, so the two must change together.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { mandiFeeReturn } from '#/desks/mandi/client'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { feeReturnTables } from '#/desks/mandi/rules/committee/feeTables'
import { ReportBody } from '../reports/ReportBody'

/** What the market committee is told of a month. */
export function FeeReturnView() {
  // Starts with the current month: the first seven characters of an ISO day, so 2024-07-15 gives
  // 2024-07.
  const [month, setMonth] = useState(() => todayIso().slice(0, 7))
  return (
    <>
      <Input
        name={tr('Month')}
        aria-label={tr('Month')}
        placeholder="YYYY-MM"
        autoCapitalize="none"
        value={month}
        onChangeText={setMonth}
      />
      <ReportBody load={() => mandiFeeReturn(month)} question={[month]} rows={5}>
        {(answer) => <TablesBlock items={feeReturnTables(answer)} />}
      </ReportBody>
    </>
  )
}
