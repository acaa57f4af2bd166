import { Err } from '#/desks/kit/Err'
import { Line } from '#/desks/kit/Line'
import { useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { useConnection } from '#/store/useConnection'
import { confirm } from '#/ui/doc/confirm'

interface RemoveLineProps {
  first: boolean
  title: string
  sub?: string
  /** What is asked, and what follows from it. */
  asks: string
  note: string
  sends: `DELETE /staff/${string}`
  send: (keyed: Keyed) => Promise<unknown>
}

/** A line that is taken off its list with a press, after a question. */
export function RemoveLine({ asks, note, sends, send, ...line }: RemoveLineProps) {
  const { online } = useConnection()
  const { busy, problem, run, mayDo } = useDeed({ sends, doing: tr('change staff commission') })
  const remove = () => void run(send)
  return (
    <>
      <Line
        {...line}
        right={!mayDo ? undefined : busy ? tr('Working…') : tr('Remove')}
        onPress={
          online && mayDo && !busy
            ? () => confirm(asks, note, tr('Remove'), remove, true)
            : undefined
        }
      />
      <Err text={problem} />
    </>
  )
}
