/*
 * Lists the agents with their rates, and lets the shop add, edit or remove one. Pressing a row
 * opens a menu for that agent, from which the edit sheet or the removal follows; the add button
 * goes straight to an empty sheet. One state value, `open`, says which of these is showing.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Lines } from '#/desks/kit/Lines'
import { Menu } from '#/desks/kit/Menu'
import { tr } from '#/i18n/tr'
import { pct } from '#/settings/business/rules/percent'
import { Btn } from '#/ui/doc/Btn'
import { useLoad } from '#/ui/page/useLoad'
import { deleteGarmentAgent, listGarmentAgents } from '../client'
import type { GarmentAgent } from '../types'
import { AgentSheet } from './AgentSheet'

/**
 * Menu and sheet share one value, so they cannot both be open: choosing Edit replaces the menu. A
 * null agent in the sheet means a new one, while the menu needs an agent.
 */
type Open = { sheet: 'menu'; agent: GarmentAgent } | { sheet: 'edit'; agent: GarmentAgent | null }

/** Who earns on bills that name him, and how much. */
export function AgentList() {
  // Besides the rows, this reply carries the default rate that a new agent's sheet starts with;
  // without a reply that falls back to 0.
  const agents = useLoad(listGarmentAgents)
  const [open, setOpen] = useState<Open | null>(null)
  const close = () => setOpen(null)
  return (
    <>
      <Answer load={agents}>
        {({ items }) => (
          <>
            <Btn
              label={tr('+ Add an agent')}
              onPress={() => setOpen({ sheet: 'edit', agent: null })}
            />
            <View style={{ height: 12 }} />
            <Lines
              items={items}
              none={tr('No agents yet. Type the same name in the Agent / broker box on a bill.')}
              lineOf={(agent) => ({
                title: agent.name,
                sub: agent.phone ?? undefined,
                right: pct(agent.rateBps),
                onPress: () => setOpen({ sheet: 'menu', agent }),
              })}
            />
          </>
        )}
      </Answer>
      {open?.sheet === 'menu' && (
        <Menu title={open.agent.name} onClose={close}>
          <Btn label={tr('Edit')} onPress={() => setOpen({ sheet: 'edit', agent: open.agent })} />
          <DeedButton
            kind="danger"
            label={tr('Remove')}
            title={open.agent.name}
            asks={tr('Remove this agent? His old bills stay.')}
            sends={`DELETE /garments/wholesale/agents/${open.agent.id}`}
            doing={tr('change the agent list')}
            send={(keyed) => deleteGarmentAgent(open.agent.id, keyed)}
          />
        </Menu>
      )}
      {open?.sheet === 'edit' && (
        <AgentSheet
          agent={open.agent}
          startBps={agents.data?.defaultRateBps ?? 0}
          onClose={close}
        />
      )}
    </>
  )
}
