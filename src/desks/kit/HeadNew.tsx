import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { tr } from '#/i18n/tr'
import { ScrollAround } from '#/ui/surfaces/ScrollAround'

interface NewButton {
  owner: object
  isOpen: boolean
  press: () => void
}

interface Head {
  owner: object | undefined
  take: (button: NewButton) => void
  leave: (owner: object) => void
}

const Head = createContext<Head | null>(null)

/** The place at the top right of a desk of tabs, where the list of the open tab begins a new record. */
export function useHead(): {
  action: { label: string; isWay: boolean; onPress: () => void } | undefined
  inHead: (tab: ReactNode) => ReactNode
} {
  const [button, setButton] = useState<NewButton>()
  // Of two lists in one tab the first has it.
  const take = useCallback(
    (next: NewButton) => setButton((now) => (now && now.owner !== next.owner ? now : next)),
    [],
  )
  const leave = useCallback(
    (owner: object) => setButton((now) => (now?.owner === owner ? undefined : now)),
    [],
  )
  const owner = button?.owner
  const head = useMemo(() => ({ owner, take, leave }), [owner, take, leave])
  return {
    action: button && {
      label: button.isOpen ? tr('Close') : tr('New'),
      isWay: button.isOpen,
      onPress: button.press,
    },
    inHead: (tab) => <Head value={head}>{tab}</Head>,
  }
}

/** Whether a list's button for a new record stands at the top right. Elsewhere the list has its own. */
export function useNewInHead(isOffered: boolean, isOpen: boolean, toggle: () => void): boolean {
  const head = useContext(Head)
  const around = useContext(ScrollAround)
  const [owner] = useState(() => ({}))
  const latest = useRef(toggle)
  useLayoutEffect(() => {
    latest.current = toggle
  })
  const { take, leave } = head ?? {}
  useLayoutEffect(() => {
    if (!isOffered) return
    take?.({
      owner,
      isOpen,
      press: () => {
        // The form unfolds above the list, which may have been scrolled.
        around?.current?.scrollTo({ y: 0, animated: false })
        latest.current()
      },
    })
  }, [take, owner, isOffered, isOpen, around])
  useLayoutEffect(() => (isOffered ? () => leave?.(owner) : undefined), [leave, owner, isOffered])
  return head !== null && head.owner === owner
}
