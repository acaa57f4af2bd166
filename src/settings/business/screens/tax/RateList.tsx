/*
 * Lists the shop's tax rates with buttons to switch each one on or off or to make it the default.
 * The loaded rates belong to the parent, so a change is sent to the server from here and then
 * onChanged is awaited to bring the new state; nothing is altered locally. When the shop has no
 * rates of its own, the slabs of its trade are shown instead, and when there are none of those
 * either, the empty state offers to add a rate. One booking serves all rows, so they share the
 * problem note and the running step.
 */
import { StyleSheet, Text, View } from 'react-native'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useBooking } from '#/ui/page/useBooking'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type TaxRate, updateTaxRate } from '#/settings/business/client'
import { pct } from '#/settings/business/rules/percent'
import { TaxRow } from './TaxRow'

interface RateListProps {
  /**
   * Takes just the three members it uses from the load state, so the parent can pass its whole
   * useLoad result.
   */
  rates: Pick<LoadState<{ taxRates: TaxRate[] }>, 'data' | 'error' | 'reload'>
  /**
   * Must bring the rates afresh, because the rows go on showing the old values until the parent
   * passes new data.
   */
  onChanged: () => Promise<unknown>
  onAdd: () => void
}

/**
 * The arguments fill the placeholders by position, so their order has to follow the numbers in the
 * text. usedOn is passed twice, once as the count in {4} and once for the plural ending in {5}.
 */
const partsOf = ({ cgstBps, sgstBps, igstBps, cessBps, usedOn }: TaxRate): string =>
  trf(
    'CGST {0} · SGST {1} · IGST {2} · cess {3} · in {4} group{5}',
    pct(cgstBps),
    pct(sgstBps),
    pct(igstBps),
    pct(cessBps),
    usedOn,
    pluralS(usedOn),
  )

export function RateList({ rates, onChanged, onAdd }: RateListProps) {
  const { ready, profile } = useTradeView()
  // running holds the step of the booking under way, which here is a rate's id, or null when
  // nothing is being sent.
  const { running, problem, book } = useBooking({ doing: tr('change tax rates') })
  const { data, error, reload } = rates
  // An empty list here can also mean that the load has not finished or has failed. ScreenState is
  // given loading and error as well, so that those cases can be told apart from a shop without
  // rates.
  const shown = data?.taxRates ?? []
  // The profile is not read for slabs until the trade view is ready; before that the list is
  // empty.
  const slabs = ready ? profile.gstSlabsBps : []

  // The type of changes is taken from updateTaxRate itself, so the buttons cannot send a field
  // that the client does not accept.
  const change = async (id: string, changes: Parameters<typeof updateTaxRate>[1]) => {
    // The id goes in as the step, which lets the row with the same id show its button as busy
    // while the buttons of every row are disabled. The reload follows a successful booking only;
    // after a failure the list stays and problem holds the reason.
    if (await book(() => updateTaxRate(id, changes), { step: id })) await onChanged()
  }
  // An inactive rate is faded and offers no "Make default", and neither does the rate that is the
  // default already. For example, with rates A (default), B (active) and C (off), B alone has both
  // buttons, while A has "Switch off" and C has "Switch on". The first row is told apart by its
  // index so that no line is drawn above it.
  return (
    <>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Label>{tr('TAX RATES')}</Label>
      <ScreenState
        loading={!data && !error}
        error={error}
        onRetry={() => void reload()}
        isEmpty={shown.length === 0 && slabs.length === 0}
        empty={{
          title: tr('No rates set up'),
          body: tr(
            "Add the slabs your trade bills at. Orvanta still takes the rate from each item's HSN — these are what the forms offer you.",
          ),
          actionLabel: tr('Add a rate'),
          onAction: onAdd,
        }}
      >
        {shown.length === 0 ? (
          <TradeSlabs slabs={slabs} />
        ) : (
          <Card flush>
            {shown.map((rate, at) => (
              <TaxRow
                key={rate.id}
                name={rate.name + (rate.isDefault ? `  · ${tr('default')}` : '')}
                parts={partsOf(rate)}
                total={pct(rate.rateBps)}
                first={at === 0}
                faded={!rate.isActive}
              >
                <View style={styles.buttons}>
                  <Btn
                    kind="ghost"
                    label={tr(rate.isActive ? 'Switch off' : 'Switch on')}
                    busy={running === rate.id}
                    disabled={running !== null}
                    onPress={() => void change(rate.id, { isActive: !rate.isActive })}
                    style={styles.button}
                  />
                  {rate.isActive && !rate.isDefault && (
                    <Btn
                      kind="ghost"
                      label={tr('Make default')}
                      disabled={running !== null}
                      onPress={() => void change(rate.id, { isDefault: true })}
                      style={styles.button}
                    />
                  )}
                </View>
              </TaxRow>
            ))}
          </Card>
        )}
      </ScreenState>
      <Foot style={styles.foot}>
        {tr(
          'Changing a rate does not touch invoices already raised — an issued bill keeps the rate it was billed at, which is what a return filed from it depends on.',
        )}
      </Foot>
    </>
  )
}

/** What the shop bills at before it has rates of its own. */
function TradeSlabs({ slabs }: { slabs: readonly number[] }) {
  const t = useTheme()
  // The slabs are in basis points like the stored rates, so the same pct formats both. This card
  // has no buttons, because slabs come from the trade profile and have no id to update.
  return (
    <Card>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Rates your trade offers')}</Text>
      <Text style={[styles.slabs, { color: t.textPrimary }]}>{slabs.map(pct).join('  ·  ')}</Text>
      <Text style={[styles.words, { color: t.textSecondary }]}>
        {tr(
          'These are the slabs your item and bill forms offer. Each item still takes its rate from its HSN. Add a rate only for a slab of your own.',
        )}
      </Text>
    </Card>
  )
}

/**
 * The button row brings its own side and bottom padding, since TaxRow places its children outside
 * the padded text row and adds no space around them.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 14, paddingBottom: 12 },
  button: { minHeight: 36, paddingVertical: 4 },
  foot: { marginBottom: 18 },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  slabs: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 22, marginVertical: 6 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
