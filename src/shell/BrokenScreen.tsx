import { StyleSheet, View } from 'react-native'
import { FullScreenText } from '../app/FullScreenText'
import { useSignOut } from '../auth/session/useSignOut'
import { tr } from '../i18n/tr'
import { useAgain } from '../ui/Boundary'
import { Btn } from '../ui/compact/Btn'
import { Header } from '../ui/compact/Header'

interface BrokenScreenProps {
  /** Missing where nothing lies below: then the person can still sign out. */
  onBack?: (() => void) | undefined
}

/** In the place of a screen that broke. */
export function BrokenScreen({ onBack }: BrokenScreenProps) {
  const again = useAgain()
  const signOut = useSignOut()
  return (
    <View style={styles.page}>
      {onBack && <Header title="" onBack={onBack} />}
      <FullScreenText text={tr('Something went wrong on our side. Your data is safe.')}>
        <Btn label={tr('Start again')} onPress={again} />
        {!onBack && <Btn kind="ghost" label={tr('Sign out')} onPress={() => void signOut()} />}
      </FullScreenText>
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
