import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CounterScanButton } from '#/sell/till/scan/CounterScanButton'
import { SearchRow } from '#/sell/till/parts/SearchRow'
import { LastSaleNews } from './LastSaleNews'
import { RefusedBills } from './RefusedBills'
import { SaleNotice } from './SaleNotice'
import type { ItemSearch } from './useItemSearch'

export interface SearchHeadProps {
  search: ItemSearch
  /** What the cashier has to know of the last item. */
  notice: string | null
  /** What stays in sight; a tablet has it over the bill. */
  reminders: ReactNode
  isPhone: boolean
  preview: boolean
  /** False for a code that no item has. */
  onEnter: (text: string) => boolean
  /** Where the camera can scan. */
  onScan: (() => void) | undefined
  onOpenBill: ((invoiceId: string) => void) | undefined
}

/** The search of the sale screen, and what came of it. */
export function SearchHead({
  search,
  notice,
  reminders,
  isPhone,
  preview,
  ...on
}: SearchHeadProps) {
  const { onEnter, onScan, onOpenBill } = on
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
      {reminders}
      {notice && <SaleNotice text={notice} />}
    </>
  )
}

const styles = StyleSheet.create({ search: { flexDirection: 'row', gap: 10 } })
