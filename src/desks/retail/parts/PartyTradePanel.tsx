/*
 * Offers a customer a private link to their own account: one button makes the link and opens a
 * ready message with it, the other stops the links given out before. Both go through one
 * useBooking and are told apart by their step, so while one runs neither button can be pressed.
 * Nothing is drawn where the template lacks the loyalty module, and offline both buttons are
 * disabled with a line that says why.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { waLink, withPoweredBy } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { moduleOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Body } from '#/ui/page/Body'
import { useBooking } from '#/ui/page/useBooking'
import { makeBalanceLink, revokeBalanceLinks } from '../client'

interface PartyTradePanelProps {
  customer: { serverId: string | null; name: string; phone?: string | null }
}

/** A page of their own account for a customer. The points stand on the loyalty card. */
export function PartyTradePanel({ customer }: PartyTradePanelProps) {
  const { serverId, name, phone } = customer
  const { online } = useConnection()
  const template = useTemplate()
  const business = useBusiness()
  const { running: busy, book } = useBooking({
    form: `balance link of ${serverId}`,
    why: (error) => whyFailed(error, tr('share balance links')),
    failed: tr('That did not work'),
  })
  // Stands below the hooks because React needs the same hooks to run at every render, whatever the
  // template says.
  if (!moduleOn(template, 'loyalty')) return null

  const share = async () => {
    // The share button stays pressable for a customer without a server id, so that this message
    // can give the reason; the stop button is disabled in that case.
    if (!serverId) return alert(tr('This customer has not synced yet.'))
    const link = await book((keyed) => makeBalanceLink(serverId, keyed), { step: 'share' })
    // Without a link there is nothing to send, so no message is built or opened.
    if (!link) return
    // An empty name is passed over like a missing one: tradeName '' with legalName 'Asha Stores'
    // gives 'Asha Stores', and two empty names give "our shop".
    const shop = business?.tradeName || business?.legalName || tr('our shop')
    const text = trf(
      'Namaste {0}, see your account with {1} and pay by UPI here: {2}',
      name,
      shop,
      link.url,
    )
    await openLink(waLink(phone, withPoweredBy(text)))
  }
  const stop = async () => {
    if (!serverId) return
    const stopped = await book((keyed) => revokeBalanceLinks(serverId, keyed), { step: 'stop' })
    // The answer is an object, so a count of 0 still passes this test and is told as "0 link(s)
    // stopped".
    if (stopped) alert(trf('{0} link(s) stopped', stopped.revoked))
  }
  return (
    <Card>
      <Body>
        {tr(
          'A private link where this customer sees only their own dues and bills, and pays by UPI. Works for 30 days.',
        )}
      </Body>
      <View style={styles.buttons}>
        <Btn
          small
          label={tr('Share balance link')}
          busy={busy === 'share'}
          disabled={!online || busy !== null}
          onPress={() => void share()}
        />
        <Btn
          small
          ghost
          label={tr('Stop old links')}
          busy={busy === 'stop'}
          disabled={!online || !serverId || busy !== null}
          onPress={() => void stop()}
        />
      </View>
      {!online && <Body dim>{tr('The link needs the internet.')}</Body>}
    </Card>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
