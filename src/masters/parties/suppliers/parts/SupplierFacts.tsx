/*
 * Turns a supplier's record into pairs of label and value, drops the pairs without a value and
 * draws the rest, or one sentence if none is left. canShare is not passed on, so these facts can
 * be selected but have no chip.
 */
import { formatAddress } from '#/billing/address'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import type { SupplierRecord } from '../client'
import { ShareableFact } from './ShareableFact'

/** What only the server knows of a supplier. */
export function SupplierFacts({ record }: { record: SupplierRecord }) {
  const { legalName, email, pan, billingAddress, paymentTermsDays, contactPersons, notes } = record
  // A person without a role gets a general label. One with neither name nor phone gives an empty
  // value and falls out in the filter below.
  const persons = (contactPersons ?? []).map(({ name, phone, role }) => ({
    label: role || tr('Contact person'),
    value: [name, phone].filter(Boolean).join(' · '),
  }))
  // The order here is the order on the screen. Terms of 0 days stay, because the filter sees the
  // text "0 days" and not the number; terms that are no number become null and go.
  const facts = [
    { label: tr('Registered name'), value: legalName },
    { label: tr('Email'), value: email },
    { label: 'PAN', value: pan },
    { label: tr('Address'), value: formatAddress(billingAddress) },
    {
      label: tr('Payment terms'),
      value: typeof paymentTermsDays === 'number' ? trf('{0} days', paymentTermsDays) : null,
    },
    ...persons,
    { label: tr('Note'), value: notes },
  ].filter(({ value }) => value)
  return (
    <Card style={{ gap: 10 }}>
      {facts.map(({ label, value }, at) => (
        // Two people may have one part.
        <ShareableFact key={at} label={label} value={value} />
      ))}
      {facts.length === 0 && (
        <Words>{tr('Nothing more saved for this supplier yet. Add it with Edit.')}</Words>
      )}
    </Card>
  )
}
