import { StyleSheet, View } from 'react-native'
import { tr } from '../i18n/tr'
import { StatePanel } from '../ui/compact/StatePanel'
import { Page } from '../ui/page/Page'
import { Backdrop } from '../ui/surfaces/Backdrop'

/** Stands where a screen is still to come; above the bottom bar it needs no way back. */
export function NotBuiltScreen({ onBack }: { onBack?: () => void }) {
  const panel = (
    <StatePanel
      title={tr('This screen is not there yet.')}
      body={tr('It comes with a later version.')}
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
