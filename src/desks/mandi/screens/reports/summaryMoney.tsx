/*
 * The money parts of the summary report: pattis by farmer, charges, and what buyers owe. They load
 * nothing themselves; each takes its slice of the report from its props and lays it out inside a
 * SummaryPart, together with the matching table. Amounts arrive in paise and are turned into text
 * here at the last moment. Taps on a farmer go back to the caller through callbacks.
 */
import { Fragment } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Lines } from '#/desks/kit/Lines'
import { Words } from '#/ui/Words'
import type { FilterChoice } from './filters'
import { SummaryPart } from './SummaryPart'
import type { OnlyProps, PartProps } from './summarySales'

/**
 * Three ways out of a farmer's row. onStatement takes the id with the name, as a filter choice
 * does, so the receiver can show the name without looking it up; onFarmer needs just the id.
 */
interface FarmersPartProps extends OnlyProps {
  onStatement: (farmer: FilterChoice) => void
  onFarmer: (id: string) => void
}

export function FarmersPart({ report, table, onOnly, onStatement, onFarmer }: FarmersPartProps) {
  const { pattisByFarmer, totals } = report
  // The rows drawn are those in first, with more rendered after them. The card at the bottom reads
  // the report's own totals instead of adding up first, so its sums do not depend on how many rows
  // are on show.
  const { first, more } = useFirst(pattisByFarmer)
  return (
    <SummaryPart
      title={tr('Pattis by farmer')}
      table={table}
      none={pattisByFarmer.length === 0 && tr('No pattis in this period.')}
    >
      {first.map(({ contactId: id, farmerName, netPaise, duePaise }) => {
        // An empty name counts as missing too, hence || and not ??. The same text goes into the
        // choices for onOnly and onStatement, so a nameless farmer carries the dash there as well.
        const name = farmerName || '—'
        return (
          <DocRow
            key={id}
            title={name}
            sub={dotted([
              `${tr('Still to pay')} ${formatPaise(duePaise)}`,
              tr('Show only this one'),
            ])}
            amount={formatPaise(netPaise)}
            onPress={() => onOnly({ id, name })}
            buttons={
              <BtnRow>
                <Btn
                  kind="ghost"
                  flex={1}
                  label={tr('Statement')}
                  onPress={() => onStatement({ id, name })}
                />
                <Btn
                  kind="ghost"
                  flex={1}
                  label={trc('button', 'Open')}
                  onPress={() => onFarmer(id)}
                />
              </BtnRow>
            }
          />
        )
      })}
      {more}
      <Card gap={8}>
        <KV label={tr('Net to farmer')} value={formatPaise(totals.pattiNetPaise)} />
        <KV label={tr('Still to pay')} value={formatPaise(totals.pattiDuePaise)} strong />
      </Card>
    </SummaryPart>
  )
}

export function ChargesPart({ report: { commission, marketFee, hamali }, table }: PartProps) {
  // These three sale values may be undefined in the report; the fee amounts themselves are read
  // separately below.
  const { billedSaleValuePaise, settledSaleValuePaise, unbilledSaleValuePaise } = marketFee
  // Each pair is a name and its figures; as const keeps them as tuples, so that the map below can
  // take them apart with the right types. The name is also the React key, so the three have to
  // stay different.
  const charges = [
    [tr('Commission (aadhat)'), commission],
    [tr('Market fee (mandi shulk)'), marketFee],
    [tr('Hamali and weighing'), hamali],
  ] as const
  // Tests for undefined and not for falsiness, so a value of 0 paise still counts and the sentence
  // is shown. All three are needed, since a gap would leave a placeholder without its amount. The
  // check also narrows the types for the sentence below.
  const hasValues =
    billedSaleValuePaise !== undefined &&
    settledSaleValuePaise !== undefined &&
    unbilledSaleValuePaise !== undefined
  // The amounts in the long sentence are matched by position: {0} and {1} are the fee from buyers
  // and their billed sales, {2} and {3} the fee from farmers and their settled sales, {4} the
  // unbilled sales. Reordering the array would put true figures behind the wrong words.
  return (
    <SummaryPart title={tr('Commission, market fee and hamali')} table={table}>
      <Card gap={8}>
        {charges.map(([name, { fromFarmersPaise, fromBuyersPaise }]) => (
          <Fragment key={name}>
            <KV label={`${name} · ${tr('From farmers')}`} value={formatPaise(fromFarmersPaise)} />
            <KV label={`${name} · ${tr('From buyers')}`} value={formatPaise(fromBuyersPaise)} />
          </Fragment>
        ))}
        {hasValues && (
          <Words tone="quiet">
            {trf(
              "Market fee collected: {0} on buyers' bills of {1} and {2} on farmers' pattis of {3}. Sales not yet billed: {4}. The fee still owed to the APMC is under Market fee owed.",
              ...[
                marketFee.fromBuyersPaise,
                billedSaleValuePaise,
                marketFee.fromFarmersPaise,
                settledSaleValuePaise,
                unbilledSaleValuePaise,
              ].map(formatPaise),
            )}
          </Words>
        )}
      </Card>
    </SummaryPart>
  )
}

/**
 * Each optional piece of a buyer's line has its own test. A credit limit of 0 is a number and is
 * shown, while oldestDays of 0 or null is left out. With bills 2, limitPaise 0 and oldestDays 1
 * the line reads 2 bills, a zero limit and 1 day late. The ?? 0 merely satisfies the types,
 * because a missing oldestDays has already failed the Boolean test.
 */
export function DuesPart({ report: { buyerDues, totals }, table }: PartProps) {
  return (
    <SummaryPart
      title={tr('What buyers owe (today)')}
      table={table}
      none={buyerDues.length === 0 && tr('No buyer owes anything.')}
    >
      <Lines
        items={buyerDues}
        none=""
        lineOf={({ buyerName, bills, limitPaise, oldestDays, overLimit, duePaise }) => ({
          title: buyerName || '—',
          sub: dotted([
            bills === 1 ? trf('{0} bill', bills) : trf('{0} bills', bills),
            typeof limitPaise === 'number' && `${tr('Credit limit')} ${formatPaise(limitPaise)}`,
            Boolean(oldestDays) &&
              `${tr('Oldest bill')}: ${oldestDays === 1 ? tr('1 day late') : trf('{0} days late', oldestDays ?? 0)}`,
            overLimit && tr('over the limit'),
          ]),
          right: formatPaise(duePaise),
        })}
      >
        <KV label={tr('Total')} value={formatPaise(totals.buyerDuePaise)} strong />
      </Lines>
    </SummaryPart>
  )
}
