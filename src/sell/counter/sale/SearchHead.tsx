import { StyleSheet, Text, View } from 'react-native'
import { fonts, themed } from '#/ui/theme/theme'
import { CounterScanButton } from '#/sell/till/scan/CounterScanButton'
import { SearchRow } from '#/sell/till/parts/SearchRow'
import { LastSaleNews } from './LastSaleNews'
import { RefusedBills } from './RefusedBills'
import type { ItemSearch } from './useItemSearch'

export interface SearchHeadProps {
  search: ItemSearch
  /** What the cashier has to know of the last item. */
  notice: string | null
  isPhone: boolean
  preview: boolean
  /** False for a code that no item has. */
  onEnter: (text: string) => boolean
  /** Where the camera can scan. */
  onScan: (() => void) | undefined
  onOpenBill: ((invoiceId: string) => void) | undefined
}

/** The search of the sale screen, and what came of it. */
export function SearchHead({ search, notice, isPhone, preview, ...on }: SearchHeadProps) {
  const { onEnter, onScan, onOpenBill } = on
  const styles = useStyles()
  return (
    <>
      <View style={styles.search}>
        <SearchRow
          ref={search.field}
          onSearch={search.setText}
          onEnter={onEnter}
          disabled={preview}
          onScan={isPhone ? onScan : undefined}
        />
        {!isPhone && !preview && onScan && <CounterScanButton onPress={onScan} />}
      </View>
      {!preview && <RefusedBills />}
      {!preview && <LastSaleNews onOpenBill={onOpenBill} />}
      {notice && (
        <View style={styles.notice} aria-live="polite">
          <Text style={styles.noticeText}>{notice}</Text>
        </View>
      )}
    </>
  )
}

const useStyles = themed((t) =>
  StyleSheet.create({
    search: { flexDirection: 'row', gap: 10 },
    notice: {
      borderWidth: 1,
      borderRadius: 12,
      paddingHorizontal: 14,
      paddingVertical: 10,
      backgroundColor: t.warningBg,
      borderColor: t.warning,
    },
    noticeText: {
      fontFamily: fonts.medium,
      fontSize: 14.5,
      lineHeight: 20,
      color: t.textPrimary,
    },
  }),
)
