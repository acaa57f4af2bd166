/*
 * Draws the discount boxes and the extra charges of a bill, all from the draft, and sends what is
 * typed back through change as text. Nothing is kept here, so a half-typed number lives in the
 * draft until it can be read. ExtraCharges also gets the GST rates of the goods, from which it
 * works out the rate of a new charge.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { NumberBox } from '../line/NumberBox'
import { ExtraCharges } from './ExtraCharges'
import type { SectionProps } from './SectionProps'

/**
 * Compares with null and not with falsiness, so a reading of 0 is still 'accent'; text that read
 * turns down is 'danger'.
 */
const stateOf = (text: string, read: (text: string) => number | null) =>
  text === '' ? 'plain' : read(text) === null ? 'danger' : 'accent'

/** What comes off the whole bill, and what comes on top of it. */
export function DiscountSection({ draft, shop, bill, change }: SectionProps) {
  // Rows without a product are left out of itemRates, while a product whose view or rate is
  // missing counts as null, an unknown rate.
  const { billPct, billOff, charges, rows } = draft
  return (
    <>
      <Section>{tr('DISCOUNT ON THE WHOLE BILL')}</Section>
      <Card gap={10}>
        <BillOff billPct={billPct} billOff={billOff} change={change} />
        <ExtraCharges
          charges={charges}
          trade={shop.trade}
          itemRates={rows.flatMap(({ product }, i) =>
            product ? [bill.views[i]?.rateBps ?? null] : [],
          )}
          hasTax={!bill.modes.billOfSupply}
          change={change}
        />
      </Card>
    </>
  )
}

type BillOffProps = Pick<SectionProps['draft'], 'billPct' | 'billOff'> &
  Pick<SectionProps, 'change'>

const BillOff = memo(function BillOff({ billPct, billOff, change }: BillOffProps) {
  return (
    <View style={styles.row}>
      <NumberBox
        label={tr('Percent off the whole bill')}
        before="−%"
        placeholder="0"
        value={billPct}
        onChange={(text) => change({ do: 'set', values: { billPct: text } })}
        state={stateOf(billPct, percentToBps)}
      />
      <NumberBox
        label={tr('Rupees off the whole bill')}
        before="−₹"
        placeholder="0"
        value={billOff}
        onChange={(text) => change({ do: 'set', values: { billOff: text } })}
        state={stateOf(billOff, rupeesToPaise)}
      />
    </View>
  )
})

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } })
