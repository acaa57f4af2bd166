/*
 * Shows two short lines on a form for mending a refused document: which field is missing, and that
 * sending is under way. Both draw nothing when there is nothing to say.
 */
import { StyleSheet, Text } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { RefusalFix } from './rules/refusalFix'

/**
 * Typed by the field names of a refusal, so a new field does not compile without a label. The
 * labels are translated only when shown.
 */
const FIELD_LABELS: Readonly<Record<RefusalFix['field'], string>> = {
  state: trk('State'),
  gstin: 'GSTIN',
  address: trk('Billing address'),
  phone: trk('Phone'),
  email: trk('Email'),
  hsn: trk('HSN / SAC code'),
  gstRate: trk('GST rate'),
  unit: trk('Unit'),
}

/** Says at the top of a form what its document still needs. */
export function Missing({ field }: { field: RefusalFix['field'] | undefined }) {
  const t = useTheme()
  if (!field) return null
  return (
    <Text style={[styles.line, { color: t.danger }]}>
      {trf(
        'Missing: {0}. Fill it in and save — the document is tried again.',
        tr(FIELD_LABELS[field]),
      )}
    </Text>
  )
}

export function Waiting({ on }: { on: boolean }) {
  const t = useTheme()
  if (!on) return null
  // A screen reader reads this out when it gets to it, without breaking off what it is saying.
  return (
    <Text aria-live="polite" style={[styles.line, { color: t.textSecondary }]}>
      {tr('Sending to the server…')}
    </Text>
  )
}

const styles = StyleSheet.create({
  line: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 19, marginBottom: 12 },
})
