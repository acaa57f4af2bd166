import { z } from 'zod'
import type { LineDraft, LineDraftBody } from '#/books/banking/client'
import type { Answer, LineReading, SettlingKind } from '#/books/banking/rules/lineReading'
import { text } from '../../frame/input'

/**
 * Phones get new code at different times. Those with older code know a field for each kind of reading, and send another
 * one back. Without these they would save a paid debt, or a cheque that bounced, as a new cost.
 */
function olderFields(reading: LineReading): object {
  switch (reading.kind) {
    case 'cards':
      return { cards: reading }
    case 'bounced':
      return { bounced: { ...reading, id: reading.chequeId } }
    case 'failed':
      return { bounced: { ...reading, id: reading.wentLineId, chequeNumber: reading.reference } }
    case 'loan':
      return { loan: { ...reading, id: reading.loanId } }
    case 'debts':
      return { owed: reading }
    case 'refund':
      return { owing: { ...reading, to: reading.from } }
    case 'cash':
      return { isOwnCash: true }
    default:
      return {}
  }
}

export const toldToOlder = (draft: LineDraft): LineDraft => ({
  ...draft,
  ...olderFields(draft.reading),
})

export const party = z.object({ contactId: z.string().nullable(), name: text(200) })

export const olderAnswers = z.object({
  chequeId: z.string().optional(),
  isOfCards: z.boolean().optional(),
  loanId: z.string().optional(),
  owedTo: party.optional(),
  owedBy: party.optional(),
})

type OlderBody = LineDraftBody & z.infer<typeof olderAnswers>

function olderAnswer(said: OlderBody): Answer<SettlingKind> | undefined {
  const { kind, chequeId, isOfCards, loanId, owedTo, owedBy } = said
  if (chequeId) {
    return kind === 'receipt'
      ? { kind: 'failed', wentLineId: chequeId }
      : { kind: 'bounced', chequeId }
  }
  if (isOfCards) return { kind: 'cards' }
  if (loanId) return { kind: 'loan', loanId }
  if (owedTo) return { kind: 'debts', to: owedTo }
  return owedBy && { kind: 'refund', from: owedBy }
}

export function saidByOlder(said: OlderBody): LineDraftBody {
  const settles = said.settles ?? olderAnswer(said)
  return settles ? { ...said, settles } : said
}
