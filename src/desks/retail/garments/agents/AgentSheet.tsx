/*
 * The sheet for adding or changing an agent. Whether `agent` is null decides the title, the
 * request and the starting values alike.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { saveGarmentAgent } from '../client'
import type { GarmentAgent } from '../types'
import { AGENT } from './boxes'

interface AgentSheetProps {
  /** Null for a new one. */
  agent: GarmentAgent | null
  /** What a new one earns, where nobody says otherwise. */
  startBps: number
  onClose: () => void
}

/**
 * Keeps `onClose` for the frame and passes the rest on, so the form does not know how it is
 * closed.
 */
export const AgentSheet = ({ onClose, ...whose }: AgentSheetProps) => (
  <FormSheet title={whose.agent ? tr('Edit agent') : tr('Add an agent')} onClose={onClose}>
    <AgentForm {...whose} />
  </FormSheet>
)

function AgentForm({ agent, startBps }: Omit<AgentSheetProps, 'onClose'>) {
  // A new agent starts with just the default rate filled in, an existing one with his whole
  // record.
  const form = useDeskForm({
    sends: agent ? `PUT /garments/wholesale/agents/${agent.id}` : 'POST /garments/wholesale/agents',
    record: agent?.id ?? 'new',
    fields: AGENT,
    start: agent ?? { rateBps: startBps },
    doing: tr('change the agent list'),
    // An empty phone is left out of the body, not sent as empty text. A null id asks for a new
    // agent.
    send: (_, keyed, { name, phone, rateBps }) =>
      saveGarmentAgent(
        { name: name ?? '', ...(phone && { phone }), rateBps: rateBps ?? 0 },
        agent?.id ?? null,
        keyed,
      ),
    tell: () => tr('Agent list and rates'),
  })
  return (
    <>
      <Boxes of={form} names={['name', 'phone', 'rateBps']} />
      <Body dim>
        {tr('Bills are matched by the name typed in the Agent / broker box, in any case.')}
      </Body>
      <FormFoot form={form} />
    </>
  )
}
