/*
 * Lists the goods of a booking with their rates, and below them the extra charges. Each line is
 * drawn with its name, quantity and rate, then with whatever notesOf finds to say about it.
 * Amounts arrive in paise and are turned into text only here.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { ChargeLine, RentalBooking, RentalLine } from '../../rules/booking'
import type { RateBasis } from '../../rules/rental'
import { PER_WORDS } from '../../rules/words'

/** What is under a line's name and rate, as far as there is something to say. */
function notesOf(line: RentalLine): (string | null | undefined | false)[] {
  const { ratePaise, rateTodayPaise, vendorName, vendorCostPaise } = line
  // Today's price is worth a note only if both prices are known and differ. A line at ₹500 whose
  // price is now ₹550 gets one; at ₹500 and ₹500 it does not.
  const isOther = ratePaise != null && rateTodayPaise != null && rateTodayPaise !== ratePaise
  return [
    isOther && trf('price today {0}', formatPaise(rateTodayPaise)),
    line.rateSeason,
    line.description,
    vendorName &&
      (vendorCostPaise == null
        ? trf('Hired from {0}', vendorName)
        : trf('Hired from {0} at {1} per unit', vendorName, formatPaise(vendorCostPaise))),
    line.billedQuantity && trf('Billed qty: {0}', line.billedQuantity),
    line.back != null &&
      `${tr('Back / damaged / missing')}: ${[line.back, line.damaged ?? '0', line.missing ?? '0'].join(' / ')}`,
  ]
}

/** What went out, and what else goes on the bill. */
export function RentalLines({ booking }: { booking: RentalBooking }) {
  const { divider } = useTheme()
  const { lines, rateBasis, chargeLines, returnCharges } = booking
  // Charges agreed on the booking come first, those from the return after them. Either list may be
  // absent, and the section shows if at least one has an entry.
  const charges = [...(chargeLines ?? []), ...(returnCharges ?? [])]
  return (
    <>
      <Section>{tr('What goes out')}</Section>
      <Card>
        {lines.map((line, at) => (
          <View
            key={at}
            style={[styles.line, at > 0 && { borderTopWidth: 1, borderTopColor: divider }]}
          >
            <KV
              label={`${line.name || tr('Item')} × ${line.quantity}`}
              value={rateText(line.ratePaise, rateBasis)}
            />
            {notesOf(line).map((note) => (note ? <Words key={note}>{note}</Words> : null))}
          </View>
        ))}
      </Card>
      {charges.length > 0 && (
        <>
          <Section>{tr('Charges')}</Section>
          <Card gap={6}>
            {charges.map((charge, at) => (
              <Charge key={at} charge={charge} />
            ))}
          </Card>
        </>
      )}
    </>
  )
}

/**
 * No rate and a rate of zero are different things: null or undefined gives the sentence, while 0
 * is written out as an amount with its period.
 */
const rateText = (paise: number | null | undefined, basis: RateBasis): string =>
  paise == null ? tr('No rate on this item') : `${formatPaise(paise)} ${tr(PER_WORDS[basis])}`

/**
 * One extra charge, with its description underneath if it has one. A charge without a name is
 * still listed, under the general word for an item.
 */
const Charge = ({ charge }: { charge: ChargeLine }) => (
  <View>
    <KV
      label={`${charge.name || tr('Item')} × ${charge.quantity}`}
      value={paiseOrDash(charge.pricePaise)}
    />
    {charge.description ? <Words>{charge.description}</Words> : null}
  </View>
)

const styles = StyleSheet.create({ line: { paddingVertical: 6, gap: 2 } })
