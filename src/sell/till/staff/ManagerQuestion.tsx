import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { useTheme } from '#/ui/theme/theme'
import { answerQuestion, useQuestion } from './askManager'
import { shopOfTill, useLeftShop } from './atTheTill'
import { PinGate } from './PinGate'
import { useCounterStaff } from './useCounterStaff'

/** Over any screen of the till: a manager's PIN lets through what the person there may not do alone. */
export function ManagerQuestion() {
  const question = useQuestion()
  const left = useLeftShop()
  // Whoever asked has left, and the next one has to say who they are.
  useEffect(() => {
    if (left) answerQuestion(null)
  }, [left])
  const shop = shopOfTill()
  if (!question || !shop) return null
  return (
    <FullScreen atOnce onClose={() => answerQuestion(null)}>
      <Gate {...question} shop={shop} />
    </FullScreen>
  )
}

type GateProps = Pick<NonNullable<ReturnType<typeof useQuestion>>, 'action' | 'about'>

function Gate({ action, about, shop }: GateProps & { shop: string }) {
  const { online } = useConnection()
  const { staff, isUnknown } = useCounterStaff(shop, online)
  const { appBg } = useTheme()
  // The only manager is chosen as the question opens.
  if (!staff && !isUnknown) return <View style={[styles.all, { backgroundColor: appBg }]} />
  return (
    <PinGate
      shop={shop}
      staff={staff ?? []}
      approve={action}
      online={online}
      title={tr('A manager’s PIN is needed for this')}
      about={about}
      onDone={answerQuestion}
      onCancel={() => answerQuestion(null)}
    />
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
