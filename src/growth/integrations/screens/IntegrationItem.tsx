/*
 * Draws one outside service as a card and offers the actions its state permits. `cardState`
 * reduces the server's fields to connected, login or soon, and that state decides which texts,
 * settings and buttons appear. Testing and disconnecting run in `useIntegration`, which hands the
 * changed card up through `onChange`; the list then passes it back in as the new `card`. Services
 * with a screen of their own are left to `onManage`.
 */
import { StyleSheet, View } from 'react-native'
import { said } from '#/net/said'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { shortWhen } from '#/ui/page/shortWhen'
import { useTheme } from '#/ui/theme/theme'
import type { IntegrationCard } from '../../client'
import { WebhookCard } from '../../parts/WebhookCard'
import { webhookKindOf } from '../../rules/webhookWords'
import {
  CARD_STATE_WORDS,
  cardState,
  isEditable,
  isManageAt,
  MANAGE_WORDS,
  type ManageAt,
  sendsByLinkToday,
} from '../rules/cardState'
import { ProviderIcon } from './ProviderIcon'
import { StatusPill } from './StatusPill'
import { useIntegration } from './useIntegration'

interface IntegrationItemProps {
  card: IntegrationCard
  /**
   * Disables Test and Disconnect when false. The buttons that lead to another screen stay usable.
   */
  online: boolean
  /**
   * Receives the whole card as it stands after a test or a disconnect, and the parent has to put
   * it in place of the old one.
   */
  onChange: (card: IntegrationCard) => void
  onManage: (at: ManageAt) => void
}

export function IntegrationItem({ card, online, onChange, onManage }: IntegrationItemProps) {
  const t = useTheme()
  // A status of 'error' still gives connected, so a failing service keeps its Test button and
  // shows its last error.
  const state = cardState(card)
  const isConnected = state === 'connected'
  const { key, name, status, availableAfterRegistration, needs, lastError, webhook } = card
  // An unknown place becomes null and gets no button. The raw `card.manageAt` is still what hides
  // the saved settings, so such a card shows neither.
  const manageAt = isManageAt(card.manageAt) ? card.manageAt : null
  const { isTesting, isEnding, result, test, disconnect } = useIntegration(card, onChange)
  // The callback block needs a webhook, a connection and a known kind; without all three it is
  // left out.
  const kind = webhook && isConnected ? webhookKindOf(key) : null
  // For e-invoice before login the state is login, so one solid "Log in" button shows. Once
  // connected, the same place gives "Open E-Invoice" and, unless `canTest` is false, Test.
  // Unconnected online-payments is soon, yet it keeps a ghost button to its screen. While a
  // service waits for registration, none of these buttons appear.
  return (
    <Card>
      <View style={styles.head}>
        <ProviderIcon iconKey={card.iconKey} />
        <View style={styles.words}>
          <Body strong>{tr(name)}</Body>
          <Body dim>
            {card.scope === 'platform' ? tr('Run by Kelmora') : tr('Your own account')}
          </Body>
        </View>
        <StatusPill
          state={state}
          attention={status === 'error'}
          afterRegistration={availableAfterRegistration}
        />
      </View>
      <Body style={styles.part}>{tr(card.usedFor)}</Body>
      {state === 'soon' && sendsByLinkToday(card) && (
        <Body style={styles.part}>
          {tr(
            'You can already send a bill or a reminder from the bill itself: the app opens WhatsApp or your email with the message typed, and you press send. Sending on its own comes after registration.',
          )}
        </Body>
      )}
      {availableAfterRegistration && needs.length > 0 && (
        <View style={styles.part}>
          <Body strong>{tr('What you will need')}</Body>
          {needs.map((need) => (
            <Body key={need} dim>{`• ${tr(need)}`}</Body>
          ))}
        </View>
      )}
      {status === 'error' && lastError ? (
        <Body style={[styles.part, { color: t.warning }]}>{said(lastError)}</Body>
      ) : null}
      {isConnected && !card.manageAt && <Values card={card} />}
      {webhook && kind && (
        <WebhookCard
          kind={kind}
          url={webhook.url}
          extra={{ label: tr('Verify token:'), value: webhook.verifyToken }}
        />
      )}
      {card.lastTestedAt && isConnected ? (
        <Body dim style={styles.part}>
          {trf('Last checked {0}', shortWhen(card.lastTestedAt))}
        </Body>
      ) : null}
      {result ? <Body style={styles.part}>{result}</Body> : null}
      {(isConnected || (manageAt && !availableAfterRegistration)) && (
        <View style={styles.buttons}>
          {state === 'login' && manageAt && (
            <Btn small label={tr(CARD_STATE_WORDS.login)} onPress={() => onManage(manageAt)} />
          )}
          {state !== 'login' && manageAt && !availableAfterRegistration && (
            <Btn
              small
              ghost={!isConnected}
              label={tr(MANAGE_WORDS[manageAt])}
              onPress={() => onManage(manageAt)}
            />
          )}
          {isConnected && card.canTest !== false && (
            <Btn
              small
              ghost
              label={tr('Test')}
              busy={isTesting}
              disabled={!online}
              onPress={test}
            />
          )}
          {isEditable(card) && (
            <Btn
              small
              ghost
              danger
              label={tr('Disconnect')}
              busy={isEnding}
              disabled={!online}
              onPress={disconnect}
            />
          )}
        </View>
      )}
    </Card>
  )
}

/** The saved settings of the connection. */
const Values = ({ card: { values, fields } }: { card: IntegrationCard }) =>
  fields.map(({ key, label }) =>
    values?.[key] ? <Body key={key} dim>{`${tr(label)}: ${values[key]}`}</Body> : null,
  )

/**
 * Wrapping together with the minimum width of 150 lets the pill drop to the next line on a narrow
 * card before the name is squeezed.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 150 },
  part: { marginTop: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
