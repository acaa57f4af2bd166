/*
 * Draws a note that counts the sales of earlier days still without a bill, with a pressable phrase
 * that calls onShow. A count of 1 gets its own sentence, and a missing oldest day becomes a dash.
 */
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { fonts } from '#/ui/theme/theme'
import type { MandiSummary } from '#/desks/mandi/types/bills'

interface EarlierSalesProps {
  /**
   * A count of 0 is not filtered out here and would be put into words like any other.
   */
  unbilled: MandiSummary['unbilled']
  onShow: () => void
}

/** Sales that nobody has billed on their own day are easily forgotten. */
export const EarlierSales = ({
  unbilled: { earlierSales, oldestDay },
  onShow,
}: EarlierSalesProps) => (
  <Note>
    {earlierSales === 1
      ? trf('1 sale of {0} is not billed yet.', oldestDay ? fmtDay(oldestDay) : '—')
      : trf(
          '{0} sales of earlier days are not billed yet (oldest {1}).',
          earlierSales,
          oldestDay ? fmtDay(oldestDay) : '—',
        )}{' '}
    <Text role="button" onPress={onShow} style={styles.show}>
      {tr('Show them')}
    </Text>
  </Note>
)

const styles = StyleSheet.create({ show: { fontFamily: fonts.bold } })
