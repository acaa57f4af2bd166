import { hasCard } from '#/assistant/rules/cardOf'
import { coachSteps } from '#/assistant/rules/coachSteps'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import type { GuideTalk } from '../GuideTalk'
import { go, showStep } from './go'

/** The bill of a reply that sends one to a customer. */
const billToShare = ({ kind, prepared }: GuideReply): string | null =>
  kind === 'prepare' && prepared?.action === 'share' && prepared.what === 'bill'
    ? (prepared.invoice?.id ?? null)
    : null

/** Nothing more is to be done about it. */
const isDone = ({ kind, prepared, choices = [] }: GuideReply, steps: number): boolean =>
  (kind === 'prepare' && !(prepared && hasCard(prepared))) ||
  (kind === 'answer' && choices.length === 0) ||
  (kind === 'navigate' && steps === 0)

async function openBill(talk: GuideTalk, serverId: string, say: string): Promise<void> {
  const bill = await findLocalInvoice(serverId).catch(() => null)
  if (!bill) return
  const step = { screenId: 'invoicePreview', anchor: 'invoicePreview.whatsapp', say }
  go(talk, { name: 'invoicePreview', id: bill.id }, () =>
    talk.set({ coach: { steps: [step], index: 0, entryId: null } }),
  )
}

/** Whether the reply shows a way that this shop has. */
export const canLead = (talk: GuideTalk, reply: GuideReply): boolean =>
  billToShare(reply) !== null ||
  (reply.kind === 'navigate' && coachSteps(reply, talk.world.screens).length > 0)

/** Leads where the reply leads to. */
export function lead(talk: GuideTalk, reply: GuideReply, id: number): void {
  const bill = billToShare(reply)
  if (bill) void openBill(talk, bill, reply.say)
  else if (reply.kind === 'navigate') showStep(talk, coachSteps(reply, talk.world.screens), id)
}

/**
 * Right after a reply. Whoever is no longer looking at the guide stays where they are: the way waits in the
 * sheet.
 */
export function act(talk: GuideTalk, reply: GuideReply, id: number, isWaitedFor = true): void {
  const steps = coachSteps(reply, talk.world.screens)
  if (isDone(reply, steps.length)) talk.patch(id, { finished: true })
  if (isWaitedFor && talk.state.isOpen) lead(talk, reply, id)
}
