import { StyleSheet, View } from 'react-native'
import { tr } from '../../../../i18n/tr'
import { tradeWordsOf } from '../../../../trade/rules/tradeWordsFor'
import { useTrade } from '../../../../trade/useTrade'
import { Btn } from '../../../../ui/compact/Btn'
import { Header } from '../../../../ui/compact/Header'
import { OfflineBar } from '../../../../ui/compact/OfflineBar'
import { TextField } from '../../../../ui/signin/TextField'
import { Backdrop } from '../../../../ui/surfaces/Backdrop'
import { GlassTop } from '../../../../ui/surfaces/GlassTop'
import { OnGround } from '../../../../ui/surfaces/plate'
import { useTopInset } from '../../../../ui/surfaces/useTopInset'
import { useTheme } from '../../../../ui/theme/theme'
import { TagFilter } from '../../form/parts/TagFilter'
import { useCustomers } from '../useCustomers'
import { CustomerRows, type RowActions } from './CustomerRows'

interface CustomerListProps extends RowActions {
  onBack: () => void
  onOpenGroups: (() => void) | undefined
}

/** All parties of the shop, found by name, phone or GSTIN. */
export function CustomerList({ onBack, onOpenGroups, ...actions }: CustomerListProps) {
  const t = useTheme()
  const words = tradeWordsOf(useTrade())
  const [topHeight, onTopHeight] = useTopInset('customers')
  const found = useCustomers()
  const { search, setSearch, online } = found
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>
        <Header
          title={tr(words.customers)}
          onBack={onBack}
          right={
            <>
              {onOpenGroups && <Btn kind="ghost" label={tr('Groups')} onPress={onOpenGroups} />}
              {actions.onAdd && <Btn label={tr(words.partyAdd)} onPress={actions.onAdd} />}
            </>
          }
        />
        <OfflineBar online={online} />
        <View style={styles.top}>
          <TextField
            t={t}
            name=""
            placeholder={tr('Search name, phone or GSTIN')}
            value={search}
            onChangeText={setSearch}
            autoCorrect={false}
          />
          <TagFilter parties={found.customersHere} value={found.tag} onChange={found.setTag} />
        </View>
      </GlassTop>
      <OnGround value>
        <CustomerRows
          {...actions}
          rows={found.rows}
          isLoading={found.isLoading}
          online={online}
          error={found.error}
          onRetry={found.retry}
          isSearching={found.sought !== ''}
          topHeight={topHeight}
        />
      </OnGround>
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 }, top: { paddingHorizontal: 16 } })
