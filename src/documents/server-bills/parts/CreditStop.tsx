/*
 * Offers the ways past a credit stop: payment on the spot, or an owner's written reason. Each
 * button calls onIssue with its own term alone, so a reason that was typed is not sent along with
 * a payment. The chosen mode and the reason live here until then, and issuing itself is left to
 * the caller.
 */
import { useState } from 'react'
import { ADVANCE_SOURCES, type AdvanceSource } from '#/billing/advanceSources'
import { headerProblem } from '#/billing/headerProblem'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useMember } from '#/settings/business/useMember'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Words } from '#/ui/Words'
import type { IssueTerms } from '../client'

interface CreditStopProps {
  /**
   * Only shown on the button: onIssue is told how the customer pays, not how much.
   */
  unpaidPaise: number
  disabled: boolean
  onIssue: (terms: IssueTerms) => void
}

/** A cheque is a promise, too. */
const AT_ONCE = ADVANCE_SOURCES.filter(([source]) => source !== 'CHEQUE')

/** The shop lends this customer no more: they pay now, or the owner lets the bill through. */
export function CreditStop({ unpaidPaise, disabled, onIssue }: CreditStopProps) {
  const { isOwner } = useMember()
  const { prefOn } = useTradeView()
  // Modes that the shop's preferences switch off are left out, after cheques have already gone.
  const taken = AT_ONCE.filter(([source]) => isModeTaken(source, prefOn))
  const [paidBy, setPaidBy] = useState<AdvanceSource>('CASH')
  const [reason, setReason] = useState('')
  const creditOverrideReason = reason.trim()
  // Three spaces trim to an empty text and keep the owner's button disabled; a text that
  // headerProblem objects to does the same.
  const isReason = creditOverrideReason && !headerProblem({ creditOverrideReason })
  return (
    <Card gap={10}>
      <Words tone="danger" alert>
        {tr('This customer is over the credit limit or has overdue bills.')}
      </Words>
      <Chips
        options={taken.map(([source, label]) => [source, tr(label)] as const)}
        value={paidBy}
        onChange={setPaidBy}
      />
      <Btn
        label={trf('Take {0} and issue it', formatPaise(unpaidPaise))}
        disabled={disabled}
        onPress={() => onIssue({ paidBy })}
      />
      {isOwner && (
        <>
          <Input
            placeholder={tr('Why? (kept on the bill)')}
            maxLength={240}
            value={reason}
            onChangeText={setReason}
          />
          <Btn
            kind="ghost"
            label={tr('Bill anyway')}
            disabled={disabled || !isReason}
            onPress={() => onIssue({ creditOverrideReason })}
          />
        </>
      )}
    </Card>
  )
}
