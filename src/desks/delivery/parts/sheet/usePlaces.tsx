import { type ReactNode, useContext, useRef, useState } from 'react'
import { type HostInstance, View } from 'react-native'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { ScrollAround } from '#/ui/surfaces/ScrollAround'

/** So many doors are drawn at once: with five hundred a slow phone takes a while for each tap. */
const AT_ONCE = 50

interface Places<Row> {
  shown: readonly Row[]
  /** Above the rows, and under them: the doors by their numbers. */
  above: ReactNode
  below: ReactNode
}

/** A long round, fifty doors at a time. */
export function usePlaces<Row>(rows: readonly Row[]): Places<Row> {
  const [chosen, setChosen] = useState(0)
  const around = useContext(ScrollAround)
  const top = useRef<HostInstance>(null)
  const pages = Math.ceil(rows.length / AT_ONCE)
  const page = Math.min(chosen, Math.max(0, pages - 1))
  if (pages <= 1) return { shown: rows, above: null, below: null }

  const label = (at: number): string =>
    `${at * AT_ONCE + 1}–${Math.min((at + 1) * AT_ONCE, rows.length)}`
  const goOn = () => {
    setChosen(page + 1)
    const scroll = around?.current
    const whole = scroll?.getInnerViewRef()
    top.current?.measureInWindow((_x, y) =>
      whole?.measureInWindow((_left, start) => scroll?.scrollTo({ y: y - start, animated: false })),
    )
  }
  return {
    shown: rows.slice(page * AT_ONCE, (page + 1) * AT_ONCE),
    above: (
      <View ref={top}>
        <Chips
          options={Array.from({ length: pages }, (_, at) => [String(at), label(at)] as const)}
          value={String(page)}
          onChange={(at) => setChosen(Number(at))}
        />
      </View>
    ),
    below: page < pages - 1 && <Btn kind="ghost" label={`${label(page + 1)} →`} onPress={goOn} />,
  }
}
