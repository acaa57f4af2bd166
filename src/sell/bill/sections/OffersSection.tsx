/*
 * Takes the coupon code and the points a customer wants to use, and shows what is known of both.
 * Typed text is tidied and goes to the draft through change; the coupon's result and the points
 * balance come back through shop.
 */
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import type { CouponState } from '../estimate/BillShop'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/**
 * valid has three outcomes: false gives the reason, true the sum taken off, and anything else
 * means not decided yet. In that last case an estimate is shown if it is above 0.
 */
function CouponNote({ valid, reason, discountPaise }: CouponState) {
  if (valid === false) {
    return <Words tone="danger">{reason ? said(reason) : tr('This coupon cannot be used.')}</Words>
  }
  const off = formatPaise(discountPaise)
  if (valid) return <Words tone="success">{trf('{0} off', off)}</Words>
  return (
    <Words>
      {discountPaise > 0
        ? trf('About {0} off — checked when the bill syncs', off)
        : tr('Checked when the bill syncs')}
    </Words>
  )
}

/** The coupon and the points that the customer uses. */
export function OffersSection({ draft, shop, change }: SectionProps) {
  // Points are kept as digits, seven at most: "1,250" becomes "1250". Once something is typed the
  // box stays, even if the customer changes, so that it can still be cleared.
  const { customer, coupon, points } = draft
  // Undefined means still being read, null that the balance cannot be had now, and otherwise it is
  // the balance. The box waits while it is undefined but is offered on null.
  const balance = shop.points
  // Where nobody can tell, the customer may have some.
  const mayHavePoints =
    customer !== null &&
    !isWalkInParty(customer) &&
    (balance === null || (balance !== undefined && balance.balance > 0))
  return (
    <>
      <Section>{tr('COUPON AND POINTS')}</Section>
      <Card gap={8}>
        <Input
          placeholder={tr('Coupon code')}
          autoCapitalize="characters"
          maxLength={32}
          value={coupon}
          onChangeText={(text) => change({ do: 'set', values: { coupon: text.toUpperCase() } })}
        />
        {shop.coupon && <CouponNote {...shop.coupon} />}
        {(mayHavePoints || points !== '') && (
          <>
            <Input
              placeholder={tr('Points to use')}
              keyboardType="number-pad"
              value={points}
              onChangeText={(text) =>
                change({ do: 'set', values: { points: text.replace(/\D/g, '').slice(0, 7) } })
              }
            />
            <Words tone="quiet">
              {balance === undefined
                ? tr('Reading points…')
                : balance
                  ? trf(
                      '{0} points available · worth {1}',
                      balance.balance,
                      formatPaise(balance.balanceValuePaise),
                    )
                  : tr('Points balance shows when online; the server checks it at sync.')}
            </Words>
          </>
        )}
      </Card>
    </>
  )
}
