import { indiaDay } from '#/billing/indiaDay'
import { creditNoteDeadline, creditNotePastDeadline, filedDayFor } from '#/billing/lawDays'
import { trf } from '#/i18n/tr'
import { useRuleFacts } from '#/settings/business/useRuleFacts'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'

interface DeadlineNoteProps {
  invoiceDate: string | null | undefined
  /** The day of the credit note. */
  day: string
}

/** Says when a credit note comes too late to lower the tax. It hinders nothing. */
export function DeadlineNote({ invoiceDate, day }: DeadlineNoteProps) {
  const facts = useRuleFacts()
  if (!invoiceDate) return null
  const billDay = indiaDay(invoiceDate)
  const filedDay = filedDayFor(facts?.annualReturnFiled, billDay)
  if (!creditNotePastDeadline(billDay, day, filedDay)) return null
  return (
    <Note>
      {trf(
        'Credit notes for this bill can reduce its tax only up to {0}. After that the tax stays and the amount is only a refund to your customer. Ask your CA.',
        fmtDay(creditNoteDeadline(billDay, filedDay)),
      )}
    </Note>
  )
}
