/*
 * Draws a card with the monthly instalments of one bill and a button that opens a WhatsApp
 * reminder for the next unpaid one. The plan comes from the server through invoiceInstalments;
 * nothing about it is worked out here except which row is next. Each row turns its state code into
 * a word and a theme colour, and its date into day-first text. A payment is not recorded here: the
 * caller signals one through the props, which makes the card read the plan again.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { reminderText } from '#/money/messages'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Money } from '#/ui/Money'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import { openChat } from '../messages/openChat'
import { type InvoiceInstalments, invoiceInstalments } from './client'

interface InstalmentsOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** As the server has it. */
  status: string
  /** Another one whenever other money is on the bill. */
  asOf?: string | undefined
  /** As far as this phone knows: nobody who has paid is reminded. */
  isPaid?: boolean | undefined
  customerName: string
  phone: string | null | undefined
  number: string | null | undefined
}

type Instalment = InvoiceInstalments['rows'][number]

/**
 * Keyed by the server's state codes. It is partial because a code that is not listed can arrive,
 * and wordOf has to cope with it.
 */
const STATES: Readonly<
  Partial<
    Record<string, { word: string; colour: 'success' | 'danger' | 'warning' | 'textTertiary' }>
  >
> = {
  PAID: { word: trk('Paid'), colour: 'success' },
  OVERDUE: { word: trk('Late'), colour: 'danger' },
  DUE_TODAY: { word: trk('Due today'), colour: 'warning' },
  PART: { word: trk('Part paid'), colour: 'warning' },
  UPCOMING: { word: trk('Coming'), colour: 'textTertiary' },
}

/**
 * A state without an entry is shown as the server spelt it, in the warning colour, so the row
 * still says something.
 */
function wordOf(state: string, t: ThemeTokens) {
  const known = STATES[state]
  return known
    ? { word: tr(known.word), color: t[known.colour] }
    : { word: state, color: t.warning }
}

/**
 * Works on the text alone, so no time zone can move the day: 2027-01-22T00:00:00Z is cut to
 * 2027-01-22 and becomes 22/01/2027.
 */
const dayText = (dueOn: string): string => dueOn.slice(0, 10).split('-').toReversed().join('/')

/** The months in which a bill is paid, and a reminder for the next one. */
export function InstalmentsOnBill({
  invoiceId,
  status,
  asOf,
  isPaid = false,
  customerName,
  phone,
  number,
}: InstalmentsOnBillProps) {
  const t = useTheme()
  const business = useBusiness()
  // Only the id goes to the server. The status and asOf are there to start another read when the
  // bill or its money changes.
  const { data } = useLoad(() => invoiceInstalments(invoiceId), [invoiceId, status, asOf])
  if (!data?.plan) return null

  // The first row with money left in the server's order. With ₹400 paid on three instalments of
  // ₹300, the first has 0 left and the second ₹200, so the second is the one.
  const next = data.rows.find(({ leftPaise }) => leftPaise > 0)
  // An empty trade name is passed over like a missing one, then the legal name is tried.
  const remind = ({ leftPaise, dueOn }: Instalment) =>
    openChat(
      phone,
      reminderText({
        name: customerName,
        lang: data.lang,
        shop: business?.tradeName || business?.legalName || tr('our shop'),
        amount: formatPaise(leftPaise),
        invoice: number,
        dueDate: dayText(dueOn),
      }),
    )
  return (
    <Card gap={8}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {trf('Pay in {0} monthly instalments', data.plan.count)}
      </Text>
      {data.rows.map((row) => (
        <Row key={row.no} row={row} />
      ))}
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {tr(
          'Each instalment you receive is an ordinary receipt on this bill (Record payment). It goes against the oldest instalment first.',
        )}
      </Text>
      {next && !isPaid && (
        <Btn
          label={tr('Remind about the instalment')}
          kind="ghost"
          onPress={() => void remind(next)}
        />
      )}
    </Card>
  )
}

/**
 * An instalment that is partly paid shows what is left of it. One with nothing left shows its full
 * amount, as ₹0.00 would not tell what was paid.
 */
function Row({ row: { no, dueOn, amountPaise, leftPaise, state } }: { row: Instalment }) {
  const t = useTheme()
  const { word, color } = wordOf(state, t)
  return (
    <View style={styles.row}>
      <Text style={[styles.cell, { color: t.textPrimary }]}>{`${no}. ${dayText(dueOn)}`}</Text>
      <Money
        paise={leftPaise > 0 ? leftPaise : amountPaise}
        style={[styles.amount, { color: t.textPrimary }]}
      />
      <Text style={[styles.cell, styles.state, { color }]}>{word}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.semibold, fontSize: 13 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  cell: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
  amount: { fontFamily: fonts.semibold, fontSize: 12.5, textAlign: 'right' },
  state: { textAlign: 'right' },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
