/*
 * Records what a delivery app paid into the bank and tells how the server applied it. `PAYOUT`
 * describes the fields, `useDeskForm` holds their values, and `send` turns them into the request.
 * The answer lands in `settled`, which `told` puts into words under the form. The platform and the
 * bank account are drawn as chips by hand, because their choices come from loaded data; the other
 * fields go through `Boxes`.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { listAccounts } from '#/books/banking/client'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { choice, day, money, needed, other, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { todayIso } from '#/billing/calendarDay'
import { recordAggregatorPayout } from '../client'
import type { AppPlatform } from '../rules/deliveryApps'
import type { PayoutSettlement, RestaurantAggregator } from '../types/apps'
import { appLabel } from './appLabel'

/**
 * Pairs of value and label, from basis points: 1800 becomes '1800' with the label '18%'. The
 * values are strings, so `send` has to turn the chosen one back into a number.
 */
const RATES = [0, 500, 1200, 1800, 2800].map((bps) => [String(bps), `${bps / 100}%`] as const)

/**
 * Only the platform, the day and the net amount are wrapped in `needed`; the rest may stay empty.
 */
const PAYOUT = {
  platform: needed(other<AppPlatform>(trk('Delivery apps'))),
  payoutDate: needed(day(trk('Day the money reached the bank'))),
  netPaise: needed(money(trk('Paid into the bank (₹)'))),
  commissionPaise: money(trk('Commission before GST (₹)')),
  commissionGstRateBps: choice(trk('GST on commission'), RATES, '1800'),
  tdsPaise: money(trk('TDS the app kept (₹)')),
  reference: words(trk('Reference (UTR / week)'), 64),
  bankAccountId: other<string>(trk('Bank account (if you like)')),
}

/**
 * The advance is mentioned only when something is left over: with `advancePaise` 0 the first
 * sentence stands alone.
 */
function told({ settlesPaise, billsSettled, advancePaise }: PayoutSettlement): string {
  const settles = trf(
    "Recorded. It settles {0} of the app's bills ({1} bills).",
    formatPaise(settlesPaise),
    billsSettled,
  )
  const kept = trf('{0} is kept as an advance for later bills.', formatPaise(advancePaise))
  return advancePaise > 0 ? `${settles} ${kept}` : settles
}

/** What an app has paid by its weekly statement. */
export function PayoutCard({ apps }: { apps: readonly RestaurantAggregator[] }) {
  // An empty list while loading or after a failure, which hides the label and the chips; the
  // payout can still be recorded, as the account is optional.
  const accounts = useLoad(listAccounts).data?.accounts ?? []
  const [settled, setSettled] = useState<PayoutSettlement | null>(null)
  // The first app is chosen from the start, so the usual shop with one app needs no tap.
  const form = useDeskForm({
    sends: 'POST /restaurant/aggregator-payouts',
    record: 'new',
    fields: PAYOUT,
    start: { platform: apps[0]?.platform, payoutDate: todayIso() },
    keeps: ['platform', 'payoutDate', 'commissionGstRateBps', 'bankAccountId'],
    doing: tr('record payouts'),
    // The commission and its GST rate travel together. The rate always has a value, so it is left
    // out when the commission is empty or 0; otherwise '1800' goes out as 1800. A TDS of 0 is left
    // out too.
    send: ({ commissionPaise, commissionGstRateBps: rate, tdsPaise, ...payout }, keyed) => {
      // Cleared before asking, so that a failed attempt does not leave the previous payout's
      // result on the screen.
      setSettled(null)
      return recordAggregatorPayout(
        {
          ...payout,
          ...(commissionPaise && { commissionPaise, commissionGstRateBps: Number(rate) }),
          ...(tdsPaise && { tdsPaise }),
        },
        keyed,
      )
    },
    tell: ({ settlesPaise }) => formatPaise(settlesPaise),
    onSaved: setSettled,
  })
  // Pressing the chosen account again sets it to null, while the platform can only be changed for
  // another one.
  const [platform, account] = [form.of('platform'), form.of('bankAccountId')]
  return (
    <>
      <Section>{tr('Record a payout')}</Section>
      <Card>
        <Body>
          {tr(
            "From the app's weekly statement. The commission is saved as an expense; one payment of the app settles its oldest bills.",
          )}
        </Body>
        <Chips>
          {apps.map((app) => (
            <Chip
              key={app.platform}
              role="radio"
              label={appLabel(app.platform, apps)}
              active={platform.value === app.platform}
              onPress={() => platform.onChange(app.platform)}
            />
          ))}
        </Chips>
        <Boxes
          of={form}
          names={[
            'payoutDate',
            'netPaise',
            'commissionPaise',
            'commissionGstRateBps',
            'tdsPaise',
            'reference',
          ]}
        />
        {accounts.length > 0 && <FormLabel>{account.label}</FormLabel>}
        <Chips>
          {accounts.map(({ id, name }) => (
            <Chip
              key={id}
              label={name}
              active={account.value === id}
              onPress={() => account.onChange(account.value === id ? null : id)}
            />
          ))}
        </Chips>
        <FormFoot form={form} label={tr('Record payout')} />
        {settled && (
          <View style={{ marginTop: 12 }}>
            <Note tone="accent">{told(settled)}</Note>
          </View>
        )}
      </Card>
    </>
  )
}
