/*
 * Shows one stage of a unit's schedule with its share, amount, due day and tax facts, and the way
 * to its bill. A stage with an invoice opens it, one without can make it, and one billed before
 * the business began here has no button. Stages are billed in order: the caller says which is
 * next, and the others are disabled and name the one to bill first.
 */
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { billRealtyStage } from '../client'
import { percentOfBps } from '../rules/stages'
import { gstWord } from '../rules/unitWords'
import type { RealtyStage } from '../types'

/**
 * Stage and next are compared as objects, not by id, so next must come from the same list as
 * stage. A copy with equal fields would disable the button of the very stage that is due.
 */
interface StageCardProps {
  stage: RealtyStage
  /** The one to be billed first. */
  next: RealtyStage | undefined
}

/** One part of the price, with its bill. */
export function StageCard({ stage, next }: StageCardProps) {
  const openBill = useOpenBill()
  // The invoice id alone decides between opening and making a bill; an empty invoice number just
  // changes the button's label.
  const { id, label, shareBps, amountPaise, dueOn, overdue, gst, tdsPaise, invoiceId } = stage
  const { billedBefore } = stage
  // Parts that do not apply come out falsy and are filtered away before joining, so no stray dots
  // remain. A stage with no due day and no TDS shows just its GST words. The star after them
  // points to the review text printed below.
  const facts = [
    dueOn && trf('Due on {0}', fmtDay(dueOn)),
    dueOn && overdue && tr('overdue'),
    gst.review ? `${gstWord(gst)} *` : gstWord(gst),
    tdsPaise > 0 && trf('Buyer deducts TDS ({0})', formatPaise(tdsPaise)),
    billedBefore && tr('Billed before I began here'),
  ]
  return (
    <Card gap={4} label={label}>
      <KV strong label={`${label} · ${percentOfBps(shareBps)}%`} value={formatPaise(amountPaise)} />
      <Words tone={overdue ? 'warning' : 'plain'}>{facts.filter(Boolean).join(' · ')}</Words>
      {gst.review ? <Words tone="quiet">{`* ${tr(gst.review)}`}</Words> : null}
      {!invoiceId && !billedBefore && next && next !== stage && (
        <Words tone="quiet">
          {trf('Bill "{0}" first: stages are billed in their order.', next.label)}
        </Words>
      )}
      {!billedBefore && (
        <BtnRow>
          {invoiceId ? (
            <Btn
              flex={1}
              kind="ghost"
              label={stage.invoiceNumber || tr('Open the bill')}
              onPress={() => openBill(invoiceId)}
            />
          ) : (
            <BillButton
              item={{ id }}
              label={tr('Make the bill')}
              sends={`POST /realty/stages/${id}/bill`}
              make={(keyed) => billRealtyStage(id, keyed)}
              disabled={stage !== next}
            />
          )}
        </BtnRow>
      )}
    </Card>
  )
}
