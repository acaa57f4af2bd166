import { View } from 'react-native'
import {
  BOARD_METALS,
  BOARD_PURITIES,
  type BoardMetal,
  metalWord,
} from '../../../desks/jewellery/rules/rateRows'
import { tr } from '../../../i18n/tr'
import { Chips } from '../../../ui/doc/Chips'
import { Body } from '../../../ui/page/Body'

export interface OrnamentOf {
  metal: BoardMetal
  purity: string
}

interface OrnamentChipsProps {
  /** Null for what a jeweller sells besides. */
  value: OrnamentOf | null
  onChange: (value: OrnamentOf | null) => void
}

const USUAL: Readonly<Record<BoardMetal, string>> = { GOLD: '22K', SILVER: '925', PLATINUM: '950' }

/** What an ornament is made of, which is what its price of the day comes from. */
export function OrnamentChips({ value, onChange }: OrnamentChipsProps) {
  const metals = BOARD_METALS.map((metal) => [metal, tr(metalWord(metal))] as const)
  return (
    <View>
      <Chips<BoardMetal | ''>
        options={[...metals, ['', tr('Not an ornament')]]}
        value={value?.metal ?? ''}
        onChange={(metal) => onChange(metal === '' ? null : { metal, purity: USUAL[metal] })}
      />
      {value && (
        <>
          <Chips
            options={BOARD_PURITIES[value.metal].map((purity) => [purity, purity] as const)}
            value={value.purity}
            onChange={(purity) => onChange({ ...value, purity })}
          />
          <Body dim>
            {tr('An ornament is billed by its weight at the rate of the day, not at this price.')}
          </Body>
        </>
      )}
    </View>
  )
}
