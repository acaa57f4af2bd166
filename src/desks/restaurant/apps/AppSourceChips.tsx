/*
 * Lets the user say whether an order is the shop's own or came through a delivery app. The parent
 * holds both the choice and the app's order number, and hears of changes through the callbacks.
 * Choosing an app opens the box for its number and a note on who pays the GST, with a warning
 * added for an unregistered shop where one applies.
 */
import { registerNowReason } from '#/billing/registrationWords'
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { APP_REF, isAppSource } from '../rules/deliveryApps'
import type { RestaurantAggregator } from '../types/apps'
import { appLabel } from './appLabel'

export interface AppSourceChipsProps {
  apps: readonly RestaurantAggregator[]
  /** STAFF, or an app's code. */
  source: string
  appRef: string
  onSource: (code: string) => void
  onRef: (text: string) => void
}

/** Where a takeaway or a delivery comes from. */
export function AppSourceChips({ apps, source, appRef, onSource, onRef }: AppSourceChipsProps) {
  // Asked before the early return below, since React needs the same hooks in each render.
  const isUnregistered = useNoGst()?.reason === 'unregistered'
  const active = apps.filter(({ isActive }) => isActive)
  // Without an active app there is nothing to choose between, so the whole block stays away.
  if (active.length === 0) return null
  const sources: readonly (readonly [code: string, label: string])[] = [
    ['STAFF', tr('Our own order')],
    ...active.map(({ platform }) => [platform, appLabel(platform, apps)] as const),
  ]
  // Worked out whatever the source is, but shown only while an app is chosen.
  const register = isUnregistered
    ? registerNowReason({
        registrationType: 'unregistered',
        hasGoods: true,
        viaApp: true,
        interState: false,
      })
    : null
  // The number is trimmed only to check it; the parent gets the text as typed. An empty number is
  // not marked as wrong.
  return (
    <>
      <Body dim>{tr('Order from')}</Body>
      <Chips>
        {sources.map(([code, label]) => (
          <Chip
            key={code}
            role="radio"
            label={label}
            active={source === code}
            onPress={() => onSource(code)}
          />
        ))}
      </Chips>
      {isAppSource(source) && (
        <>
          <Field
            label={tr('App order number')}
            autoCapitalize="characters"
            maxLength={40}
            danger={appRef.trim() !== '' && !APP_REF.test(appRef.trim())}
            value={appRef}
            onChangeText={onRef}
          />
          <Note whole>
            {tr(
              'The app pays the GST on this order (section 9(5)). The bill shows the GST but leaves it out of the total.',
            )}
          </Note>
          {register !== null && <Note tone="warning">{tr(register)}</Note>}
        </>
      )}
    </>
  )
}
