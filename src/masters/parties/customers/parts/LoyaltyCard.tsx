/*
 * Shows a customer's loyalty points: the balance and its worth, the totals behind it, and a row
 * for each bill that earned or used some. The points live on the server, so the card needs a
 * server id and a connection. Where either is missing, or the shop's rules have points turned off,
 * it takes up no room.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { type CustomerPoints, getCustomerPoints } from '#/desks/retail/client'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { FactRow } from '#/masters/parties/parts/FactRow'

/**
 * Typed by the kinds that the server's rows can have, so a new kind is a type error until it has a
 * label.
 */
const KIND: Readonly<Record<CustomerPoints['rows'][number]['kind'], string>> = {
  EARNED: trk('Earned'),
  PENDING: trk('Waiting for payment'),
  REDEEMED: trk('Used on a bill'),
}

interface LoyaltyCardProps {
  serverId: string | null
  online: boolean
}

/** The points that a customer has collected; nothing in a shop that gives none. */
export function LoyaltyCard({ serverId, online }: LoyaltyCardProps) {
  const t = useTheme()
  const isAsked = serverId !== null && online
  // A null loader means that there is nothing to ask. `isAsked` is among the dependencies so that
  // coming online starts the request even though the id is the same.
  const { data } = useLoad(isAsked ? () => getCustomerPoints(serverId) : null, [serverId, isAsked])
  // One test covers loading, failure and a shop without points, so none of them shows a message.
  if (!data?.rules.enabled) return null
  const { balance, balanceValuePaise, pending, earned, redeemed, ended, rows } = data
  // Used alone, or followed by the points still waiting when `pending` is not 0; those are not
  // part of `balance`.
  const worth = trf('worth {0}', formatPaise(balanceValuePaise))
  // The row key joins the bill's id with the kind, since one bill can both use points and earn
  // them. Only used points get a minus and the danger tone; waiting ones show a plus like earned
  // ones.
  return (
    <View style={styles.section}>
      <Label>{tr('LOYALTY POINTS')}</Label>
      <Card style={styles.card}>
        <Text style={[styles.points, { color: t.textPrimary }]}>{balance}</Text>
        <Words>
          {pending === 0 ? worth : `${worth} · ${trf('{0} more once bills are paid', pending)}`}
        </Words>
        <Words tone="quiet">
          {ended > 0
            ? trf('Earned {0} · used {1} · ended unused {2}', earned, redeemed, ended)
            : trf('Earned {0} · used {1}', earned, redeemed)}
        </Words>
      </Card>
      <Card flush>
        {rows.length === 0 && (
          <View style={styles.none}>
            <Words tone="quiet">{tr('No points earned or used yet.')}</Words>
          </View>
        )}
        {rows.map(({ invoiceId, invoiceNumber, date, kind, points }, at) => (
          <FactRow
            key={`${invoiceId} ${kind}`}
            isFirst={at === 0}
            label={invoiceNumber ?? tr('Bill')}
            about={`${dateText(date, getLang(), { yy: true })} · ${tr(KIND[kind])}`}
            figure={kind === 'REDEEMED' ? `− ${points}` : `+ ${points}`}
            tone={kind === 'REDEEMED' ? 'danger' : undefined}
          />
        ))}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginTop: 20 },
  card: { gap: 4, marginBottom: 10 },
  points: { fontFamily: fonts.bold, fontSize: 24 },
  none: { padding: 14 },
})
