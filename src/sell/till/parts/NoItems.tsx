import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useArriving } from '#/store/useArriving'
import { useReadAgain } from '#/store/useReadAgain'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import { hubTools } from '../rules/hubTools'
import { useAtTheTill } from '../staff/atTheTill'

interface NoItemsProps {
  /** Said once all of the shop's items are here. */
  text: string
  /** For whoever may add what is missing here; all others are told where that is done. */
  onAdd?: (() => void) | undefined
}

/** Whether a manager's PIN gives this till what its cashier may not do. Its account may be the cashier's own. */
function useManagerAdds(): boolean {
  const [trade, sections] = [useTrade(), useSections()]
  const { myBoxes } = useMyBoxes()
  const isUnlocked = useAtTheTill() !== null
  return isUnlocked && hubTools(trade, sections, 'manager', false, myBoxes).includes('addItem')
}

/** Stands in an empty list of items. */
export function NoItems({ text, onAdd }: NoItemsProps) {
  const t = useTheme()
  const isArriving = useArriving('products')
  useReadAgain(!isArriving)
  const managerAdds = useManagerAdds()
  // By the name of the page there, which is "Products" in some trades.
  const page = tr(tradeWordsOf(useTrade()).items)
  const whole = [
    text,
    !onAdd && trf('You add items in Orvanta, under {0}.', page),
    !onAdd && managerAdds && tr('Or a manager signs in here with his PIN, and adds it.'),
  ]
  return (
    <View style={styles.box}>
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {isArriving ? tr('Getting your items…') : whole.filter(Boolean).join('\n')}
      </Text>
      {onAdd && !isArriving && <Btn label={tr('Add item')} onPress={onAdd} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 16, padding: 32 },
  text: { fontFamily: fonts.medium, fontSize: 15, lineHeight: 22, textAlign: 'center' },
})
