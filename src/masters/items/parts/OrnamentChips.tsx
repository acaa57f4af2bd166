/*
 * Lets a jeweller set the metal and purity of an item, both kept among the trade fields of the
 * draft. The purity chips depend on the metal and show only once there is one.
 */
import { View } from 'react-native'
import {
  BOARD_METALS,
  BOARD_PURITIES,
  type BoardMetal,
  metalWord,
} from '#/desks/jewellery/rules/rateRows'
import { tr } from '#/i18n/tr'
import { withField } from '#/trade/rules/withField'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import type { ItemFormState } from '../form/useItemForm'

/**
 * The purity filled in when a metal is picked.
 */
const USUAL: Readonly<Record<BoardMetal, string>> = { GOLD: '22K', SILVER: '925', PLATINUM: '950' }

/** What an ornament is made of, which is what its price of the day comes from. */
export function OrnamentChips({ form: { draft, change } }: { form: ItemFormState }) {
  const { extras } = draft
  const fields = extras.tradeFields
  // Looked up among the known metals, so anything else in the field counts as none and selects
  // "Not an ornament".
  const metal = BOARD_METALS.find((one) => one === fields?.['metal'])
  const purity = String(fields?.['purity'] ?? '')
  // Writes one field on top of others. Picking a metal passes fields that already hold the new
  // purity, so both change together: from GOLD to SILVER the purity becomes 925. Two calls in a
  // row would both start from the old fields, and the second would drop the first.
  const set = (key: string, value: string, others = fields) =>
    change({ extras: { ...extras, tradeFields: withField(others, key, value) } })
  return (
    <View>
      <Chips<BoardMetal | ''>
        options={[
          ...BOARD_METALS.map((one) => [one, tr(metalWord(one))] as const),
          ['', tr('Not an ornament')],
        ]}
        value={metal ?? ''}
        onChange={(next) =>
          set('metal', next, withField(fields, 'purity', next === '' ? '' : USUAL[next]))
        }
      />
      {metal && (
        <>
          <Chips
            options={BOARD_PURITIES[metal].map((one) => [one, one] as const)}
            value={purity}
            onChange={(next) => set('purity', next)}
          />
          <Body dim>
            {tr('An ornament is billed by its weight at the rate of the day: it needs no price.')}
          </Body>
        </>
      )}
    </View>
  )
}
