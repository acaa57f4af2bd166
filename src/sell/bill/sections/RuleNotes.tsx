/*
 * Shows up to two lines about the shop's registration: one on a lapsed composition scheme and,
 * while draft.bill is null, one on why this sale calls for registering now. A helper with nothing
 * to say gives null, the nulls are filtered out, and an empty list draws nothing.
 */
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { lapseLine, registerNowLine, registerNowReason } from '#/billing/registrationWords'
import { tr, trf } from '#/i18n/tr'
import { useRuleFacts } from '#/settings/business/useRuleFacts'
import { noGstReason } from '#/store/numbers/documentKind'
import { shortDate } from '#/ui/dates'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/** What the law asks of the shop's registration. */
export function RuleNotes({ draft, shop, bill }: SectionProps) {
  const facts = useRuleFacts()
  const { seller } = shop
  const { customer } = draft
  // An unknown state of the shop becomes '', which the test home !== '' below turns into "not
  // interstate". Without that test, a known place of supply would differ from '' and count as
  // another state.
  const home = seller?.stateCode ?? ''
  const place = placeOfSupplyFor(customer?.gstin, home, customer?.stateCode)
  const notes = [
    lapseLine(facts?.compositionLapsedOn, indiaDay(shop.now), trf, shortDate),
    draft.bill === null
      ? registerNowLine(
          registerNowReason({
            registrationType:
              noGstReason(seller, bill.day) === 'unregistered' ? 'unregistered' : 'regular',
            interState: home !== '' && place !== home,
            viaApp: false,
            hasGoods: draft.rows.some(({ product }) => product !== null),
          }),
          tr,
        )
      : null,
  ].filter((note) => note !== null)
  return notes.map((note) => (
    <View key={note} style={styles.note}>
      <Words>{note}</Words>
    </View>
  ))
}

const styles = StyleSheet.create({ note: { marginBottom: 10 } })
