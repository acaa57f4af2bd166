/*
 * Asks who pays the GST on a purchase bill and whether the shop claims it back. The reverse charge
 * switch decides which half is shown: when on, the kind of purchase and whether the price includes
 * the GST; when off, either the words on why there is no credit or the choice to claim. Choosing
 * not to claim opens one more list for the reason. All answers go to the parent through `change`,
 * and the day of the bill decides both the credit status and the categories on offer.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useNoGstThen } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Words } from '#/ui/Words'
import { blockedWords, S17_5_CHOICES } from '#/settings/business/rules/inputCredit'
import { Chips } from '#/ui/doc/Chips'
import { PickBox } from '#/ui/form/PickBox'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { RCM_CATEGORIES, rcmCategoriesOn } from '#/documents/purchases/rules/reverseCharge'
import type { BillForm, ReverseCharge } from '../rules/billForm'
import { PickRow } from './PickRow'

/**
 * The reverse charge comes beside the form as a value of its own; this part reads and extends that
 * one, not the field inside `form`.
 */
interface GstPartProps {
  form: BillForm
  change: (changes: Partial<BillForm>) => void
  reverseCharge: ReverseCharge
  billDate: string
}

/** Who pays the GST, and whether the shop claims it back. */
export function GstPart({ form, change, reverseCharge: charge, billDate }: GstPartProps) {
  // Three cases matter here. A falsy value lets the shop choose about its claim, and any other
  // value shows the blocked words instead. For 'unregistered' the reverse charge switch is hidden
  // as well, unless it is already on, so that it can still be turned off.
  const noGst = useNoGstThen(billDate)
  // One bill of theirs has what they use up and what they sell on.
  const sections = useSections()
  // The sections may not be there yet, and then the hint stays away. It needs the services trade
  // together with a salon or gym section.
  const isForServices =
    useTrade() === 'services' && ['salon', 'gym'].some((section) => sections?.includes(section))
  // Spreads the current charge under the changes, because `change` replaces the whole
  // reverseCharge object. Two calls in one handler would both start from the same `charge`, and
  // the second would drop what the first set; put fields that belong together into one call.
  const set = (changes: Partial<ReverseCharge>) =>
    change({ reverseCharge: { ...charge, ...changes } })
  // Looked up in the full list, while the sheet offers only the categories in force on the bill
  // date. A category chosen earlier therefore keeps its label in the box even if a new date takes
  // it off the list. Without a match the box shows its hint.
  const chosen = RCM_CATEGORIES.find(({ code }) => code === charge.category)
  return (
    <View style={styles.column}>
      {(charge.isOn || noGst !== 'unregistered') && (
        <Switch
          label={tr('Reverse charge: I pay the GST, not the supplier')}
          value={charge.isOn}
          onChange={(isOn) => set({ isOn })}
        />
      )}
      {charge.isOn && (
        <>
          <PickBox
            label={tr('What is bought under reverse charge')}
            hint={tr('What is bought under reverse charge')}
            text={chosen ? tr(chosen.label) : ''}
          >
            {(close) => (
              <SheetScroll>
                {rcmCategoriesOn(billDate).map(({ code, label, hint, unregisteredOnly }) => (
                  <PickRow
                    key={code}
                    label={tr(label)}
                    hint={
                      unregisteredOnly
                        ? trf('{0} Only from a seller without a GSTIN.', tr(hint))
                        : tr(hint)
                    }
                    isOn={code === charge.category}
                    onPress={() => {
                      // The choice is stored first and the sheet closed after it; a press outside
                      // the rows changes nothing here.
                      set({ category: code })
                      close()
                    }}
                  />
                ))}
              </SheetScroll>
            )}
          </PickBox>
          <Switch
            label={tr('The price includes the GST')}
            value={charge.priceIncludesGst}
            onChange={(priceIncludesGst) => set({ priceIncludesGst })}
          />
        </>
      )}
      {!charge.isOn && noGst && <Words>{blockedWords(noGst, tr)}</Words>}
      {!charge.isOn && !noGst && (
        <>
          <Words>{tr('Do you claim back the GST on this bill?')}</Words>
          <Chips
            options={[
              ['', tr('As usual')],
              ['ALLOW', tr('Claim it')],
              ['BLOCK', tr('Do not claim it')],
            ]}
            value={form.itcDecision ?? ''}
            onChange={(decision) => change({ itcDecision: decision || null })}
          />
          {isForServices && (
            <Words tone="quiet">
              {tr(
                'What services at 5 % GST use up gives no credit, but goods that you sell on do. Ask the supplier to bill these apart, and choose "Claim it" on that bill.',
              )}
            </Words>
          )}
          {form.itcDecision === 'BLOCK' && (
            <PickBox
              label={tr('Why it is not claimed')}
              hint={tr('Why it is not claimed')}
              text={tr(S17_5_CHOICES.find(({ clause }) => clause === form.itcClause)?.label ?? '')}
            >
              {(close) => (
                <SheetScroll>
                  {S17_5_CHOICES.map(({ clause, label }) => (
                    <PickRow
                      key={clause}
                      label={tr(label)}
                      isOn={clause === form.itcClause}
                      onPress={() => {
                        // Stores the clause, which is also what marks the row as chosen and finds
                        // the label for the box above.
                        change({ itcClause: clause })
                        close()
                      }}
                    />
                  ))}
                </SheetScroll>
              )}
            </PickBox>
          )}
        </>
      )}
    </View>
  )
}

/**
 * Controlled from outside: the switch shows `value` and keeps no copy.
 */
interface SwitchProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
}

/**
 * Wraps ToggleLine so that both switches of this part share one look of label.
 */
function Switch({ label, value, onChange }: SwitchProps) {
  const t = useTheme()
  return (
    <ToggleLine value={value} onChange={onChange}>
      <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
    </ToggleLine>
  )
}

/**
 * The label takes the width that is left, so a long sentence wraps beside the toggle.
 */
const styles = StyleSheet.create({
  column: { gap: 8 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: 13 },
})
