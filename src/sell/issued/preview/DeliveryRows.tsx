/*
 * Lists the deliveries of a bill, each with its channel, its recipient and how it stands, and
 * offers to withdraw the links that still open. Small functions work out the texts from one record
 * at a time, and expiry is measured against the phone's clock at each render. Nothing is changed
 * here: withdrawing is left to the parent, which also says when the buttons are disabled.
 */
import { View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { useTheme } from '#/ui/theme/theme'
import type { DeliveryRecord } from '../delivery/client'

/**
 * A channel without an entry here is shown as WhatsApp, so a new channel needs its own name.
 */
function titleOf({ channel, recipientEmail }: DeliveryRecord): string {
  const names: Readonly<Record<string, string>> = {
    LINK: tr('Share link'),
    EMAIL: tr('Email'),
    PRINT: tr('Print'),
  }
  return [names[channel] ?? tr('WhatsApp'), recipientEmail].filter(Boolean).join(' · ')
}

/**
 * A link without an expiry date never expires. A date that cannot be parsed gives NaN, which
 * compares as false, so such a link counts as open too.
 */
const hasExpired = ({ shareExpiresAt }: DeliveryRecord): boolean =>
  Boolean(shareExpiresAt) && Date.parse(shareExpiresAt ?? '') <= Date.now()

const opens = (delivery: DeliveryRecord): boolean =>
  delivery.channel === 'LINK' && delivery.status !== 'REVOKED' && !hasExpired(delivery)

/**
 * The order decides: a failure is told for whichever channel, then other channels give only their
 * date, and a link that is both revoked and expired reads as withdrawn.
 */
function stateOf(delivery: DeliveryRecord): string {
  if (delivery.status === 'FAILED') {
    // An empty reason also falls back to "refused", which ?? would not do.
    return trf('Not sent: {0}', delivery.failureReason || tr('refused'))
  }
  if (delivery.channel !== 'LINK') return dateText(delivery.createdAt, getLang())
  if (delivery.status === 'REVOKED') return tr('withdrawn')
  if (hasExpired(delivery)) return tr('expired')
  // Views and downloads are added together: one of each reads as "opened 2x". Other events do not
  // count.
  const looks = (delivery.events ?? []).filter(({ type }) => /^(VIEWED|DOWNLOADED)$/.test(type))
  return trf('opened {0}x', looks.length)
}

interface DeliveryRowsProps {
  deliveries: readonly DeliveryRecord[]
  busy: boolean
  withdraw: (id: string) => void
}

/** To whom the bill went, and which of its links still open. */
export function DeliveryRows({ deliveries, busy, withdraw }: DeliveryRowsProps) {
  const t = useTheme()
  // This return must stay below useTheme, since hooks have to run in the same order on every
  // render.
  if (deliveries.length === 0) return null
  return (
    <>
      <Section>{tr('Sent')}</Section>
      <Card>
        {deliveries.map((delivery, i) => (
          <Row key={delivery.id} first={i === 0}>
            <View style={{ flex: 1 }}>
              <Body strong>{titleOf(delivery)}</Body>
              <Body dim style={delivery.status === 'FAILED' && { color: t.danger }}>
                {stateOf(delivery)}
              </Body>
            </View>
            {opens(delivery) && (
              <Btn
                ghost
                danger
                small
                label={tr('Withdraw')}
                disabled={busy}
                onPress={() => withdraw(delivery.id)}
              />
            )}
          </Row>
        ))}
      </Card>
    </>
  )
}
