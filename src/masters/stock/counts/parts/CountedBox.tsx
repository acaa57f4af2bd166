import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { isBeingTyped } from '../rules/countTexts'

interface CountedBoxProps {
  name: string
  quantity: string | null
  onType: (quantity: string | null) => void
  narrow?: boolean
}

/** Where the found quantity is typed. What is no part of a quantity does not get in. */
export function CountedBox({ name, quantity, onType, narrow = false }: CountedBoxProps) {
  return (
    <Input
      placeholder={narrow ? '' : tr('Counted')}
      name=""
      aria-label={trf('Counted {0}', name)}
      keyboardType="decimal-pad"
      textAlign="right"
      value={quantity ?? ''}
      onChangeText={(text) => {
        if (isBeingTyped(text)) onType(text || null)
      }}
      style={narrow ? styles.narrow : styles.box}
    />
  )
}

const styles = StyleSheet.create({ box: { width: 96 }, narrow: { width: 64 } })
