import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { CloseForm } from './useDeed'

interface MenuProps {
  /** The row that it is for. */
  title: string
  onClose: () => void
  /** `Btn`s that lead on, and `DeedButton`s, after which it closes. */
  children: ReactNode
}

/** What can be done with a row of a list: a system's dialog has room for three buttons. */
export const Menu = ({ title, onClose, children }: MenuProps) => (
  <Sheet visible title={title} onClose={onClose}>
    <CloseForm value={onClose}>
      <View style={{ gap: 10 }}>
        {children}
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} />
      </View>
    </CloseForm>
  </Sheet>
)
