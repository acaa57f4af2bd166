import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { OldItemsRegister } from '#/desks/vehicles/oldItems/parts/OldItemsRegister'
import { Board } from './rates/Board'

type Tab = 'board' | 'old'

/** The jeweller's desk. */
export function MetalRatesScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const [tab, setTab] = useState<Tab>('board')
  /** A form in which something was typed asks first, whichever way it is left. */
  const unlessAsked = (leave: () => void) => {
    if (!runBackGuards()) leave()
  }
  return (
    <DocFrame
      title={tr('Rate board')}
      sub={tr(
        "Today's rate a gram for each metal and purity. Every ornament on a bill is priced from it.",
      )}
      onBack={() => unlessAsked(onBack)}
      online={online}
    >
      <Chips<Tab>
        options={[
          ['board', tr("Today's rates")],
          ['old', tr('Old gold register')],
        ]}
        value={tab}
        onChange={(next) => unlessAsked(() => setTab(next))}
      />
      {tab === 'board' ? <Board online={online} /> : <OldItemsRegister metalOnly />}
    </DocFrame>
  )
}
