/*
 * Lays out a bill as a card: an avatar, the buyer's name over number and day, then the total over
 * a status pill. buyerOf chooses the name and initials, and one badge from invoiceBadge colours
 * the avatar and fills the pill, so the two agree. The right slot stands beside the Pressable and
 * not inside it, so a press on its buttons is not also a press on the bill. An estimate has an
 * asterisk after its total.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { decodeOptions } from '#/billing/billOptions'
import { invoiceBadge, type PaidMap } from '#/billing/paymentState'
import { tr } from '#/i18n/tr'
import { initialsOf } from '#/masters/parties/rules/initialsOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { partyInitials, partyName } from '#/masters/parties/rules/partyName'
import { rippleClip } from '#/platform/rippleClip'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { Money } from '#/ui/Money'
import { Avatar } from '#/ui/signin/Avatar'
import { StatusPill } from '#/ui/signin/StatusPill'
import { useLeastWords } from '#/ui/useLeastWords'
import { fonts, perTheme, ripple, soft, textSize, type ThemeTokens } from '#/ui/theme/theme'
import { fmtDate } from './fmtDate'

interface InvoiceCardProps {
  t: ThemeTokens
  inv: Invoice
  customer: Customer | undefined
  paid: PaidMap | undefined
  /** What of it the customer has paid on account. */
  onAccountPaise?: number | undefined
  /**
   * Covers the avatar, words and money, but not what stands in the right slot.
   */
  onPress: () => void
  selected?: boolean | undefined
  /** What else can be done with the bill. */
  right?: ReactNode
}

/** A lab writes its patients on bills that go to a walk-in: their name tells them apart. */
function buyerOf(bill: Invoice, customer: Customer | undefined): [name: string, initials: string] {
  // The customer may not have been read yet, so the card shows a general name and is still drawn.
  if (!customer) return [tr('Customer'), '??']
  // The options are decoded for walk-in parties alone. A patient name of nothing but spaces is
  // trimmed to an empty text, which counts as none, and the party's own name is shown.
  const patient = isWalkInParty(customer) && decodeOptions(bill.billOptions).patientName?.trim()
  return patient
    ? [patient, initialsOf(patient) || '??']
    : [partyName(customer), partyInitials(customer)]
}

/** Beside an open bill the list is narrow: there a day takes a line of its own. */
const unbroken = (day: string): string => day.replaceAll(' ', '\u00a0')

/** One bill in a list. */
export function InvoiceCard({
  t,
  inv,
  customer,
  paid,
  onAccountPaise,
  onPress,
  selected = false,
  right,
}: InvoiceCardProps) {
  // Colours depend on the theme, so the styles come from the tokens passed in as t and not from a
  // fixed sheet.
  const { styles, ripples } = lookOf(t)
  // The words may not shrink below this width. As the row wraps, a card too narrow for both puts
  // the money on a second line, where its automatic left margin keeps it at the right edge.
  const minWidth = useLeastWords()
  // There may be no badge: the avatar then takes the neutral tone, and the pill is handed the
  // empty value as it is.
  const badge = invoiceBadge(inv, paid, { onAccountPaise })
  const [name, initials] = buyerOf(inv, customer)
  return (
    <View style={[styles.card, selected ? styles.picked : styles.plain]}>
      <Pressable
        role="button"
        aria-selected={selected}
        onPress={onPress}
        android_ripple={ripples}
        style={styles.bill}
      >
        <Avatar initials={initials} tone={badge?.tone ?? 'neutral'} size={38} />
        <View style={[styles.words, { minWidth }]}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.detail}>
            {`${inv.displayNumber} · ${unbroken(fmtDate(inv.invoiceDate))}`}
          </Text>
        </View>
        <View style={styles.money}>
          <Money paise={inv.totalPaise} style={styles.total}>
            {inv.isEstimate ? ' *' : null}
          </Money>
          <StatusPill badge={badge} />
        </View>
      </Pressable>
      {right}
    </View>
  )
}

/**
 * The border's width belongs to the shared card style, while plain and picked change only colours
 * and the soft edge. Picking a bill therefore does not move its content or change the card's
 * height.
 */
const lookOf = perTheme((t) => ({
  ripples: ripple(t.textPrimary),
  styles: StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      borderWidth: 1,
      borderRadius: 13,
      marginBottom: 9,
      ...rippleClip,
    },
    plain: { backgroundColor: t.surface, borderColor: t.cardBorder, ...soft(t, 'edge') },
    picked: { backgroundColor: t.accentSoft, borderColor: t.accent, ...soft(t, 'edge') },
    bill: {
      flex: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 11,
      minHeight: 68,
      paddingHorizontal: 13,
      paddingVertical: 9,
    },
    words: { flex: 1, gap: 3 },
    name: { fontFamily: fonts.semibold, fontSize: 14.5, color: t.textPrimary },
    detail: { fontFamily: fonts.medium, fontSize: textSize.label, color: t.textTertiary },
    money: { alignItems: 'flex-end', marginLeft: 'auto' },
    total: { fontFamily: fonts.semibold, fontSize: 14.5, color: t.textPrimary },
  }),
}))
