/*
 * Draws one card for each payment provider that the program knows and pairs it with the shop's own
 * setting at that gateway. Each card gets `reload` as `onChanged`, which reads the settings of all
 * gateways again, because activating one can change how another stands.
 */
import { PAYMENT_PROVIDERS } from '#/growth/paymentProviders'
import { CONNECT_WORDS } from '#/growth/rules/gatewayWords'
import { tr } from '#/i18n/tr'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { listGateways } from '../client'
import { ProviderCard } from './ProviderCard'

/** The shop's own accounts at payment gateways. */
export function ConnectPaymentsScreen({ onBack }: { onBack: () => void }) {
  const { online, data, error, reload } = useLoadOnline(listGateways, [])
  // Being offline does not count as unread, so neither the loading nor the error state is passed
  // on and the note above explains the gap. An error beside data already at hand is not passed on
  // either.
  const isUnread = online && !data
  return (
    <Screen
      title={tr(CONNECT_WORDS.title)}
      sub={tr('Razorpay or Cashfree — your own account')}
      onBack={onBack}
      online={online}
    >
      {!online && (
        <Note>{tr('Your gateway keys are kept on the server, so this needs a connection.')}</Note>
      )}
      <ScreenState
        loading={isUnread && error === undefined}
        error={isUnread ? error : undefined}
        onRetry={() => void reload()}
        skeletonRows={2}
      >
        <Note>{tr(CONNECT_WORDS.sub)}</Note>
        {PAYMENT_PROVIDERS.map((provider) => (
          <ProviderCard
            key={provider.id}
            provider={provider}
            setting={data?.find((setting) => setting.provider === provider.id)}
            onChanged={reload}
          />
        ))}
        <Foot>{tr(CONNECT_WORDS.ownerOnly)}</Foot>
      </ScreenState>
    </Screen>
  )
}
