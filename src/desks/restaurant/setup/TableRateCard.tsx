/*
 * Shows the owner the rule that puts a whole table bill on the dish rate, and lets it be set aside
 * with a reason. The switch mirrors the business record, so it moves only after a save has gone
 * through and the record was loaded again. Turning it on clears the override at once, while
 * turning it off merely opens the form that asks why.
 */
import { useState } from 'react'
import { redLine } from '#/billing/ruleRefusal'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { DangerText } from '#/settings/business/parts/DangerText'
import { OverrideForm } from '#/settings/business/parts/OverrideForm'
import { ruleFactsOf } from '#/settings/business/rules/ruleFacts'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { OnlyOwner } from './OnlyOwner'
import { useShopRules } from './useShopRules'

export interface TableRateCardProps {
  online: boolean
}

const RULE = 'TABLE_GOODS_RATE'

/** Whether drinks on a table's bill take the rate of the meal. */
export function TableRateCard({ online }: TableRateCardProps) {
  const { business, mayChange, busy, save } = useShopRules()
  // Null keeps the reason form closed. Any string opens it, even an empty one, which is how the
  // switch opens a blank form.
  const [reason, setReason] = useState<string | null>(null)
  // Without GST no rate is chosen.
  const noGst = useNoGst()
  // Stays below the hooks, since they must run in the same order on every render. Nothing is drawn
  // until the business record is there.
  if (!business || noGst) return null
  // The override being present means the rule is off, so the switch shows the opposite of this
  // value.
  const isSetAside = ruleFactsOf(business).ruleOverrides.includes(RULE)
  // The form closes only when save returns true. After a failure the typed reason stays in place
  // for another try.
  const setAside = async (why: string) => {
    if (await save({ ruleOverride: { code: RULE, reason: why.trim() } })) setReason(null)
  }
  return (
    <Card gap={8}>
      <Body strong>{tr('Drinks and water on a table bill')}</Body>
      <Body>
        {tr(
          'A cold drink or a bottle of water served at a table is part of the restaurant service, so the whole table bill takes the dish rate. A bottle sold over the counter on its own is a separate sale.',
        )}
      </Body>
      <ToggleLine
        value={!isSetAside}
        disabled={!mayChange || !online || busy}
        onChange={(isOn) => (isOn ? void save({ clearRuleOverride: RULE }) : setReason(''))}
      >
        <Body strong>{tr('Bill every item on a table at the dish rate')}</Body>
      </ToggleLine>
      {isSetAside && <DangerText>{redLine(RULE, tr, trf)}</DangerText>}
      {!mayChange && <OnlyOwner />}
      {reason !== null && (
        <OverrideForm
          code={RULE}
          words={tr('Only the owner can do this. It is recorded and your CA is told.')}
          reason={reason}
          onReason={setReason}
          busy={busy}
          disabled={!online}
          onSave={() => void setAside(reason)}
          onCancel={() => setReason(null)}
        />
      )}
    </Card>
  )
}
