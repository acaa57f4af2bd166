/*
 * Renders one page that sets the form controls side by side in their different states: filled,
 * empty, in error, busy and with a danger look. The controls that pick something, the choice, the
 * day and the state, keep their value in local state and so react to a touch. The other values are
 * literals and the button handlers do nothing, so nothing is saved. OpenCalendar draws this same
 * page beneath an open sheet.
 */
import { useState } from 'react'
import { Button } from '#/ui/form/Button'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { DatePick } from '#/ui/form/DatePick'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { FormLabel } from '#/ui/form/FormLabel'
import { Row } from '#/ui/form/Row'
import { StatePick } from '#/ui/form/StatePick'
import { Card } from '#/ui/page/Card'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Mail } from '#/ui/icons/Mail'
import { Page } from '#/ui/page/Page'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'

/**
 * The error under Amount is passed in as text and not worked out from 12.345, so changing the
 * number leaves the message as it is.
 */
export function FormPieces() {
  const t = useTheme()
  // A day is a year-month-day string, and a fixed one rather than today's, so the field reads the
  // same in each run.
  const [day, setDay] = useState('2026-03-14')
  const [state, setState] = useState('')
  // Has to be one of the option values below. 'upi' marks the first option; a touch on "Cheque"
  // hands 'cheque' to setMode, and it comes back as `value` on the next render.
  const [mode, setMode] = useState('upi')
  return (
    <Page title="Pay a supplier">
      <Card>
        <TextField t={t} icon={<Mail c={t.textTertiary} />} placeholder="Email" value="asha@x.in" />
        <TextField t={t} placeholder="GSTIN (optional)" value="24AAKFS4821M1ZW" />
        <TextField
          t={t}
          multiline
          placeholder="Why the rate is different"
          value="The CA said so."
        />
        <Field label="Amount (₹)" defaultValue="12.345" error="Type an amount, like 12000" />
        <Field label="Reference" placeholder="UTR or cheque number" />
        <Choice
          label="Paid by"
          value={mode}
          onChange={setMode}
          options={[
            { value: 'upi', label: 'UPI' },
            { value: 'bank', label: 'Bank transfer' },
            { value: 'cheque', label: 'Cheque' },
          ]}
        />
        <FormLabel>Paid on</FormLabel>
        <DatePick name="" label="Paid on" hint="Choose the day" value={day} onChange={setDay} />
        <FormLabel>State</FormLabel>
        <StatePick label="State" hint="Choose the state" value={state} onChange={setState} />
        <ErrorNote message="This supplier was paid ₹ 9,800 in cash today." />
        <Button label="Save payment" onPress={() => {}} />
        <Button label="Save payment" busy onPress={() => {}} />
        <Button label="Cancel" kind="ghost" onPress={() => {}} />
        <Confirm
          danger
          text="Remove this payment? The bill is due again."
          confirmLabel="Remove"
          onConfirm={() => {}}
          onCancel={() => {}}
        />
      </Card>
      <Card style={{ gap: 8 }}>
        <FilePickButton main label="Photo of the bill" icon="camera" onPress={() => {}} />
        <FilePickButton label="Attach the receipt" fileName="receipt-0412.pdf" onPress={() => {}} />
        <FilePickButton small busy label="Reading" onPress={() => {}} />
        <FilePickButton small label="From the gallery" icon="gallery" onPress={() => {}} />
      </Card>
      <Card>
        <Row label="Bills" value="₹ 12,400.00" />
        <Row label="Overdue" value="₹ 2,400.00" tone="danger" />
        <Row strong label="To pay" value="₹ 14,800.00" />
      </Card>
    </Page>
  )
}
