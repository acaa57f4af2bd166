/*
 * Shows sales grouped by one attribute over a chosen period, and offers the same grouping as a
 * file. The chips set the attribute and usePeriod supplies the range; list and file both read
 * these two, so they cover the same selection. A change of either loads the list again.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trc, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { type Attribute, ATTRIBUTE_NOTE, ATTRIBUTES, NO_VALUE } from '../rules/attributes'
import { exportSalesByAttribute, getSalesByAttribute } from './client'

/** What was sold of each brand, season and the like. */
export function ByAttribute() {
  const [by, setBy] = useState<Attribute>('brand')
  const { range, key, chosen, picker } = usePeriod()
  // `find` may come back with nothing as far as the types know, which is why the label and the
  // heading below each allow for a missing entry.
  const shown = ATTRIBUTES.find((one) => one.key === by)
  // A null range hands useLoad null in place of a fetch function. The reload hangs on the
  // attribute and the period's key, not on the range object.
  const sales = useLoad(range && (() => getSalesByAttribute(by, range)), [by, key])
  return (
    <>
      <Filters
        chosen={[shown && trc('clothes', shown.label), chosen]}
        file={{
          name: `sales-by-${by}`,
          disabled: range === null,
          // The empty range stands in only while `range` is null, which is also when the file is
          // disabled.
          get: (format) => exportSalesByAttribute(by, range ?? {}, format),
        }}
      >
        <Chips<Attribute>
          options={ATTRIBUTES.map((one) => [one.key, trc('clothes', one.label)])}
          value={by}
          onChange={setBy}
        />
        {picker}
      </Filters>
      <Section>{tr(shown?.heading ?? '')}</Section>
      <Answer load={sales}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No sales in this period.')}
            lineOf={({ value, quantity, returnedPaise, salesPaise }) => ({
              title: value === NO_VALUE ? tr('Not set') : value,
              sub: dotted([
                trf('{0} sold', quantity),
                returnedPaise !== 0 && trf('{0} returned', formatPaise(returnedPaise)),
              ]),
              right: formatPaise(salesPaise),
            })}
          >
            <Body dim>{tr(ATTRIBUTE_NOTE)}</Body>
          </Lines>
        )}
      </Answer>
    </>
  )
}
