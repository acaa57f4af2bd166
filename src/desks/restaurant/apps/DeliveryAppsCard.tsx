/*
 * Shows one form for each platform in `APP_PLATFORMS`, whether or not the shop has a record for
 * it, and below them the payout card for the apps that are active. Loaded data wins over an error,
 * so the forms stay up when a later load fails. With neither data nor error, the loading rows
 * appear only while online. Each form gets `reload` to fetch the list again.
 */
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { APP_PLATFORMS } from '../rules/deliveryApps'
import { AppForm } from './AppForm'
import { PayoutCard } from './PayoutCard'
import { useAggregators } from './useAggregators'

/** The delivery apps that the shop works with. */
export function DeliveryAppsCard() {
  const { online } = useConnection()
  const { data, error, reload } = useAggregators(true)
  const isBlocked = Boolean(useNoGst())
  // Empty until the list has loaded, so `PayoutCard` is mounted only with at least one app to
  // choose from.
  const active = data?.items.filter(({ isActive }) => isActive) ?? []
  return (
    <>
      <Section>{tr('Delivery apps')}</Section>
      <Note>
        {tr(
          "Orders from Swiggy, Zomato or another app: the app pays their GST under section 9(5). Type the app's GSTIN for your state, as printed on its statement.",
        )}
      </Note>
      {isBlocked && (
        <Note tone="warning">
          {tr('Delivery-app orders need a regular GST registration (not composition).')}
        </Note>
      )}
      {!online && <Body>{tr('Needs the internet.')}</Body>}
      {data ? (
        // What was typed stays while the signal is away.
        APP_PLATFORMS.map((platform) => (
          <AppForm
            key={platform}
            platform={platform}
            app={data.items.find((app) => app.platform === platform)}
            isBlocked={isBlocked}
            reload={reload}
          />
        ))
      ) : error ? (
        <Note tone="warning">{problemText(error)}</Note>
      ) : (
        online && <LoadingRows rows={3} />
      )}
      {active.length > 0 && <PayoutCard apps={active} />}
    </>
  )
}
