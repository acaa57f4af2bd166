/*
 * Sets out the money of one bill from top to bottom: what is still owed, the parts that make up
 * the total, then what was paid or returned. The amounts come ready from the bill, and the one
 * subtraction made here takes freight out of the subtotal. How the GST is worded hangs on two
 * things, whether the bill is under reverse charge and which kind of credit creditKind finds.
 */
import { StyleSheet, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import {
  blockedWords,
  claimChips,
  creditKind,
  creditLine,
} from '#/settings/business/rules/inputCredit'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Tag } from '#/ui/doc/Tag'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PurchaseBill } from '#/documents/purchases/client'
import { RCM_CATEGORIES } from '#/documents/purchases/rules/reverseCharge'
import { billTag } from '../rules/billTag'

interface BillMoneyProps {
  bill: PurchaseBill
  /**
   * Left out where the bill cannot be paid from here; the button then does not appear.
   */
  onPay?: (() => void) | undefined
}

/** What is owed on a bill, and what its GST is worth to the shop. */
export function BillMoney({ bill, onPay }: BillMoneyProps) {
  const t = useTheme()
  // The due date matters only while something is payable. A bill paid in full says that nothing is
  // left, even if its date has passed.
  const { payablePaise, returnedPaise = 0, owedBackPaise = 0, dueDate, itcBlockedClause } = bill
  // An absent amount counts as 0 and its row is left out. Round-off is tested against 0 for being
  // different, not greater, because it can go either way.
  const { freightPaise = 0, tcsPaise = 0, roundOffPaise = 0, cashDiscountBps = 0 } = bill
  // The large sum takes its colour from the same tag that is shown beneath it, so the two agree on
  // what is bad.
  const tag = billTag(bill, true)
  // A blocked credit is labelled plain GST and explained by its clause; 'none' drops the
  // explanation, and the other kinds get creditLine.
  const kind = creditKind(bill)
  const bought = RCM_CATEGORIES.find(({ code }) => code === bill.rcmCategory)
  // Freight is part of subtotalPaise: with a subtotal of 105000 and freight of 5000, Goods shows
  // ₹1,000 and Freight ₹50. Without the subtraction the freight would appear twice.
  return (
    <Card gap={6}>
      <Money
        style={[styles.owed, { color: tag.tone === 'bad' ? t.danger : t.textPrimary }]}
        paise={payablePaise}
      />
      <View style={styles.tag}>
        <Tag {...tag} />
      </View>
      <Words>
        {payablePaise <= 0
          ? tr('nothing left to pay on this bill')
          : dueDate
            ? trf('still owed · due {0}', dateText(dueDate, getLang()))
            : tr('still owed · no due date on this bill')}
      </Words>
      {cashDiscountBps > 0 && <Words>{trf('Cash discount {0}%', cashDiscountBps / 100)}</Words>}
      <KV label={tr('Goods')} value={formatPaise(bill.subtotalPaise - freightPaise)} />
      {freightPaise > 0 && <KV label={tr('Freight')} value={formatPaise(freightPaise)} />}
      {bill.reverseCharge ? (
        <>
          <KV
            label={tr('GST that you pay yourself')}
            value={formatPaise(bill.reverseChargeGstPaise ?? 0)}
          />
          {bought && <Words tone="quiet">{tr(bought.label)}</Words>}
        </>
      ) : (
        <KV
          label={kind === 'blocked' ? tr('GST') : tr('GST (input credit)')}
          value={formatPaise(bill.inputGstPaise)}
        />
      )}
      {kind !== 'none' && (
        <Words tone="quiet">
          {kind === 'blocked'
            ? blockedWords(itcBlockedClause, tr)
            : creditLine(bill, formatPaise, tr, trf)}
        </Words>
      )}
      {claimChips(bill, todayIso(), tr, trf).map((hint) => (
        <Words key={hint} tone="quiet">
          {hint}
        </Words>
      ))}
      {tcsPaise > 0 && <KV label="TCS" value={formatPaise(tcsPaise)} />}
      {roundOffPaise !== 0 && <KV label={tr('Round off')} value={formatRoundOff(roundOffPaise)} />}
      <KV strong label={tr('Bill total')} value={formatPaise(bill.totalPaise)} />
      <KV label={tr('Paid')} value={formatPaise(bill.paidPaise)} />
      {returnedPaise > 0 && (
        <KV label={tr('Returns and credit notes')} value={formatPaise(returnedPaise)} />
      )}
      {owedBackPaise > 0 && <KV label={tr('They owed you')} value={formatPaise(owedBackPaise)} />}
      {onPay && <Btn label={tr('Pay supplier')} onPress={onPay} />}
    </Card>
  )
}

const styles = StyleSheet.create({
  owed: { fontFamily: fonts.heading, fontSize: 26 },
  tag: { alignSelf: 'flex-start' },
})
