/*
 * Draws the card that settles what bills show: the MRP column, the salesperson, the HSN tax
 * summary and the Google review QR. Values come from the shared form state, and changes go back to
 * it through `set` or `turn`, to wait for the page's Save. The first three parts appear only where
 * the state offers them; the review switch and its link are always there.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { DocChips } from './DocChips'
import { PrintField } from './PrintField'
import type { PrintFormState } from './usePrintForm'

/** The columns, sums and codes that bills bear or not. */
export function WhatPrints({ state }: { state: PrintFormState }) {
  // An empty `hsnDocs` hides the chips together with their note, while `hsnByLayout` governs the
  // note alone, which says that the templates still decide.
  const { form, set, turn, hsnDocs, hsnByLayout, offersMrp, offersSalesperson } = state
  // `first` goes to the salesperson row when the MRP row is absent, so whichever of the two stands
  // on top has it. The review link does not depend on its switch and can be filled in while that
  // is off.
  return (
    <>
      <Section>{tr('What prints')}</Section>
      <Card guide="printSettings.prints">
        {offersMrp && (
          <ToggleRow
            first
            guide="printSettings.mrp"
            label={tr('MRP column')}
            sub={tr('When an item has an MRP')}
            value={form.showMrpColumn}
            onChange={(showMrpColumn) => set({ showMrpColumn })}
          />
        )}
        {offersSalesperson && (
          <ToggleRow
            first={!offersMrp}
            guide="printSettings.salesperson"
            label={tr('Salesperson')}
            sub={tr('Who made the sale')}
            value={form.showSalesperson}
            onChange={(showSalesperson) => set({ showSalesperson })}
          />
        )}
        {hsnDocs.length > 0 && (
          <View style={{ marginBottom: 14 }}>
            <DocChips
              label={tr('HSN tax summary on')}
              docs={hsnDocs}
              chosen={form.hsnSummaryDocumentTypes}
              onPress={(value) => turn('hsnSummaryDocumentTypes', value)}
            />
            {hsnByLayout && (
              <Body dim style={{ marginTop: 8 }}>
                {tr('Until you change these, each template decides.')}
              </Body>
            )}
          </View>
        )}
        <ToggleRow
          guide="printSettings.googleReview"
          label={tr('Google review QR')}
          sub={tr('On the slip and at the foot of the bill')}
          value={form.showGoogleReview}
          onChange={(showGoogleReview) => set({ showGoogleReview })}
        />
        <PrintField
          guide="printSettings.reviewLink"
          state={state}
          of="googleReviewUrl"
          label={tr('Google review link')}
          maxLength={300}
          autoCapitalize="none"
          placeholder="https://g.page/r/shop/review"
        />
      </Card>
    </>
  )
}
