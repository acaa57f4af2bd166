import { Modal, ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KeyboardPad } from '../../../ui/surfaces/KeyboardPad'
import { useTheme } from '../../../ui/theme/theme'
import { RxSheet } from '../../bill/pickers/pieces/RxSheet'
import { EMPTY_RX } from '../../till/rules/prescription'
import type { Sale } from './useSale'

/** Who the medicines of this sale are for. */
export function RxPage({ sale, onClose }: { sale: Sale; onClose: () => void }) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  return (
    <Modal
      visible
      animationType="slide"
      onRequestClose={onClose}
      statusBarTranslucent
      navigationBarTranslucent
    >
      <KeyboardPad style={{ backgroundColor: t.appBg }}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.page,
            { paddingTop: safe.top + 16, paddingBottom: safe.bottom + 16 },
          ]}
        >
          <RxSheet
            rx={sale.cart.rx ?? EMPTY_RX}
            problem={sale.rxProblem}
            onChange={(rx) => sale.change((cart) => ({ ...cart, rx }))}
            onClose={onClose}
          />
        </ScrollView>
      </KeyboardPad>
    </Modal>
  )
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 16 },
})
