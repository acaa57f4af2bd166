/*
 * Shows the shop-wide billing rules and saves each one the moment it is pressed. Round off has its
 * own store and its own card; the other rules come from the billing preferences, and a press sends
 * just the one that changed. Both kinds of save run through one useInstantSave, so they share a
 * busy flag and a problem text. The trade profile decides whether the MRP and stock rules are on
 * show.
 */
import { useState } from 'react'
import { saveRoundOff, useRoundOff } from '#/billing/roundOff'
import { tr, trk } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { saveBillingPrefs } from '#/settings/business/billingPrefs'
import type { BillingPrefs } from '#/settings/business/rules/billingPrefs'
import { creditLimitChoiceText } from '#/settings/business/rules/creditLimit'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useBusiness } from '#/settings/business/useBusiness'
import { useInstantSave } from './useInstantSave'

/**
 * Each pair holds the value that is saved and its label. The labels are marked with trk here and
 * translated with tr while drawing, so they follow the language in use then.
 */
const AT_THE_LIMIT = [
  ['WARN', trk('Warn me')],
  ['BLOCK', trk('Stop the bill (owner can allow)')],
] as const

/**
 * The same kind of pairs for stock. The first value is compared with negativeStockPolicy to mark
 * the active chip, so it must match the saved spelling exactly.
 */
const WITHOUT_STOCK = [
  ['ALLOW', trk('Allow')],
  ['WARN', trk('Warn me')],
  ['BLOCK', trk('Do not allow')],
] as const

/** How a bill is priced and what stops it, for every counter. */
export function BillingRulesSection({ online }: { online: boolean }) {
  const { ready, profile } = useTradeView()
  // Undefined means not loaded yet, and false is a real answer. The test below is therefore for
  // undefined, or a shop that does not round off would see loading rows for ever.
  const roundsOff = useRoundOff()
  const prefs = useBillingPrefs()
  const canEdit = runsBusiness(useBusiness())
  const { busy, problem, save } = useInstantSave()
  // A trade without MRP loses the switch only when the page is left: a slip is taken back here.
  const [hadMrp, setHadMrp] = useState(false)
  // Sets state while rendering, which React allows for a component's own state; the !hadMrp test
  // ends it after one extra pass. The flag never goes back to false here. When a trade without MRP
  // turns the switch off, the preference becomes false but the row stays, and it can be turned on
  // again.
  if (prefs?.priceIncludesTaxDefault && !hadMrp) setHadMrp(true)

  // The conditions are tested here too, because the chips below get no disabled prop and still
  // call this when pressed. A press while offline, without the right to edit or during another
  // save is dropped, not kept for later.
  const change = (changes: Partial<BillingPrefs>) => {
    if (online && canEdit && !busy) save(() => saveBillingPrefs(changes))
  }
  // The same three conditions as in change, turned round for the switches. A new condition belongs
  // in both places, or a switch would look usable and do nothing.
  const isOff = !online || !canEdit || busy
  // Until the profile is ready, the MRP and stock rules are both drawn; after that, each needs its
  // entry in profile.settings, or hadMrp in the case of MRP. The card of rules is left out as long
  // as there are no preferences to show.
  return (
    <>
      <Section>{tr('Billing rules')}</Section>
      <Body dim style={{ marginBottom: 10 }}>
        {tr('How a bill is priced and what stops it. Each switch saves as soon as you press it.')}
      </Body>
      <Card guide="printSettings.roundOff">
        {roundsOff === undefined ? (
          <LoadingRows rows={1} />
        ) : (
          <ToggleRow
            first
            label={tr('Round off invoice totals to the rupee')}
            sub={[
              tr(
                '₹778.80 becomes ₹779, ₹118.49 becomes ₹118 — 50 paise and above go up. The bill shows the difference as a Round off line. GST is never changed by it.',
              ),
              tr('A bill under 10 rupees is left as it is, so a one-tablet bill keeps its paise.'),
            ].join(' ')}
            value={roundsOff}
            disabled={!online || busy}
            onChange={(isOn) => save(() => saveRoundOff(isOn))}
          />
        )}
      </Card>
      {prefs && (
        <Card guide="printSettings.rules">
          <ToggleRow
            first
            label={tr('Fill in the last price each party paid for an item')}
            value={prefs.partyPriceMemoryEnabled}
            disabled={isOff}
            onChange={(partyPriceMemoryEnabled) => change({ partyPriceMemoryEnabled })}
          />
          {(!ready || hadMrp || profile.settings.includes('mrpColumn')) && (
            <ToggleRow
              label={tr(
                'Item prices already include GST (MRP billing), unless the item says otherwise',
              )}
              value={prefs.priceIncludesTaxDefault}
              disabled={isOff}
              onChange={(priceIncludesTaxDefault) => change({ priceIncludesTaxDefault })}
            />
          )}
          <ToggleRow
            label={tr("Stop staff from selling below an item's lowest price")}
            value={prefs.belowMinPriceBlockStaff}
            disabled={isOff}
            onChange={(belowMinPriceBlockStaff) => change({ belowMinPriceBlockStaff })}
          />
          <Body strong style={{ marginTop: 14 }}>
            {tr('When a party is over its credit limit or has overdue bills')}
          </Body>
          <Chips>
            {AT_THE_LIMIT.map(([action, label]) => (
              <Chip
                key={action}
                label={tr(label)}
                active={prefs.creditLimitAction === action}
                onPress={() => change({ creditLimitAction: action })}
              />
            ))}
          </Chips>
          <Body dim style={{ marginTop: 8 }}>
            {tr(creditLimitChoiceText(prefs.creditLimitAction))}
          </Body>
          {(!ready || profile.settings.includes('stockRule')) && (
            <>
              <Body strong style={{ marginTop: 14 }}>
                {tr('Selling an item with no stock left')}
              </Body>
              <Chips>
                {WITHOUT_STOCK.map(([policy, label]) => (
                  <Chip
                    key={policy}
                    label={tr(label)}
                    active={prefs.negativeStockPolicy === policy}
                    onPress={() => change({ negativeStockPolicy: policy })}
                  />
                ))}
              </Chips>
            </>
          )}
          {!canEdit && (
            <Body dim style={{ marginTop: 12 }}>
              {tr('Only the owner or an admin can change these.')}
            </Body>
          )}
        </Card>
      )}
      {!online && (
        <Note>
          {tr('This is a setting for your whole shop, so changing it needs a connection.')}
        </Note>
      )}
      {problem ? <Note tone="warning">{problem}</Note> : null}
    </>
  )
}
