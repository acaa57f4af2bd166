import { createContext, type ReactNode, useContext, useState } from 'react'
import { View } from 'react-native'
import { useBackGuard } from '#/shell/backGuards'
import { FormTop } from '#/ui/form/FormTop'
import { Here, usePlace } from '#/ui/page/leaving'
import { useSeenFromTop } from '#/ui/surfaces/ScrollAround'
import { CloseForm } from './useDeed'
import { useVisitState } from './useVisitState'

/** How often another tab was chosen on this visit: what was open in one is closed by that. */
export const TabRound = createContext(0)

interface OverList<Open> {
  open: Open | null
  show: (next: Open) => void
  /** Back to the list, after a question where something is typed. */
  leave: () => void
  /** Goes around what is open. A form closes once it is saved; the page of a record stays. */
  around: (children: ReactNode, isForm?: boolean) => ReactNode
}

interface FromTopProps {
  isPressed: boolean
  children: ReactNode
}

const FromTop = ({ isPressed, children }: FromTopProps) => (
  <View ref={useSeenFromTop(isPressed)} collapsable={false}>
    {children}
  </View>
)

/**
 * One record in the place of its list, inside a page: the phone's button leads back to the list, too. It is
 * still open after a look at a bill.
 * @param name of what the list holds; one page may have several
 * @param first what is open at once, as the form of a write that was refused
 */
export function useOverList<Open>(name: string, first: Open | null = null): OverList<Open> {
  const round = useContext(TabRound)
  // What the route brought counts once.
  const [open, setOpen] = useVisitState<Open | null>(`${name} ${round}`, () =>
    round === 0 ? first : null,
  )
  // Whoever comes back from a bill finds the page where it was left.
  const [isPressed, setPressed] = useState(false)
  const place = usePlace()
  const close = () => setOpen(null)
  const leave = () => place.leave(close)
  useBackGuard(open !== null, leave)
  return {
    open,
    show: (next) => {
      setPressed(true)
      setOpen(next)
    },
    leave,
    around: (children, isForm = false) => (
      <Here value={place}>
        <CloseForm value={isForm ? close : null}>
          <FromTop isPressed={isPressed}>
            <FormTop>{children}</FormTop>
          </FromTop>
        </CloseForm>
      </Here>
    ),
  }
}
