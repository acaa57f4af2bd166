/*
 * Sums up one farmer: where he lives, how to pay him, and what is owed either way. Amounts that
 * can go both ways are shown without a sign, and the label says who owes whom. Several rows appear
 * only if there is something to tell, while the due amount and the three advance figures are there
 * even at zero.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { Words } from '#/ui/Words'

/**
 * Drops empty strings along with null, undefined and false, so a farmer with a village but no
 * phone gets no stray separator.
 */
const joined = (parts: readonly (string | null | undefined | false)[]): string =>
  parts.filter(Boolean).join(' · ')

/**
 * Each missing part turns falsy and is dropped by joined. With no details at all the result is an
 * empty string, on which the card shows its hint instead. Of the account only the last four digits
 * appear: 6789 becomes "A/c ••••6789".
 */
const payoutText = (payout: MandiFarmer['payout']): string =>
  joined([
    payout?.upiId && `UPI ${payout.upiId}`,
    payout?.bankName,
    payout?.accountLast4 && `A/c ••••${payout.accountLast4}`,
    payout?.ifsc && `IFSC ${payout.ifsc}`,
    payout?.accountName,
  ])

export function FarmerCard({ farmer }: { farmer: MandiFarmer }) {
  const { name, village, phone, duePaise, earlier, khata, creditToRecover } = farmer
  const where = joined([village, phone])
  const payout = payoutText(farmer.payout)
  // Above 0 the shop owes him, below 0 he owes the shop: -50000 paise shows as 500 rupees under
  // "he owes you". No earlier balance counts as 0, which hides the row.
  const earlierPaise = earlier?.remainingPaise ?? 0
  // The constant pairs keep label and amount apart in type. The labels also serve as React keys,
  // so they must differ.
  const rows = [
    [tr('Advance given'), farmer.advanceGivenPaise],
    [tr('Advance recovered'), farmer.advanceRecoveredPaise],
    [tr('Advance left to recover'), farmer.advanceLeftPaise],
  ] as const
  return (
    <Card gap={8}>
      <KV label={tr('Farmer')} value={name} strong />
      {where !== '' && <KV label={tr('Village')} value={where} />}
      {payout ? (
        <KV label={tr('How to pay him')} value={payout} />
      ) : (
        <Words tone="quiet">
          {tr('No bank or UPI details saved for him yet. Add them on his supplier page.')}
        </Words>
      )}
      <KV label={tr('Still to pay on pattis')} value={formatPaise(duePaise)} strong />
      {earlierPaise !== 0 && (
        <KV
          label={
            earlierPaise > 0
              ? tr('Earlier balance (you owe him)')
              : tr('Earlier balance (he owes you)')
          }
          value={formatPaise(Math.abs(earlierPaise))}
        />
      )}
      {khata && khata.entries.length > 0 && (
        <KV
          label={
            khata.balancePaise >= 0
              ? tr('His whole account: you owe him')
              : tr('His whole account: he owes you')
          }
          value={formatPaise(Math.abs(khata.balancePaise))}
          strong
        />
      )}
      {rows.map(([label, paise]) => (
        <KV key={label} label={label} value={formatPaise(paise)} />
      ))}
      {creditToRecover && creditToRecover.paise > 0 && (
        <KV
          label={tr('Buyers’ credits to take off his next patti')}
          value={formatPaise(creditToRecover.paise)}
        />
      )}
    </Card>
  )
}
