/*
 * Draws the GST rate of an item: the chips, the notes that its code calls for, the code's question
 * and the offer of a second item. It reads `gst`, which `gstOfDraft` works out from the draft, so
 * a tap writes through `change` and the section is drawn again from the result. Where a code has
 * shared rates only those can be chosen, where the law sets the rate none can, and otherwise each
 * offered rate is open.
 */
import { StyleSheet, Text, View } from 'react-native'
import { withCodeName } from '#/billing/codeName'
import { kindOf } from '#/billing/gstQuestions'
import { SALE_SLABS_BPS } from '#/billing/gstRates'
import { holds } from '#/billing/legalRate'
import { LegalRateNote } from '#/billing/parts/LegalRateNote'
import { SharedRates } from '#/billing/parts/SharedRates'
import { upcomingRateLabel } from '#/billing/upcomingRate'
import { tr, trf } from '#/i18n/tr'
import { slabLabel } from '#/sell/bill/rules/itemWords'
import { Words } from '#/ui/Words'
import { ownRates } from '#/settings/business/ownRates'
import { Chip } from '#/ui/doc/Chip'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ItemFormState } from '#/masters/items/form/useItemForm'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import type { DraftGst } from '../rules/gstOfDraft'
import { secondItemOf } from '../rules/secondItem'
import { RateQuestion } from './RateQuestion'
import { ScheduleNote } from './ScheduleNote'

/** The item's GST rate: the law's where it sets one, else the one that somebody chooses. */
export function RateSection({ form }: { form: ItemFormState }) {
  const t = useTheme()
  const own = ownRates.useCopy() ?? []
  const { draft, change, gst, plan, editing, isNew } = form
  const { rateBps, isLocked, shared, record, code } = gst
  // Shared rates and a lock do not occur together, as `gstOfDraft` leaves `isLocked` false when it
  // returns shared ones. With 0 and 500 shared, the chip of 500 can be tapped and that of 1800
  // cannot.
  const mayChoose = (rate: number) => (shared.length > 0 ? holds(shared, rate) : !isLocked)
  const upcoming = editing && upcomingRateLabel(editing)
  // Offered for a new item only, because the form goes on to a second one only after a new item is
  // saved.
  const second = isNew ? secondItemOf(draft.name, gst) : null
  if (!form.hasGst || draft.isLiquor) return null
  // The words on shared rates warn until a rate is picked for exactly this code. After 170113 is
  // shortened to 1701 the rate may stay, but `rateCode` is still 170113, so they warn again.
  return (
    <>
      <Section>{tr('GST RATE')}</Section>
      <GuideAnchor id="newItem.gstRate">
        <ChipWrap label={tr('GST RATE')}>
          {ratesOf(plan.slabsBps, own, gst).map((rate) => (
            <Chip
              key={rate}
              role="radio"
              label={slabLabel(rate)}
              isOn={rate === rateBps}
              disabled={rate !== rateBps && !mayChoose(rate)}
              onPress={() => {
                // The chip of the current rate stays enabled even when the law sets it, so the
                // press has to ask again. An answer picked earlier is dropped because `gstOfDraft`
                // puts an answer's rate before the draft's own, and the tap would otherwise change
                // nothing.
                if (mayChoose(rate)) change({ rateBps: rate, rateCode: code, answer: null })
              }}
            />
          ))}
        </ChipWrap>
      </GuideAnchor>
      {upcoming ? <Words tone="warning">{upcoming}</Words> : null}
      {gst.isUnknown && !isLocked && (
        <Words tone="warning">
          {withCodeName(
            trf(
              'HSN {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it.',
              code,
            ),
            code,
          )}
        </Words>
      )}
      {shared.length > 0 && (
        <>
          <Words tone={draft.rateCode === code ? 'quiet' : 'warning'}>
            {trf('HSN {0} has more than one GST rate. Choose the one that fits this item:', code)}
          </Words>
          <SharedRates rates={shared} />
        </>
      )}
      {(isLocked || shared.length > 0) && (
        <LegalRateNote
          isSet={isLocked}
          code={code}
          sac={kindOf(code) === 'SAC'}
          draft={draft.askCa}
          onChange={(askCa) => change({ askCa })}
        />
      )}
      <RateQuestion form={form} />
      {second && (
        <ToggleLine value={draft.isBothWays} onChange={(isBothWays) => change({ isBothWays })}>
          <Text style={[styles.text, { color: t.textSecondary }]}>
            {trf(
              'Sell this both ways? Also add “{0}” — after saving, its form opens with the same HSN and the other answer; you type its price.',
              second.name,
            )}
          </Text>
        </ToggleLine>
      )}
      {record?.source === 'gsp' && !record.verified && (
        <Words tone="warning">{tr('Rate from GST provider — awaiting CA check')}</Words>
      )}
      <ScheduleNote gst={gst} onUse={(rate) => change({ rateBps: rate, rateCode: code })} />
      <View>
        <Words tone="quiet">
          {tr(
            'The Orvanta GST engine verifies this rate against the HSN when the bill syncs. If they disagree, the engine wins and the bill goes for review — it is never changed silently.',
          )}
        </Words>
      </View>
    </>
  )
}

/** The trade's usual rates, or those that a sale may carry, with what the shop and this item add to them. */
function ratesOf(
  usual: readonly number[],
  own: readonly number[],
  { rateBps, shared }: DraftGst,
): number[] {
  // A trade without usual rates has an empty list, not a missing one, hence the test of its
  // length.
  const offered = usual.length > 0 ? usual : SALE_SLABS_BPS
  // The Set drops doubles: usual rates of 0, 500 and 1800 with the shop's own 300 and 500 give 0,
  // 300, 500 and 1800 once sorted.
  const rates = new Set([...offered, ...own, ...shared.map((one) => one.rateBps)])
  // A current rate outside those lists still needs a chip to show as chosen. The test is for null
  // because 0 is a rate too.
  if (rateBps !== null) rates.add(rateBps)
  // Sorted as numbers: without the comparison function JavaScript compares them as text and puts
  // 1800 before 500.
  return [...rates].sort((a, b) => a - b)
}

const styles = StyleSheet.create({
  text: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
