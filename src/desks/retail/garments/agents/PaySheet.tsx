/*
 * Joins the shared commission payment form to garment agents: what the form reports as paid is
 * merged with the agent's id and posted through payGarmentAgent, with the form's key passed along
 * unchanged.
 */
import { PayCommission } from '#/desks/kit/PayCommission'
import { tr } from '#/i18n/tr'
import { payGarmentAgent } from '../client'

interface PaySheetProps {
  agentId: string
  name: string
  duePaise: number
  onClose: () => void
}

export const PaySheet = ({ agentId, name, duePaise, onClose }: PaySheetProps) => (
  <PayCommission
    record={agentId}
    name={name}
    duePaise={duePaise}
    sends="POST /garments/wholesale/agents/pay"
    pay={(paid, keyed) => payGarmentAgent({ agentId, ...paid }, keyed)}
    note={tr(
      'It is written down as an expense: Agent commission. If your agent is GST-registered and gives you a bill, enter that bill in Purchases instead.',
    )}
    onClose={onClose}
  />
)
