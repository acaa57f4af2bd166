import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { leaveForms } from '#/ui/page/useAskedBack'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { useTheme } from '#/ui/theme/theme'
import { seesLess } from '../rules/roleCan'
import { setAtTheTill, useAtTheTill, useLeftShop } from './atTheTill'
import { PinGate } from './PinGate'
import { useCounterStaff } from './useCounterStaff'

interface TillCoverProps {
  /** Closes every screen but the first. */
  toStart: () => void
}

/** Lies over a bill that somebody left open at the till, until whoever comes back has typed a PIN. */
export function TillCover({ toStart }: TillCoverProps) {
  const shop = useLeftShop()
  return (
    shop && (
      <FullScreen atOnce onClose={() => {}}>
        <WhoIsThere shop={shop} toStart={toStart} />
      </FullScreen>
    )
  )
}

function WhoIsThere({ shop, toStart }: TillCoverProps & { shop: string }) {
  const t = useTheme()
  const { online } = useConnection()
  const { staff } = useCounterStaff(shop, online)
  const left = useAtTheTill()
  if (!staff) return <View style={[styles.all, { backgroundColor: t.appBg }]} />
  return (
    <PinGate
      shop={shop}
      staff={staff}
      online={online}
      title={tr('Who is at the counter?')}
      onDone={(person) => {
        setAtTheTill(person)
        // The bills and dues that a manager was looking at open for no cashier, who may still finish what was begun there.
        if (seesLess(person.posRole, left?.posRole)) leaveForms(toStart)
      }}
    />
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
