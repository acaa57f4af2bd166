/*
 * Shows a supplier's initials and name, and their phone, GSTIN and payment terms where the contact
 * has them. Everything comes from the contact row passed in, so the card loads nothing itself. A
 * party of type "BOTH" also gets a note on which side of the account is shown here.
 */
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Avatar } from '#/ui/signin/Avatar'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PartyRow } from '#/masters/parties/PartyRow'
import { initialsOf } from '#/masters/parties/rules/initialsOf'

/** Who the supplier is. */
export function SupplierCard({ contact }: { contact: PartyRow }) {
  const t = useTheme()
  // An empty phone or GSTIN is left out, but the terms are left out only when null, so 0 reads as
  // "Pay within 0 days".
  const { name, phone, gstin, paymentTermsDays, type } = contact
  return (
    <Card style={styles.card}>
      <Avatar initials={initialsOf(name) || '??'} size={54} />
      <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
      {phone ? <Words>{phone}</Words> : null}
      {gstin ? <Words>{`GSTIN ${gstin}`}</Words> : null}
      {paymentTermsDays !== null && <Words>{trf('Pay within {0} days', paymentTermsDays)}</Words>}
      {type === 'BOTH' && (
        <Words tone="quiet">
          {tr(
            'You buy from and sell to this party. This screen shows only what you owe them; what they owe you is under Customers.',
          )}
        </Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4 },
  name: { fontFamily: fonts.bold, fontSize: 17, marginTop: 6, textAlign: 'center' },
})
