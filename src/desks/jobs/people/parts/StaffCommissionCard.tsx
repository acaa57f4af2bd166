/*
 * Puts the whole commission page together: the month's sheet with its export, the payment of one
 * person, the staff list and the rules. The month drives the sheet and the export, while staff and
 * rules load without it. A row pressed in the sheet becomes `paying`, which opens the payment form
 * until it is closed.
 */
import { useState } from 'react'
import { isMonth } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { PayCommission } from '#/desks/kit/PayCommission'
import { useOpenRow } from '#/desks/kit/useOpenRow'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Section } from '#/ui/page/Section'
import { useSeesCosts } from '#/desks/kit/useCostText'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  exportStaffSheet,
  getStaffSheet,
  listStaff,
  listStaffRules,
  settleStaff,
  type StaffSheetRow,
} from '../client'
import { thisMonth } from '../rules/staffBoxes'
import { MonthSheet } from './MonthSheet'
import { StaffList } from './StaffList'
import { StaffRules } from './StaffRules'

/** What the people earn who do the work: service shops and garages show it. */
export function StaffCommissionCard() {
  const seesCosts = useSeesCosts()
  // `thisMonth` is passed uncalled: React calls it once, without arguments, so its default of the
  // present time applies.
  const [month, setMonth] = useState(thisMonth)
  // The text in the box is kept apart from the month in use, so that a half-typed month can stand
  // in it.
  const [typed, setTyped] = useState(month)
  const sheet = useLoad(() => getStaffSheet(month), [month])
  const [paying, setPaying] = useOpenRow(sheet.data?.items, ({ staffId }) => staffId)
  const staff = useLoad(listStaff)
  const rules = useLoad(listStaffRules)

  // Each keystroke is shown, but only a text that `isMonth` accepts changes `month` and so loads a
  // sheet. Until both agree, the old month's sheet stays, a hint names that month, and the export
  // is disabled.
  const type = (text: string) => {
    setTyped(text)
    if (isMonth(text)) setMonth(text)
  }
  return (
    <>
      <Section>{tr('Staff commission')}</Section>
      <TextBox
        label={tr('Month (like 2026-11)')}
        value={typed}
        onChange={type}
        field={{ kind: 'words', most: 7 }}
      />
      {typed !== month && (
        <Words tone="quiet">{trf('Until you have typed it, this is {0}.', month)}</Words>
      )}
      {seesCosts && (
        <ExportRow
          name="staff-commission"
          get={(format) => exportStaffSheet(month, format)}
          disabled={typed !== month}
        />
      )}
      <Answer costs load={sheet}>
        {(answer) => <MonthSheet sheet={answer} onPay={setPaying} />}
      </Answer>
      {paying?.staffId && (
        <PayStaff row={paying} staffId={paying.staffId} onClose={() => setPaying(null)} />
      )}

      <Section>{tr('Staff')}</Section>
      <Answer load={staff}>{({ items }) => <StaffList staff={items} />}</Answer>
      <Section>{tr('Commission rules')}</Section>
      <Answer costs load={rules}>
        {({ items }) => <StaffRules staff={staff.data?.items ?? []} rules={items} />}
      </Answer>
    </>
  )
}

interface PayStaffProps {
  row: StaffSheetRow
  /**
   * Passed beside the row because the row's own may be null; the caller has already checked it.
   */
  staffId: string
  onClose: () => void
}

/**
 * Offers `allDuePaise`, which covers all months, so the sum can differ from the `duePaise` that
 * the sheet's line shows.
 */
const PayStaff = ({ row, staffId, onClose }: PayStaffProps) => (
  <PayCommission
    record={staffId}
    name={row.name}
    duePaise={row.allDuePaise}
    sends="POST /staff/commission/settle"
    pay={(paid, keyed) => settleStaff({ staffId, ...paid }, keyed)}
    note={tr(
      'This is due for all months together; the oldest is paid first. It is written down as an expense: Staff commission.',
    )}
    onClose={onClose}
  />
)
