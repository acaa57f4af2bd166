/*
 * Draws the sale screen from a draft configuration, so that a look can be judged while it is still
 * being edited. The draft, trade and sections go straight through to SellScreen in its preview
 * mode, while shop, store, staff and session are null and the callbacks do nothing. The wrapping
 * box, not the sale screen, keeps touches and screen readers out.
 */
import { StyleSheet, View } from 'react-native'
import { useTheme } from '#/ui/theme/theme'
import type { PosConfig } from '#/sell/till/rules/posConfig'
import { SellScreen } from '../sale/SellScreen'
import type { Sections, Trade } from '#/sell/till/rules/counterOffer'

interface LookPreviewProps {
  draft: PosConfig
  trade: Trade
  sections: Sections
}

const nothing = () => {}
/**
 * Answers no at once, so a caller that awaits the manager's approval goes on instead of hanging.
 */
const refuse = async () => false
const NO_MENU = { staff: '', status: '', items: [] }

/** The real sale screen with the shop's own items; it takes no touches. */
export function LookPreview({ draft, trade, sections }: LookPreviewProps) {
  const t = useTheme()
  return (
    <View
      style={[styles.box, { borderColor: t.inputBorder, backgroundColor: t.appBg }]}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    >
      <SellScreen
        preview
        config={draft}
        shop={null}
        trade={trade}
        sections={sections}
        storeId={null}
        staffId={null}
        sessionId={null}
        upi={null}
        shopName=""
        counterName=""
        menu={NO_MENU}
        askManager={refuse}
        onOpenDesk={nothing}
        onSaved={nothing}
        onRecord={nothing}
      />
    </View>
  )
}

/**
 * The screen is cut off at the fixed height, not scaled down to it.
 */
const styles = StyleSheet.create({
  box: {
    height: 380,
    borderWidth: 1,
    borderRadius: 16,
    overflow: 'hidden',
    marginTop: 12,
    pointerEvents: 'none',
  },
})
