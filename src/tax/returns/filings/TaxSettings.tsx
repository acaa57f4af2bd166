/*
 * Shows the shop's GSTIN, its state code and a choice of filing frequency, and saves a changed
 * frequency after a confirmation. A choice waits in `pending` until it is confirmed, so touching
 * an option sends nothing. Saving books the change through useBooking, then drops and refetches
 * the business, and clears `pending` last, because the `frequency` prop is the shown value again
 * from then on.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Business } from '#/store/sync/business'
import { forgetBusiness, getBusiness } from '#/store/sync/business'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText, isForbidden } from '#/ui/form/failures'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { setFilingFrequency } from '../client'
import type { FilingFrequency } from '../rules/returnPeriods'

interface TaxSettingsProps {
  business: Business | null
  frequency: FilingFrequency
}

/** How often the shop files, which decides the periods and their last days. */
export function TaxSettings({ business, frequency }: TaxSettingsProps) {
  // Null means there is nothing to save. Picking the option equal to `frequency` sets it back to
  // null, so with MONTHLY stored, QUARTERLY and then MONTHLY closes the confirmation again.
  const [pending, setPending] = useState<FilingFrequency | null>(null)
  const { busy, problem, book } = useBooking({
    why: (error) =>
      isForbidden(error)
        ? tr('Only the owner or an admin can change how often you file.')
        : errorText(error),
  })

  async function save(): Promise<void> {
    if (!pending || !business) return
    // A falsy answer ends the save here. `pending` stays set, so the confirmation remains open for
    // another press, with `problem` below it.
    if (!(await book(() => setFilingFrequency(business.id, pending)))) return
    // Forgotten first, so that the fetch below does not answer with the business as it was before
    // the change.
    forgetBusiness()
    await getBusiness()
    setPending(null)
  }

  return (
    <Card style={styles.card}>
      <Label>{tr('TAX SETTINGS')}</Label>
      <Row label="GSTIN" value={business?.gstin || tr('Not registered')} />
      <Row label={tr('State code')} value={business?.stateCode || '—'} />
      <Choice<FilingFrequency>
        label={tr('YOU FILE RETURNS')}
        value={pending ?? frequency}
        options={[
          { value: 'MONTHLY', label: tr('Every month') },
          { value: 'QUARTERLY', label: tr('Every quarter (QRMP)') },
        ]}
        onChange={(next) => setPending(next === frequency ? null : next)}
      />
      {pending && (
        <Confirm
          text={
            pending === 'QUARTERLY'
              ? tr(
                  'Switch to quarterly filing (QRMP)? Only do this if you have opted in to QRMP on the GST portal — it changes which periods and due dates Orvanta shows you.',
                )
              : tr(
                  'Switch to monthly filing? Only do this if you have opted out of QRMP on the GST portal.',
                )
          }
          confirmLabel={tr('Save')}
          busy={busy}
          onConfirm={() => void save()}
          onCancel={() => setPending(null)}
        />
      )}
      <ErrorNote message={problem} />
    </Card>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 16 } })
