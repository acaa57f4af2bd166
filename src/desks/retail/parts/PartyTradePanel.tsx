import { useState } from 'react'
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
  const [busy, setBusy] = useState<'share' | 'stop' | null>(null)
  if (!moduleOn(template, 'loyalty')) return null

  async function run(which: 'share' | 'stop', work: (id: string) => Promise<void>): Promise<void> {
    if (!serverId) {
      alert(tr('This customer has not synced yet.'))
      return
    }
    setBusy(which)
    try {
      await work(serverId)
    } catch (error) {
      alert(whyFailed(error, tr('share balance links')))
    }
    setBusy(null)
  }
  const share = async (id: string) => {
    const { url } = await makeBalanceLink(id)
    const shop = business?.tradeName || business?.legalName || tr('our shop')
    const text = trf(
      'Namaste {0}, see your account with {1} and pay by UPI here: {2}',
      name,
      shop,
      url,
    )
    await openLink(waLink(phone, withPoweredBy(text)))
  }
  const stop = async (id: string) => {
    const { revoked } = await revokeBalanceLinks(id)
    alert(trf('{0} link(s) stopped', revoked))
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
          onPress={() => void run('share', share)}
        />
        <Btn
          small
          ghost
          label={tr('Stop old links')}
          busy={busy === 'stop'}
          disabled={!online || !serverId || busy !== null}
          onPress={() => void run('stop', stop)}
        />
      </View>
      {!online && <Body dim>{tr('The link needs the internet.')}</Body>}
    </Card>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
