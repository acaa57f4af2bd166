import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react'
// oxlint-disable-next-line eslint/no-restricted-imports -- the one that all others are made of
import { Modal, Platform } from 'react-native'
import { onBackPress } from '#/platform/back'

/** Whether the caller lies behind the lock: built, but neither seen nor touched. */
export const BehindLock = createContext(false)

interface OverProps {
  visible?: boolean
  /** How it comes; what covers the whole screen hides what is under it. */
  comes?: 'fade' | 'slide' | 'atOnce'
  isWhole?: boolean
  /** Called by the phone's back button. */
  onClose: () => void
  children: ReactNode
}

/**
 * Whatever lies over a screen. When the phone locks, what is open stays as it is under the lock, and what would
 * open there waits for the PIN: a later window lies over all others.
 */
export function Over({
  visible = true,
  comes = 'fade',
  isWhole = false,
  onClose,
  children,
}: OverProps) {
  const isBehind = useContext(BehindLock)
  const [wasShown, setShown] = useState(false)
  const isShown = visible && (wasShown || !isBehind)
  if (isShown !== wasShown) setShown(isShown)
  const close = useEffectEvent(onClose)
  // A phone's window is asked by itself; in a browser the press would leave the screen under it.
  useEffect(() => {
    if (!isShown || Platform.OS !== 'web') return
    return onBackPress(() => {
      close()
      return true
    })
  }, [isShown])
  return (
    <Modal
      visible={isShown}
      transparent={!isWhole}
      // The browser's would keep what is closed in the page until its animation ends.
      animationType={comes === 'atOnce' || Platform.OS === 'web' ? 'none' : comes}
      onRequestClose={onClose}
      statusBarTranslucent
      navigationBarTranslucent
    >
      {children}
    </Modal>
  )
}
