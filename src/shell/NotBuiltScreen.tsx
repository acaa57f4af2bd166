import { StyleSheet, View } from 'react-native'
import { tr } from '../i18n/tr'
import { Btn } from '../ui/compact/Btn'
import { StatePanel } from '../ui/compact/StatePanel'
import { Page } from '../ui/page/Page'
import { Backdrop } from '../ui/surfaces/Backdrop'

interface NotBuiltScreenProps {
  /** None above the bottom bar. */
  onBack?: () => void
  onBill?: (() => void) | undefined
}

/** Stands where a screen is still to come, with a way on for who came here to sell. */
export function NotBuiltScreen({ onBack, onBill }: NotBuiltScreenProps) {
  const panel = (
    <StatePanel
      title={tr('This screen is not there yet.')}
      body={tr('It comes with a later version.')}
      action={onBill && <Btn label={tr('New Invoice')} onPress={onBill} />}
    />
  )
  if (onBack) return <Page onBack={onBack}>{panel}</Page>
  return (
    <View style={styles.tab}>
      <Backdrop />
      {panel}
    </View>
  )
}

const styles = StyleSheet.create({ tab: { flex: 1, padding: 16 } })
