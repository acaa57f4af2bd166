/*
 * Warns when an offline bill may lack the prices agreed with the customer.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/** A dealer's own prices are on the server: until it answers, whoever bills has to know them. */
export function OwnPricesNote({ draft, shop, bill }: SectionProps) {
  const { customer, options, isListChosen, rows } = draft
  // The customer's list counts until a list has been chosen for this bill; from then on the bill's
  // choice decides, even if it is none.
  const hasList = options.priceListId || (!isListChosen && customer?.priceListId)
  // A typed price needs no warning; a row without a view counts as not listed.
  const isAtOwn = rows.some(({ price }, i) => price === '' && !bill.views[i]?.isListed)
  if (shop.online || draft.bill || !hasList || !isAtOwn) return null
  return (
    <View style={styles.note}>
      <Words tone="warning">
        {tr(
          'Offline, the bill uses catalogue prices, not those of the price list. Type a price where another was agreed.',
        )}
      </Words>
    </View>
  )
}

const styles = StyleSheet.create({ note: { marginBottom: 10 } })
