/*
 * Opens the prescription form on a full screen and ties it to the sale's cart. There is no draft:
 * each change is written to the cart at once, so closing has nothing to save and undoes nothing.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { useTheme } from '#/ui/theme/theme'
import { RxSheet } from '#/sell/bill/pickers/pieces/RxSheet'
import { EMPTY_RX } from '#/sell/till/rules/prescription'
import type { Sale } from './useSale'

/** Who the medicines of this sale are for. */
export function RxPage({ sale, onClose }: { sale: Sale; onClose: () => void }) {
  const t = useTheme()
  // The insets are added to the padding, so with 44 at the top the form starts at 60.
  const safe = useSafeAreaInsets()
  // The change is made from the current cart and replaces only rx, so lines and customer stay as
  // they are.
  return (
    <FullScreen onClose={onClose}>
      <KeyboardPad style={{ backgroundColor: t.appBg }}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.page,
            { paddingTop: safe.top + 16, paddingBottom: safe.bottom + 16 },
          ]}
        >
          <RxSheet
            rx={sale.bill.cart.rx ?? EMPTY_RX}
            problem={sale.bill.rxProblem}
            onChange={(rx) => sale.bill.change((cart) => ({ ...cart, rx }))}
            onClose={onClose}
          />
        </ScrollView>
      </KeyboardPad>
    </FullScreen>
  )
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 16 },
})
