/*
 * Shows the free quantities received in a chosen period and offers the same period as a file.
 * usePeriod supplies the range, the key that stands for it in the load, and the picker drawn
 * inside the filters. The loaded rows go through lineOf, which turns the cells shared with the
 * register rules into a title, a line below it and the free quantity.
 */
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import type { LineProps } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { exportFreeGoods, getFreeGoods } from '#/desks/retail/pharmacy/client'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { there } from '#/desks/retail/pharmacy/parts/there'
import { freeGoodsCells } from '#/desks/retail/pharmacy/rules/registerCells'
import type { FreeGoodsRow } from '#/desks/retail/pharmacy/rules/registerRows'

/** What distributors gave for nothing. */
export function FreeGoods() {
  const { range, key, chosen, picker } = usePeriod()
  // Without a range there is no function to hand over, so nothing is asked for. The key, not the
  // range object, decides when to load again.
  const load = useLoad(range && (() => getFreeGoods(range)), [key])
  return (
    <>
      <Filters
        chosen={[chosen]}
        file={{
          name: 'free-goods',
          disabled: !range,
          // The empty object satisfies the type when range is missing; the file is marked disabled
          // in that case.
          get: (format) => exportFreeGoods(range ?? {}, format),
        }}
      >
        {picker}
      </Filters>
      <Body dim style={styles.about}>
        {tr(
          'The free quantity each distributor gave on the purchase bills of the period, with the scheme it came under.',
        )}
      </Body>
      <Answer load={load}>
        {({ items }) => (
          <Lines
            title={tr('Free goods received')}
            none={tr('No free goods came in during this period.')}
            items={items}
            lineOf={lineOf}
          />
        )}
      </Answer>
    </>
  )
}

function lineOf(row: FreeGoodsRow): LineProps {
  // The cells are taken by position, with the third skipped, so a change of order in
  // freeGoodsCells has to be followed here.
  const [distributor, medicine, , bought, free, bills, scheme] = freeGoodsCells(row)
  return {
    title: `${medicine} · ${distributor}`,
    sub: dotted([`${tr('Bought')} ${bought}`, there(scheme), `${tr('Bills')}: ${bills}`]),
    right: `${tr('Free')} ${free}`,
  }
}

const styles = StyleSheet.create({ about: { marginBottom: 14 } })
