import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { useTheme } from '#/ui/theme/theme'
import { setAtTheTill, useLeftShop } from './atTheTill'
import { PinGate } from './PinGate'
import { useCounterStaff } from './useCounterStaff'

/** Lies over a bill that somebody left open at the till, until whoever comes back has typed a PIN. */
export function TillCover() {
  const shop = useLeftShop()
  return (
    shop && (
      <FullScreen atOnce onClose={() => {}}>
        <WhoIsThere shop={shop} />
      </FullScreen>
    )
  )
}

function WhoIsThere({ shop }: { shop: string }) {
  const t = useTheme()
  const { online } = useConnection()
  const { staff } = useCounterStaff(shop, online)
  if (!staff) return <View style={[styles.all, { backgroundColor: t.appBg }]} />
  return (
    <PinGate
      shop={shop}
      staff={staff}
      online={online}
      title={tr('Who is at the counter?')}
      onDone={setAtTheTill}
    />
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
