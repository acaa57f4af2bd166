import { useAuth } from '../auth/useAuth'
import { tr } from '../i18n/tr'
import { Btn } from '../ui/compact/Btn'
import { FullScreenText } from './FullScreenText'

/** A till belongs to a shop; making one is the full application's work. */
export function CounterNeedsShop() {
  const { signOut } = useAuth()
  return (
    <FullScreenText text={tr('Create your shop in Orvanta first.')}>
      <Btn kind="ghost" label={tr('Sign out')} onPress={() => void signOut()} />
    </FullScreenText>
  )
}
