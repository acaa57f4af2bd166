import type { ComponentType } from 'react'
import { tr } from '#/i18n/tr'
import { sends } from '#/net/keep/paths'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { FormTop } from '#/ui/form/FormTop'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Here, usePlace } from '#/ui/page/leaving'
import { useDesk } from './Desk'
import { useHead } from './HeadNew'
import { TabRound } from './useOverList'
import { useVisitState } from './useVisitState'

/** One tab of a desk. */
export interface Panel {
  readonly key: string
  readonly label: string
  readonly Body: ComponentType
  /** What its forms send, as far as that may wait for a connection: what is refused opens this tab. */
  readonly writes?: readonly string[]
}

/** What `deskOf` is told of a desk of tabs. */
export const writesOf = (panels: readonly Panel[]): readonly string[] =>
  panels.flatMap(({ writes = [] }) => writes)

interface PanelsProps {
  title: string
  sub?: string
  panels: readonly Panel[]
  /** The tab that the route names. One that is not offered leads to the first. */
  tab?: string | undefined
  /** What whoever uses any of the tabs has to know. */
  note?: string
  /** What is told to wait while the phone is offline, where that is not the title. */
  what?: string
}

/** A desk of tabs. Typed text does not go with another tab, nor with the way back, without a question. */
export function Panels({ title, sub, note, panels, tab, what = title }: PanelsProps) {
  const { online } = useConnection()
  const { back, again } = useDesk()
  const place = usePlace()
  const head = useHead()
  const refused = again && panels.find((one) => one.writes?.some((it) => sends(it, again.write)))
  const [key, setKey] = useVisitState('tab', () => refused?.key ?? tab)
  const [round, setRound] = useVisitState('tab round', () => 0)
  const shown = panels.find((one) => one.key === key) ?? panels[0]
  // A record that is open inside a tab is closed first, as by the phone's button.
  const goBack = () => {
    if (!runBackGuards()) back()
  }
  return (
    <DocFrame
      title={title}
      sub={sub}
      onBack={goBack}
      online={online}
      action={head.action}
      actionOffline
    >
      <ChipStrip
        label={title}
        items={panels.map((one) => ({ key: one.key, label: tr(one.label) }))}
        value={shown?.key ?? ''}
        onChange={(next) => {
          if (next === shown?.key) return
          place.leave(() => {
            setKey(next)
            setRound(round + 1)
          })
        }}
      />
      {note !== undefined && <Note>{note}</Note>}
      {/* Of a tab whose forms need the server nothing is promised. */}
      <KeptNote what={what} online={online || !shown?.writes?.length} />
      <TabRound value={round}>
        <Here value={place}>
          <FormTop key={shown?.key}>{head.inHead(shown && <shown.Body />)}</FormTop>
        </Here>
      </TabRound>
    </DocFrame>
  )
}
