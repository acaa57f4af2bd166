/*
 * Shows who a customer is: an avatar, the name, and whatever lines of contact, tax, address and
 * terms are known. `PartyCard` gathers the lines in a fixed order, with something falsy for each
 * unknown one, and leaves those out when drawing.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatAddress } from '#/billing/address'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { Customer } from '#/store/records/Customer'
import { Card } from '#/ui/compact/Card'
import { Avatar } from '#/ui/signin/Avatar'
import { fonts, useTheme } from '#/ui/theme/theme'
import { initialsOf } from '#/masters/parties/rules/initialsOf'
import { stateName } from '#/masters/parties/rules/states'

interface PartyCardProps {
  name: string
  phone: string | null
  gstin: string | null
  party: Customer | null | undefined
  groups: readonly string[]
}

/** Who the customer is. */
export function PartyCard({ name, phone, gstin, party, groups }: PartyCardProps) {
  const t = useTheme()
  const billing = formatAddress(party?.billingAddress)
  const delivery = formatAddress(party?.shippingAddress)
  // The order here is the order on the card. Until `party` is there, only the phone, the GSTIN and
  // the groups can give a line.
  const lines = [
    phone,
    party?.email,
    gstin && `GSTIN ${gstin}`,
    party?.pan && `PAN ${party.pan}`,
    party?.stateCode && stateName(party.stateCode),
    billing,
    delivery && trf('Deliver to: {0}', delivery),
    party && termsOf(party),
    groups.length > 0 && trf('Groups: {0}', groups.join(', ')),
  ]
  // Each line is its own React key, so doubles must go before the rows are made. The `Set` keeps
  // the first of two equal lines and the order of the rest.
  return (
    <Card style={styles.card}>
      <Avatar initials={initialsOf(name) || '??'} size={54} />
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        {/* An address may be no more than the state. */}
        {[...new Set(lines)].map((line) => (line ? <Words key={line}>{line}</Words> : null))}
      </View>
    </Card>
  )
}

/**
 * Only null means that no term was set: a credit limit of 0 is still printed. With one term set
 * there is no dot between them, and with neither the result is an empty string, which the card
 * leaves out.
 */
const termsOf = ({ creditLimitPaise, paymentTermsDays }: Customer): string =>
  [
    creditLimitPaise !== null && trf('Credit up to {0}', formatPaise(creditLimitPaise)),
    paymentTermsDays !== null && trf('pays within {0} days', paymentTermsDays),
  ]
    .filter(Boolean)
    .join(' · ')

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 3 },
  name: { fontFamily: fonts.bold, fontSize: 17 },
})
